#pragma once

#include <cstdint>

#include "core/lifetime/DisposableBehaviour.h"

namespace Vrumble {

/// Limits what a ride's pickups are worth. The ride's scene has one, which begins before the district does.
class CollectibleBucksController final : public DisposableBehaviour {
    DECLARE_TYPE(CollectibleBucksController)
public:
    static constexpr std::int32_t maxCollectedValue = 250;

    /// Whether more pickups may appear. Those that lie there can still be collected.
    static bool IsAvailable() { return totalCollected < maxCollectedValue; }

protected:
    void OnCreate() override;

private:
    inline static std::int32_t totalCollected = 0;  ///< of all kinds together
};

}  // namespace Vrumble
