/*
 * Counts stacks up to a limit from two sources: the way driven, summed frame by frame, and bumps
 * against police cars, reported by the collider's event. Both go through AddStack, which keeps the
 * limit and raises the event for a gain.
 */
#include "carlogic/abilities/Warmup.h"

#include <algorithm>

#include "carlogic/handlers/CarHandler.h"
#include "engine/base/Format.h"
#include "engine/physics/Collision.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "vehicles/registry/CarGroup.h"
#include "world/interaction/eventors/ColliderEventor.h"
#include "world/interaction/eventors/DamagableCollider.h"

namespace Vrumble {

DEFINE_TYPE(Warmup, BASES(DisplayableAbility) FIELDS(collEventor, coll, data))

void Warmup::Entry() {
    DisplayableAbility::Entry();
    // Without a starting position, the first frame would count the way from the initial value of
    // prevPos to the car.
    Reset();
    if (collEventor) Own(collEventor->OnEvent.Add([this](const Collision& collision) { OnBump(collision); }));
}

void Warmup::Reset() {
    prevPos = GetTransform().Position();
}

void Warmup::OnFrame() {
    if (!IsAtWork()) return;
    distance += (GetTransform().Position() - prevPos).Length();
    Reset();
    if (distance < data.distancePerStack) return;
    // The remainder is kept: 310 m with 300 m per stack leaves 10 m for the next. A frame earns
    // one stack at most, so a larger rest is used up in the frames after it.
    distance -= data.distancePerStack;
    AddStack();
    OnUpdateView().Raise();
}

void Warmup::OnBump(const Collision& collision) {
    // The first contact alone decides whether the bumper was hit.
    if (!IsActive() || !coll || collision.contacts.empty() || !coll->IsEntrantOfContact(collision.contacts.front()))
        return;
    const auto* other = collision.object ? collision.object->Get<CarHandler>() : nullptr;
    if (other && other->Group() == CarGroup::Cop) AddStack();
}

void Warmup::AddStack() {
    // At the limit nothing is raised, though the way driven for this stack is used up all the
    // same.
    if (currentStacks >= MAX_STACKS) return;
    ++currentStacks;
    stacksIncreased.Raise();
}

void Warmup::SpendStack() {
    // Spending with no stacks left keeps the count at zero.
    currentStacks = std::max(0, currentStacks - 1);
    OnUpdateView().Raise();
}

std::string Warmup::GetStringedView() const {
    return Format("Stacks {0}/{1}", currentStacks, MAX_STACKS);
}

}  // namespace Vrumble
