/*
 * Pays out a pickup once. It makes its text when it is created, or goes at once if the ride's
 * limit is reached. The first touch by the player's car removes it, plays its sound, shows a label
 * and raises the event from which the totals are added up.
 */
#include "world/collectibles/CollectibleBucks.h"

#include "core/effects/EffectsSettings.h"
#include "core/graphics/RideCamera.h"
#include "core/pools/Pools.h"
#include "core/pools/PoolsExtensions.h"
#include "engine/base/FirstUse.h"
#include "engine/graphics/Camera.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "vehicles/CarExtensions.h"
#include "world/collectibles/CollectibleBucksController.h"

namespace Vrumble {

DEFINE_TYPE(CollectibleBucks, BASES(Component) FIELDS(value, icon, onCollectSound, wealthType))

Event<WealthType&, std::int32_t>& CollectibleBucks::Collected() {
    static FirstUse<Event<WealthType&, std::int32_t>> collected;
    return collected;
}

void CollectibleBucks::OnCreate() {
    info = "+" + std::to_string(value);
    if (!CollectibleBucksController::IsAvailable()) Destroy(&Owner());
}

void CollectibleBucks::OnTriggerEnter(Collider& other) {
    // A car has several colliders.
    if (isCollected || !CarExtensions::IsPlayer(other)) return;
    // Set before the event is raised, so the car's next collider finds it and the value isn't
    // counted twice.
    isCollected = true;
    Destroy(&Owner());
    onCollectSound.Play();
    ShowLabel();
    // Without a kind of wealth, the pickup still vanishes with sound and label but counts nowhere.
    if (WealthType* type = wealthType) Collected().Raise(*type, value);
}

void CollectibleBucks::ShowLabel() const {
    constexpr float ShowTime = 3;  // seconds
    const SceneObject* source = EffectsSettings::Current().AnimatedLabeledIcon();
    const auto* label = source ? source->Get<LabeledIcon>() : nullptr;
    if (!label) return;
    LabeledIcon* shown = Extract(Pools::GetPool(*label), ShowTime);
    const Camera* camera = RideCamera::Current();
    // Takes the camera's rotation so that the label faces the picture.
    shown->GetTransform().SetPositionAndRotation(GetTransform().Position(),
                                                 camera ? camera->GetTransform().Rotation() : Quaternion());
    shown->Show(*this);
}

}  // namespace Vrumble
