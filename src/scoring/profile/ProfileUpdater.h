#pragma once

#include <cstdint>
#include <memory>

#include "core/Vrumble.h"

namespace Vrumble {

class RewardBundle;

/// Brings players of older versions up to date, one format of the profile after the other.
///
/// The profile calls it inside its `SaveBatch`, so what a step gives reaches the disk together with the new format.
class ProfileUpdater {
public:
    /// `apiVersion` is the format of the stored profile.
    static void Update(std::int32_t apiVersion);

    /// What the update has brought, for the main menu to show once. Null when there is nothing to show.
    static const std::shared_ptr<RewardBundle>& UpdateRewards();
    static void ResetUnshowedRewards();
};

}  // namespace Vrumble
