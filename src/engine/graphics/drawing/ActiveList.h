#pragma once

#include <vector>

namespace Engine {

/// The active components of one class, in the order they were activated. Their hooks keep it.
template <class T>
std::vector<T*>& ActiveList() {
    static auto& components = *new std::vector<T*>();
    return components;
}

}  // namespace Engine
