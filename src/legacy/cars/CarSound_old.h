#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/math/AnimationCurve.h"

namespace Vrumble::Legacy {

/// The sounds that a car of the first game makes all the time. All curves go over the engine's revolutions, 0 to 1.
class CarSound_old final : public Component {
    DECLARE_TYPE(CarSound_old)

public:
    struct Sound {
        REFLECT_RECORD(Sound, FIELDS(id, source, clip, externalVolume, volumeCurve, pitchCurve))

        std::string id;
        Handle<AudioSource> source;  ///< made when there is none
        Handle<AudioClip> clip;
        bool externalVolume = false;  ///< `SetVolume` tells its volume, not its curve
        AnimationCurve volumeCurve = AnimationCurve::Linear(0, 1, 1, 1);
        AnimationCurve pitchCurve = AnimationCurve::Linear(0, 1, 1, 1);
    };

    /// The first with that id, or null.
    Sound* GetSoundByID(const std::string& id);
    /// Tells one sound its volume, and tunes all of them to the revolutions.
    void SetVolume(const std::string& id, float value, float rpm);

protected:
    void OnCreate() override;

private:
    std::string group;  ///< the mixer's volume that they go through
    std::vector<Sound> sounds;
    AnimationCurve volumeCurve = AnimationCurve::Linear(0, 1, 1, 1);
    float spatialBlend = 0;
    float minDist = 1;   ///< m
    float maxDist = 50;  ///< m
};

}  // namespace Vrumble::Legacy
