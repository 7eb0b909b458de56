#pragma once

#include <ranges>
#include <vector>

#include "core/values/IWeighted.h"

namespace Vrumble {

/// The index at which the running sum of the weights reaches a random number up to `maxWeight`. The last index when
/// none does, so -1 for an empty list.
int GetRandomIndex(const std::vector<float>& weights, float maxWeight);

// Lists of weighted items, or of pointers to them.

template <std::ranges::input_range List>
std::vector<float> GetWeights(const List& list) {
    std::vector<float> weights;
    for (const auto& item : list) {
        if constexpr (requires { item.Weight(); }) {
            weights.push_back(item.Weight());
        } else {
            weights.push_back(item->Weight());
        }
    }
    return weights;
}

template <std::ranges::input_range List>
float GetTotalWeight(const List& list) {
    float total = 0;
    for (const float weight : GetWeights(list)) total += weight;
    return total;
}

template <std::ranges::input_range List>
int GetRandomIndex(const List& list, float maxWeight) {
    return GetRandomIndex(GetWeights(list), maxWeight);
}
template <std::ranges::input_range List>
int GetRandomIndex(const List& list) {
    return GetRandomIndex(list, GetTotalWeight(list));
}

/// The list must not be empty.
template <std::ranges::random_access_range List>
auto& GetRandomElement(List& list, float maxWeight) {
    return list[GetRandomIndex(list, maxWeight)];
}
template <std::ranges::random_access_range List>
auto& GetRandomElement(List& list) {
    return list[GetRandomIndex(list)];
}

}  // namespace Vrumble
