#pragma once

#include "core/vibration/VibrationType.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// A buzz for each press of the button beside it.
class ButtonTaptick final : public Component {
    DECLARE_TYPE(ButtonTaptick)
public:
    void PlayTaptic();

protected:
    void OnCreate() override;

private:
    VibrationType intensity = VibrationType::Light;
    bool connectWithSoundSettings = false;  ///< no buzz for players who have switched sounds off
};

}  // namespace Vrumble
