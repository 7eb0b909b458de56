#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

class TextGUI;

/// A road that fills from the left. What it shows follows what it is told, so that it never jumps.
class LoadingBar final : public Component {
public:
    DECLARE_TYPE(LoadingBar)

    /// 0 to 1.
    void SetProgress(float value) { progress = value; }

protected:
    void OnStart() override { Show(); }
    void OnFrame() override;

private:
    void Show();

    Handle<RectTransform> fill;    ///< as long as the part that is done
    Handle<RectTransform> marker;  ///< at the end of it
    Handle<TextGUI> percents;

    float progress = 0;
    float shown = 0;
};

}  // namespace Vrumble
