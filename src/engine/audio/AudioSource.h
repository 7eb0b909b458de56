#pragma once

#include <string>

#include "engine/audio/AudioClip.h"
#include "engine/audio/Playback.h"
#include "engine/audio/Spatial.h"
#include "engine/math/Random.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {

/// Plays a clip from the place of its object. Clips go on in real time, also while game time stands still.
/// Disabling the source ends what it plays; only its one-shots go on.
class AudioSource final : public Component {
public:
    DECLARE_TYPE(AudioSource)

    AudioClip* Clip() const { return clip; }
    /// Setting another clip stops the playback.
    void SetClip(AudioClip* value);
    /// 0 to 1.
    float Volume() const { return volume; }
    void SetVolume(float value);
    /// 1 plays as recorded, 2 twice as fast and an octave higher, 0 stands still.
    float Pitch() const { return pitch; }
    void SetPitch(float value);
    bool IsLooping() const { return loop; }
    void SetLooping(bool value);
    /// Where `Play` begins, in seconds from the start of the clip.
    float StartOffset() const { return startOffset; }
    void SetStartOffset(float seconds) { startOffset = seconds; }
    /// Name of the mixer's volume that it goes through; "" is the master alone.
    const std::string& Output() const { return output; }
    void SetOutput(std::string mixerVolume) { output = std::move(mixerVolume); }
    const Spatial& Space() const { return space; }
    void SetSpace(const Spatial& value) { space = value; }

    /// Starts anew, whatever the source does now. Without a clip, and while the source is disabled, nothing plays.
    void Play() { PlayDelayed(0); }
    void PlayDelayed(float seconds);
    void Stop() { playback.Stop(); }
    void Pause() { playback.Pause(); }
    void Resume() { playback.Resume(); }
    /// True from `Play` to the end of the clip, the delay included, unless paused or stopped.
    bool IsPlaying() const { return clip && playback.IsPlaying(); }
    /// Seconds from the start of the clip.
    double Position() const { return playback.Position(); }

    /// Plays a clip once on top of what else plays, with this source's settings and from where it is now. It ends by
    /// itself, also after the source's own end.
    void PlayOneShot(AudioClip* oneShot, float volumeScale = 1);
    /// Plays a clip once, from a place in the world, without any source.
    static void PlayAt(AudioClip* clip, Vector3 worldPosition, float volume = 1);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Sounds;

    float NewTuning() { return 1 + random.Real(-variation, variation); }

    Handle<AudioClip> clip;
    float volume = 1;
    float pitch = 1;
    float variation = 0;  ///< the part by which each start may be higher or lower, or repeated sounds rattle
    bool loop = false;
    bool playOnEnable = false;
    float startOffset = 0;  ///< seconds
    std::string output;
    Spatial space;

    Playback playback;
    float tuning = 1;       ///< of what it plays now
    Random random{Id()};    ///< its own, so that a sound never changes the game
    std::uint64_t run = 0;  ///< tells one start from the next
};

}  // namespace Engine
