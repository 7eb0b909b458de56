#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/audio/AudioSource.h"
#include "engine/math/Random.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Plays several sources together, each with any of its clips and never with the same twice in a row. It stands after
/// the sources on its object, or they aren't awake yet when it is.
class SoundEmitter final : public Component {
    DECLARE_TYPE(SoundEmitter)
public:
    void Play();

protected:
    void OnEnable() override;

private:
    struct RandomClips {
        REFLECT_RECORD(RandomClips, FIELDS(clips))
        std::vector<Handle<AudioClip>> clips;
        int prevInd = 0;  ///< the one that played last
    };

    void ShuffleClips();

    bool once = false;
    bool playOnAwake = false;
    std::vector<Handle<AudioSource>> sources;
    bool randomClips = false;
    std::vector<RandomClips> srcClips;  ///< source by source

    bool done = false;
    Random random{Id()};  ///< its own, so that a sound never changes the game
};

}  // namespace Vrumble
