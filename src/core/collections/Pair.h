#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Two values that belong together, for designers to fill in.
template <class K, class V>
struct Pair {
    REFLECT_RECORD(Pair, FIELDS(key, value))

    K key{};
    V value{};
};

}  // namespace Vrumble
