/*
 * Turns a list of weights into a random index, by laying them end to end and seeing where a roll
 * falls.
 */
#include "ride/deathmatch/settings/ChanceDistributor.h"

#include <numeric>
#include <utility>

#include "engine/math/Random.h"

namespace Vrumble::Deathmatching {

ChanceDistributor::ChanceDistributor(std::vector<float> chances)
    : chances(std::move(chances)), totalChance(std::accumulate(this->chances.begin(), this->chances.end(), 0.f)) {}

std::vector<float> ChanceDistributor::GetPercents() const {
    std::vector<float> parts = chances;
    // Needs a sum above 0; see `HasValues`.
    for (float& part : parts) part /= totalChance;
    return parts;
}

std::size_t ChanceDistributor::RollIndex() const {
    const float roll = Random::Shared().Real(0, 1) * totalChance;
    float sum = 0;
    // With weights 1 and 3, a roll of 0.8 gives index 0 and one of 3.2 gives index 1.
    for (std::size_t i = 0; i < chances.size(); ++i)
        if ((sum += chances[i]) >= roll) return i;
    // An empty list ends here, too, though it has no element 0.
    return 0;
}

}  // namespace Vrumble::Deathmatching
