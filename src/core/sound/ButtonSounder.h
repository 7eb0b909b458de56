#pragma once

#include "core/sound/SoundActivator.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// The sound of the button beside it.
class ButtonSounder final : public Component {
    DECLARE_TYPE(ButtonSounder)
public:
    void PLay() { clip.Play(); }

protected:
    void OnStart() override;

private:
    SoundActivator clip;
    bool forbidAuto = false;  ///< plays only when somebody asks, not with each press
};

}  // namespace Vrumble
