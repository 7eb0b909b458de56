#pragma once

#include "engine/events/Event.h"
#include "scoring/combo/VrumbleComboSettings.h"

namespace Vrumble::ScoreSystem {

/// Points that follow each other closely are worth more and more. The `VrumbleComboProvider` of a ride tells when they
/// come and when the series is over; without one the combo stays at level 0.
class VrumbleCombo {
public:
    /// Multiplies the multiplier of every combo level.
    static constexpr std::uint32_t kGlobalMultiplier = 3;

    static const VrumbleComboSettings& Settings() { return VrumbleComboSettings::Current(); }

    static int Level() { return currentComboLevel; }
    /// Levels beyond the last are clamped to it; negative ones are ignored.
    static void SetLevel(int value);
    static Event<>& LevelChanged();

    static const VrumbleComboSettings::Combo& Current() { return Settings().Combos()[Level()]; }
    static const std::string& ComboText() { return Current().label; }
    /// The factor for gained points at the current level.
    static std::uint32_t Multiplier() { return Current().multiplier * kGlobalMultiplier; }

    /// Counts one more gain, which adds at most one level.
    static void OnGainVrumblepoints();
    static void IncreaseComboLevel();
    static void ResetMultiplier();

private:
    inline static int currentComboLevel = 0;
    inline static int vrumbleCounter = 0;  ///< gains in this series
};

}  // namespace Vrumble::ScoreSystem
