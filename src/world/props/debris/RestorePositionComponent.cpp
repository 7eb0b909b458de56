/*
 * Notes where the parts stand at creation and puts them back on despawn. A derived class that
 * makes its own parts must fill transforms before it calls this OnCreate.
 */
#include "world/props/debris/RestorePositionComponent.h"

#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(RestorePositionComponent, BASES(DestructionObject) FIELDS(transforms))

void RestorePositionComponent::OnCreate() {
    for (const Transform* part : transforms) {
        // A null part gets an entry too, so that the indices of both lists match.
        placements.emplace_back();
        if (part) placements.back() = {part->LocalPosition(), part->LocalRotation()};
    }
}

void RestorePositionComponent::OnDespawn() {
    for (std::size_t i = 0; i < placements.size(); ++i) {
        Transform* part = transforms[i];
        if (!part) continue;
        part->SetLocalPosition(placements[i].first);
        part->SetLocalRotation(placements[i].second);
    }
}

}  // namespace Vrumble
