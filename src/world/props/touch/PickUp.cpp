/*
 * Spins and bobs a model around its stored local place until a player's collider enters or Pick is
 * called, then plays a sound and destroys the object.
 */
#include "world/props/touch/PickUp.h"

#include <cmath>

#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"

namespace Vrumble {

DEFINE_TYPE(PickUp, BASES(Component) FIELDS(pickUpVolume, pickUpSound, model) CALLS(Pick))

void PickUp::OnStart() {
    startTime = Time::Now();
    if (model) modelPos = model->LocalPosition();
}

void PickUp::OnFrame() {
    if (!model) return;
    constexpr float Spin = 180, Height = 0.1f, Pace = 4;  // degrees a second, m, radians a second
    model->Turn(Vector3::Up() * (Spin * Time::Delta()));
    const auto time = static_cast<float>(Time::Now() - startTime);
    // Worked out from the stored place, not added up by frame, so errors can't pile up. The model
    // stays within 0.1 m of it, and one bob takes 2π / 4, about 1.6 seconds.
    model->SetLocalPosition(modelPos + Vector3::Up() * (Height * std::sin(Pace * time)));
}

void PickUp::OnTriggerEnter(Collider& other) {
    if (CarExtensions::IsPlayer(other)) Pick();
}

void PickUp::Pick() {
    // A second call changes nothing, so the sound can't be doubled.
    if (isPicked) return;
    isPicked = true;
    if (pickUpSound) {
        // The sound gets an object of its own, since this one is destroyed right below.
        SceneObject* sound = SceneObject::Create(Name() + "_sound");
        AudioSource& source = *sound->Add<AudioSource>();
        source.SetClip(pickUpSound);
        source.SetVolume(pickUpVolume);
        source.Play();
        DestroyAfter(sound, pickUpSound->Length() + 1);
    }
    Destroy(&Owner());
}

}  // namespace Vrumble
