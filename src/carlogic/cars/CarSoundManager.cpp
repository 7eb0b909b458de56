/*
 * Moves an audio source's pitch at each physics step towards a value drawn from the car's average
 * RPM coefficient, or towards 0 once the car is destroyed.
 */
#include "carlogic/cars/CarSoundManager.h"

#include <cmath>

#include "carlogic/cars/CarBehaviour.h"
#include "engine/audio/AudioSource.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"

namespace Vrumble {

DEFINE_TYPE(CarSoundManager,
            BASES(Component) FIELDS(source, basePitch, pitchCoeff, lerpFactor, smoothedByFramerate, pitchCurve))

void CarSoundManager::OnCreate() {
    if (!source) return;
    car = GetInParents<CarBehaviour>();
    if (!car) Owner().SetActive(false);
}

void CarSoundManager::OnPhysicsStep() {
    if (!source || !car) return;
    car->IsDestroyed() ? SetPitch(0) : SetSound(*car);
}

void CarSoundManager::SetSound(const CarBehaviour& of) const {
    SetPitch(basePitch + pitchCurve.Evaluate(std::abs(CarExtensions::AverageRPMCoeff(of))) * pitchCoeff);
}

void CarSoundManager::SetPitch(float value) const {
    // Covers a part of the remaining distance per call: from 1 towards 2 with a factor of 0.1 and
    // no smoothing by framerate, the pitch goes to 1.1, then 1.19.
    source->SetPitch(Lerp(source->Pitch(), value, lerpFactor * (smoothedByFramerate ? Time::Delta() : 1)));
}

}  // namespace Vrumble
