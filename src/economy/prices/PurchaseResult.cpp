/*
 * Turns a payment's result into text for logs.
 */
#include "economy/prices/PurchaseResult.h"

#include "engine/base/Error.h"

namespace Vrumble {

std::string PurchaseResult::TypeToString() const {
    switch (code) {
        case TYPE::EXCEPTION:
            return "EXCEPTION";
        case TYPE::INSUFFICIENT_FUNDS:
            return "INSUFFICIENT_FUNDS";
        case TYPE::SUCCESS:
            return "SUCCESS";
        case TYPE::CANCELLED:
            return "CANCELLED";
        case TYPE::DECLINED:
            return "DECLINED";
    }
    // Reached only by a value outside the enumeration: TYPE(7) gives "7".
    return std::to_string(int(code));
}

std::string PurchaseResult::GetLogInfo() const {
    // The line break stays without an exception, so a success gives "SUCCESS" and an empty second
    // line.
    return TypeToString() + "\n" + (exception ? Describe(exception).message : "");
}

}  // namespace Vrumble
