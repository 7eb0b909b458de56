#pragma once

#include <vector>

#include "core/Vrumble.h"

namespace Vrumble::Deathmatching {

/// Picks one of several things, each as often as its weight says.
class ChanceDistributor {
public:
    ChanceDistributor() = default;
    explicit ChanceDistributor(std::vector<float> chances);

    std::size_t Length() const { return chances.size(); }
    bool HasValues() const { return totalChance > 0; }
    /// Each weight as a part of their sum.
    std::vector<float> GetPercents() const;
    std::size_t RollIndex() const;

private:
    std::vector<float> chances;
    float totalChance = 0;
};

}  // namespace Vrumble::Deathmatching
