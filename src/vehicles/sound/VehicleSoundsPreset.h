#pragma once

#include "engine/assets/Asset.h"
#include "engine/audio/AudioClip.h"
#include "engine/math/AnimationCurve.h"
#include "engine/scene/Handle.h"

#include "core/Vrumble.h"

namespace Vrumble {

/// An engine's clip, and how it follows the speed.
struct EngineSoundPreset {
    DECLARE_RECORD(EngineSoundPreset)

    Handle<AudioClip> audioClip;
    float basePitch = 1;               ///< standing still
    float pitchCoeff = 0.9f;           ///< added at the top of the curve
    float lerpFactor = 1.2f;           ///< the part of the way to the wanted pitch that it goes in a frame
    bool smoothedByFramerate = false;  ///< in a second instead
    AnimationCurve pitchCurve = AnimationCurve::EaseInOut(0, 0, 1, 1);  ///< over the part of the maximum speed

    /// The pitch that follows on `current`.
    float GetPitch(float current, float speedCoeff, float frameTime) const;
};

/// What a kind of vehicle sounds like.
class VehicleSoundsPreset final : public Asset {
    DECLARE_TYPE(VehicleSoundsPreset)
public:
    EngineSoundPreset engineSoundPreset;
};

}  // namespace Vrumble
