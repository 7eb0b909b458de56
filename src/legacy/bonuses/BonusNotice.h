#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioSource;
class Text;
}  // namespace Engine

namespace Vrumble::Legacy::PowerupSystem {

/// Names the bonus that the player has just taken.
class BonusNotice final : public Component {
    DECLARE_TYPE(BonusNotice)

public:
    void Clear();

protected:
    void OnStart() override;

private:
    Handle<Text> label;
    Handle<AudioSource> sound;
    float duration = 2;  ///< seconds
};

}  // namespace Vrumble::Legacy::PowerupSystem
