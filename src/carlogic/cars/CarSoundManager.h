#pragma once

#include "core/Vrumble.h"
#include "engine/math/AnimationCurve.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioSource;
}  // namespace Engine

namespace Vrumble {

class CarBehaviour;

/// Sets the pitch of an older car's engine, and lets it die down after the crash. Without such a car above it, it
/// switches its object off.
class CarSoundManager final : public Component {
    DECLARE_TYPE(CarSoundManager)
public:
    AudioSource* Source() const { return source; }
    CarBehaviour* Host() const { return car; }
    /// Brings the pitch a part of the way there.
    void SetPitch(float value) const;
    /// Brings the pitch towards that of the car's engine.
    void SetSound(const CarBehaviour& of) const;

protected:
    void OnCreate() override;
    void OnPhysicsStep() override;

private:
    Handle<AudioSource> source;
    float basePitch = 1;
    float pitchCoeff = 1.5f;
    float lerpFactor = 0.5f;                                            ///< the part of the way in each physics step
    bool smoothedByFramerate = false;                                   ///< `lerpFactor` counts for a second instead
    AnimationCurve pitchCurve = AnimationCurve::EaseInOut(0, 0, 1, 1);  ///< by the engine's load

    Handle<CarBehaviour> car;
};

}  // namespace Vrumble
