#pragma once

#include "engine/math/Vector2.h"
#include "engine/ui/RectTransform.h"
#include "ui/framework/motion/Instruction.h"

namespace Vrumble {

/// Slides a piece of the UI to a place. Without another one it is its parent's own object.
class RectMoveInstruction final : public Instruction {
public:
    explicit RectMoveInstruction(Component* parent);
    RectMoveInstruction(Component* parent, Vector2 target, float dampTime, float threshold)
        : RectMoveInstruction(parent) {
        SetTarget(target, dampTime, threshold);
    }

    RectMoveInstruction& SetTarget(Vector2 newTarget, float newDampTime, float newThreshold);
    /// Ends it as well. It isn't executed again by itself.
    void Restart(Vector2 newTarget, float newDampTime, float newThreshold);

    Handle<RectTransform> rectTransform;
    Vector2 originPos;  ///< where it stood at first
    Vector2 target;
    float dampTime = 0;   ///< about how many seconds it takes
    float threshold = 0;  ///< units from the target at which it is there

protected:
    const char* TypeName() const override { return "RectMoveInstruction"; }
    void OnDone() override { rectTransform->SetAnchoredPosition(target); }
    bool Update() override;

private:
    Vector2 velocity;
};

}  // namespace Vrumble
