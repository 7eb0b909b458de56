#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/animation/Animator.h"

namespace Vrumble {

/// Lets designers set an animator's parameters from clips and buttons, whose calls have one argument at most.
class AnimatorParamsExtensions final : public Component {
    DECLARE_TYPE(AnimatorParamsExtensions)
public:
    void SetBoolAtTrue(const std::string& name);
    void SetBoolAtFalse(const std::string& name);
    /// "speed 2.5". Does nothing for a text of another form.
    void SetFloat(const std::string& values);

private:
    Handle<Animator> animator;
};

}  // namespace Vrumble
