/*
 * Compares enumeration values by id and raises the error for failed lookups.
 */
#include "core/values/Enumeration.h"

#include <cstdlib>
#include <typeinfo>

#include "engine/base/Error.h"
#include "engine/base/Format.h"

namespace Vrumble {

bool Enumeration::operator==(const Enumeration& other) const {
    // typeid sees the dynamic class, so id 0 of two different subclasses stays unequal even
    // through base references.
    return id == other.id && typeid(*this) == typeid(other);
}

std::int64_t Enumeration::AbsoluteDifference(const Enumeration& firstValue, const Enumeration& secondValue) {
    // Widening before the subtraction keeps distant ids from overflowing: 2147483647 and -1 give
    // 2147483648.
    return std::abs(std::int64_t(firstValue.id) - secondValue.id);
}

void Enumeration::RaiseInvalid(std::string_view value, std::string_view description, std::string_view type) {
    throw InvalidOperationError(Format("'{0}' is not a valid {1} in {2}", value, description, type));
}

}  // namespace Vrumble
