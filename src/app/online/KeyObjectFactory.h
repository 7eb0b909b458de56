#pragma once

#include <functional>
#include <string>
#include <utility>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Reads what a bundle of remote settings has for a key into a new object of the type. False when it has nothing that
/// fits; the object is of no use then.
using KeyObjectFactory = std::function<bool(const std::string& key, const TypeInfo& type, void* object)>;

/// False, and `data` as it was, unless the factory has something for the key.
template <class T>
bool TryGetByKey(const KeyObjectFactory& factory, const std::string& key, T& data) {
    T read{};
    if (!factory(key, TypeOf<T>(), &read)) return false;
    data = std::move(read);
    return true;
}

}  // namespace Vrumble
