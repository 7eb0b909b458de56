/*
 * Brings a rectangle to its target by one damped step in each Update. Once it is within the
 * threshold, Update returns false and OnDone puts it exactly on the target.
 */
#include "ui/framework/motion/RectMoveInstruction.h"

#include "engine/math/SmoothDamp.h"
#include "engine/time/Time.h"

namespace Vrumble {

// The origin is read through rectTransform, which therefore has to stay declared before originPos.
RectMoveInstruction::RectMoveInstruction(Component* parent)
    : Instruction(parent),
      rectTransform(RectTransform::From(&parent->GetTransform())),
      originPos(rectTransform->AnchoredPosition()) {}

RectMoveInstruction& RectMoveInstruction::SetTarget(Vector2 newTarget, float newDampTime, float newThreshold) {
    target = newTarget;
    dampTime = newDampTime;
    threshold = newThreshold;
    return *this;
}

void RectMoveInstruction::Restart(Vector2 newTarget, float newDampTime, float newThreshold) {
    // Listeners to the end still see the old target.
    Terminate();
    SetTarget(newTarget, newDampTime, newThreshold);
}

bool RectMoveInstruction::Update() {
    const Vector2 place = rectTransform->AnchoredPosition();
    // Both sides are squared, which saves a root: a threshold of 2 is compared as 4.
    if (SquaredDistance(place, target) <= threshold * threshold) return false;
    rectTransform->SetAnchoredPosition(SmoothDamp(place, target, velocity, dampTime, Time::Delta()));
    return true;
}

}  // namespace Vrumble
