/*
 * Picks a random playable car at the start and creates its damageable representation one frame
 * later, at the place of this component and under its transform.
 */
#include "vehicles/catalogue/DamageableRepresentationPlacer.h"

#include "engine/events/Streams.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleRepresentation.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"

namespace Vrumble {

DEFINE_TYPE(DamageableRepresentationPlacer, BASES(Component))

void DamageableRepresentationPlacer::OnStart() {
    // Car and turn are drawn now and carried into the callback, while the place is read only when
    // that runs.
    const Handle<const PlayableArcadeCarAsset> car = &CarStore::Current().GetRandom();
    // `Below(2)` yields 0 or 1, so the turn is 0 or 180 degrees.
    const Quaternion turn = Quaternion::Euler(0, Random::Shared().Below(2) * 180.f, 0);
    // Many of them may start together with their district.
    Own(Streams::NextFrame().Subscribe([this, car, turn](Unit) {
        const Placement place(GetTransform().Position(), turn * GetTransform().Rotation(), &GetTransform());
        car->CreateDamageableRepresentation(place);
    }));
}

}  // namespace Vrumble
