/*
 * Moves an engine's pitch towards the one that its speed asks for.
 */
#include "vehicles/sound/VehicleSoundsPreset.h"

#include <algorithm>

namespace Vrumble {

DEFINE_TYPE(EngineSoundPreset, FIELDS(audioClip, basePitch, pitchCoeff, lerpFactor, smoothedByFramerate, pitchCurve))

DEFINE_TYPE(VehicleSoundsPreset, BASES(Asset) FIELDS(engineSoundPreset))

float EngineSoundPreset::GetPitch(float current, float speedCoeff, float frameTime) const {
    const float wanted = basePitch + pitchCurve.Evaluate(speedCoeff) * pitchCoeff;
    // At a factor of 1.2 the unsmoothed share is cut to 1, and the pitch jumps there at once.
    // Smoothed, a frame of 0.02 s goes 0.024 of the way.
    const float share = std::clamp(lerpFactor * (smoothedByFramerate ? frameTime : 1), 0.f, 1.f);
    return current + (wanted - current) * share;
}

}  // namespace Vrumble
