#pragma once

#include <exception>
#include <functional>
#include <string>
#include <utility>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// How a payment went.
class PurchaseResult {
public:
    enum class TYPE {
        EXCEPTION = -1,
        INSUFFICIENT_FUNDS = 0,
        SUCCESS = 1,
        CANCELLED = 2,  ///< the player has refused to confirm it
        DECLINED = 3,   ///< something else than money is missing
    };

    explicit PurchaseResult(TYPE code, std::exception_ptr exception = nullptr)
        : code(code), exception(std::move(exception)) {}

    static PurchaseResult Success() { return PurchaseResult(TYPE::SUCCESS); }
    static PurchaseResult InsufficientFunds() { return PurchaseResult(TYPE::INSUFFICIENT_FUNDS); }
    static PurchaseResult Cancelled() { return PurchaseResult(TYPE::CANCELLED); }
    static PurchaseResult Declined() { return PurchaseResult(TYPE::DECLINED); }
    static PurchaseResult Error(std::exception_ptr exception) {
        return PurchaseResult(TYPE::EXCEPTION, std::move(exception));
    }

    TYPE Code() const { return code; }
    /// Null unless the payment failed with one.
    const std::exception_ptr& Exception() const { return exception; }

    bool IsSuccess() const { return code == TYPE::SUCCESS; }
    bool IsInsufficientFunds() const { return code == TYPE::INSUFFICIENT_FUNDS; }
    bool IsException() const { return code == TYPE::EXCEPTION; }
    bool IsCancelled() const { return code == TYPE::CANCELLED; }

    /// "SUCCESS"
    std::string TypeToString() const;
    std::string ToString() const { return TypeToString(); }
    /// The result's type and, on the next line, what failed.
    std::string GetLogInfo() const;

private:
    TYPE code;
    std::exception_ptr exception;
};

using PurchaseResultHandler = std::function<void(const PurchaseResult&)>;

}  // namespace Vrumble
