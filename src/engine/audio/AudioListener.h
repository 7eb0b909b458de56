#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// The ear of the game: sounds with a place come from their side of it, and fade with the distance to it.
class AudioListener final : public Component {
public:
    DECLARE_TYPE(AudioListener)

    /// The one enabled last, or null. Without one, every sound is near.
    static AudioListener* Current();

    float Volume() const { return volume; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    float volume = 1;  ///< of all that it hears; below 1 leaves room for many sounds at once
};

}  // namespace Engine
