#pragma once

#include <functional>
#include <vector>

#include "core/Vrumble.h"
#include "engine/assets/AssetReference.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioClip;
class AudioSource;
}  // namespace Engine

namespace Vrumble {

/// Plays the music of its scene: the tracks of the location in turns, each loaded when it is needed. A scene begins
/// with another one than the scene before. It follows the player's music setting, dies away when the player's car
/// crashes, and comes back when the player revives.
class MusicManager final : public Component {
public:
    DECLARE_TYPE(MusicManager)

    /// The one created last; empty after its end.
    static Handle<MusicManager> Instance();
    /// Where the tracks come from, read at the creation of each manager. The world sets it.
    static void SetTrackList(std::function<std::vector<AssetReference>()> locationMusic);

    /// The ride starts.
    void OnGoButtonClicked();
    void OnPlayerCrashed();
    void OnPlayerRevive();

    /// The current track from its beginning, as soon as it is loaded.
    void Play();
    /// Plays the next track in turn.
    void LoadAndPlayNewClip();
    /// Follows the player's setting.
    void SetActualMusicValue();

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    bool IsAllowed() const;
    /// The place in the list of the one after the last; any at first.
    int NextTrack() const;
    void LoadTrack(int index, bool thenPlay);
    void TakeClip(AudioClip* clip);
    void StopGlides();

    Handle<AudioSource> musicSource;  ///< the one on the same object when left out
    bool loopOneClip = true;          ///< otherwise another track follows, if there is one

    std::vector<AssetReference> music;
    int currentClipIndex = 0;
    bool isLoading = false;
    bool playsWhenLoaded = false;
    Disposable switchClip;  ///< the pending change to the next track
    float deafaultVolume = 1;
    float deafaultPitch = 1;
    Disposable volumeD;
    Disposable pichD;
};

}  // namespace Vrumble
