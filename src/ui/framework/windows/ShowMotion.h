#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

/// Lets the window or view beside it come in when it is shown, and its canvas fade when it is hidden. While game time
/// stands still it simply appears and goes.
class ShowMotion final : public Component {
    DECLARE_TYPE(ShowMotion)
public:
    enum class Way {
        Rise,  ///< from below, for screens
        Pop,   ///< grows beyond its size and back, for pop-ups and rewards
    };

    /// Whether it comes by itself, so that the player needs time to see what it is. See FreshWindows.
    bool ComesUnasked() const { return comesUnasked; }
    void SetComesUnasked(bool value) { comesUnasked = value; }

protected:
    void OnCreate() override;

private:
    void Begin();
    /// False when the motion is over.
    bool Advance();
    void BeginFading();
    bool Fade();
    void EndFading();
    void Place(float share);
    float Seconds() const;

    Way way = Way::Rise;
    bool comesUnasked = false;
    Handle<RectTransform> content;  ///< what moves; its canvas group clears up, else the whole canvas

    float passed = 0;   ///< seconds
    float lift = 0;     ///< how far from its place the content is now, in units
    bool isIn = false;  ///< it has been shown, and not hidden since
    Disposable running;
    Disposable fading;
};
ENUM_NAMES(ShowMotion::Way, Rise, Pop)

}  // namespace Vrumble
