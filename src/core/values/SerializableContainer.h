#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Gives a value that isn't a record, such as a list, the record that JSON wants around it.
template <class T>
struct SerializableContainer {
    REFLECT_RECORD(SerializableContainer, FIELDS(value))

    const T& Value() const { return value; }

    T value{};
};

}  // namespace Vrumble
