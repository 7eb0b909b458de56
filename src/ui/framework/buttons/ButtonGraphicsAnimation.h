#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Graphic;
}

namespace Vrumble {

/// Lets graphics flash when the button beside it is pressed. Works in real time.
class ButtonGraphicsAnimation final : public Component {
    DECLARE_TYPE(ButtonGraphicsAnimation)
public:
    class AnimationColorsData {
        REFLECT_RECORD(AnimationColorsData, FIELDS(graphicElement, presed, normal, rememberColor))

    public:
        /// The colour between flashes. While `rememberColor` is set, that is the one which the graphic has now; reading
        /// it keeps it.
        Color Normal();

        Handle<Graphic> graphicElement;
        Color presed{0.5f, 0.5f, 0.5f, 1};
        Color normal = Color::White();
        bool rememberColor = true;
    };

    /// Nothing happens while a flash is under way.
    void PlayAnimation();

protected:
    void OnCreate() override;

private:
    void Show(float time);
    void End();

    float duration = 0.24f;  ///< seconds
    std::vector<AnimationColorsData> elements;
    bool isRunning = false;
};

}  // namespace Vrumble
