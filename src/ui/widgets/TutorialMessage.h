#pragma once

#include <functional>
#include <vector>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/Reflect.h"
#include "engine/ui/controls/Button.h"

namespace Engine {
class Button;
class DisposableSet;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

/// A hint of the tutorial that stays until its button is pressed.
class TutorialMessage {
    REFLECT_RECORD(TutorialMessage, FIELDS(message, button))
public:
    TutorialMessage() = default;
    /// A copy names the same objects, and has no listeners.
    TutorialMessage(const TutorialMessage& other) : message(other.message), button(other.button) {}
    TutorialMessage& operator=(const TutorialMessage& other);
    ~TutorialMessage() { binding.Dispose(); }

    void ShowMessage();
    /// Raised when the message is hidden again.
    Event<>& Clicked() { return clicked; }

    /// Shows the first message, and each further one at the click of the one before. `onClicked` gets the index of each
    /// that was clicked. What an earlier call has put into `bindings` ends.
    static void ShowChain(std::vector<TutorialMessage>& messages, DisposableSet& bindings,
                          const std::function<void(int index)>& onClicked);

private:
    Handle<SceneObject> message;
    Handle<Button> button;

    Disposable binding;
    Event<> clicked;
};

}  // namespace Vrumble
