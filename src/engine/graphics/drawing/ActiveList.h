#pragma once

#include <vector>

#include "engine/base/FirstUse.h"

namespace Engine {

/// The active components of one class, in the order they were activated. Their hooks keep it.
template <class T>
std::vector<T*>& ActiveList() {
    static FirstUse<std::vector<T*>> components;
    return components;
}

}  // namespace Engine
