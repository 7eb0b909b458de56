#pragma once

#include "core/storage/CustomPrefs.h"

namespace Vrumble {

/// Leads new players through their first rides. It has no steps yet.
class Tutorial {
public:
    /// May lead the first switch of scenes to a ride.
    static void Initialize() {}

    /// Whether the loading screen tells the story of how it all began, in place of tips.
    static bool ShowsComics() { return false; }
    static void OnComicsWindowHided() {}

    struct Flags {
        /// A player who still learns to steer gets no second car.
        static bool ReviveWindowAvailable() { return true; }

        struct Show {
            /// The lesson in steering is due. The police wait for its end.
            static bool HandlingHint() { return false; }

            // Due until the player has seen them once.

            static bool WeaponTip() { return CustomPrefs::GetBool("Tutorial.WeaponTip", true); }
            static void SetWeaponTip(bool value) { CustomPrefs::SetBool("Tutorial.WeaponTip", value); }
            static bool PowerupTip() { return CustomPrefs::GetBool("Tutorial.PowerupTip", true); }
            static void SetPowerupTip(bool value) { CustomPrefs::SetBool("Tutorial.PowerupTip", value); }
        };
    };
};

}  // namespace Vrumble
