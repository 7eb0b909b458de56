#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

class StringRead;
class Touch;

/// Carries out what the tutorial's animation says. It sits beside that animator.
class TutorialCues final : public Component {
    DECLARE_TYPE(TutorialCues)

public:
    /// Shows the text of that key.
    void Say(std::string id);
    /// The car turns by itself for so many seconds; below 0 to the left.
    void Turn(float seconds);
    void WaitForTouch();
    void NextStep();

private:
    Handle<SceneObject> panel;
    Handle<StringRead> words;
    Handle<Touch> touch;
};

}  // namespace Vrumble::Legacy
