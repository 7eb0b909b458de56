#pragma once

#include <deque>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
}

namespace Vrumble {

/// Lets a developer take copies of a template from its pool by one button, and return them by another.
class PoolsTest final : public Component {
    DECLARE_TYPE(PoolsTest)
protected:
    void OnCreate() override;

private:
    void Extract();
    /// The one that was taken first.
    void PutBack();

    Handle<Button> extractButton;
    Handle<Button> putBackButton;
    Handle<Transform> itemTemplate;
    std::deque<Handle<Transform>> items;
};

}  // namespace Vrumble
