/*
 * Runs a scene's music from loading through playing, crash and revival to release. At creation the
 * manager takes the track list and requests one track without starting it; the start of the ride
 * calls Play, which waits for the clip if it is still loading. When tracks take turns, a check in
 * each frame notices the end, releases the track and loads the next. The track last chosen is kept
 * outside the component, so the next scene can go on from it. Crash and revival share two glides,
 * which are stopped before new ones begin.
 */
#include "core/sound/MusicManager.h"

#include <algorithm>

#include "core/assets/AddressableHelper.h"
#include "core/settings/Settings.h"
#include "core/sound/AudioExtensions.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/FirstUse.h"
#include "engine/events/StreamOperators.h"
#include "engine/events/Streams.h"
#include "engine/math/Random.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(MusicManager, BASES(Component) FIELDS(musicSource, loopOneClip)
                              CALLS(OnGoButtonClicked, OnPlayerCrashed, OnPlayerRevive, Play, LoadAndPlayNewClip))

namespace {

constexpr float VolumeGlide = 2;   // seconds
constexpr float PitchGlide = 1.5;  // seconds
constexpr float CrashedPitch = 0.4f;

Handle<MusicManager> lastCreated;

/// By this scene or one before it.
AssetReference& LastChosen() {
    static FirstUse<AssetReference> track;
    return track;
}

std::function<std::vector<AssetReference>()>& TrackList() {
    static FirstUse<std::function<std::vector<AssetReference>()>> list;
    return list;
}

}  // namespace

Handle<MusicManager> MusicManager::Instance() {
    return lastCreated;
}

void MusicManager::SetTrackList(std::function<std::vector<AssetReference>()> locationMusic) {
    TrackList() = std::move(locationMusic);
}

void MusicManager::OnCreate() {
    lastCreated = this;
    if (!musicSource) musicSource = Get<AudioSource>();
    if (!musicSource) return;

    musicSource->SetEnabled(Settings::AllowMusic());
    Own(Settings::SoundSettingsChanged().Subscribe([this] { SetActualMusicValue(); }));
    // Taken before any glide can alter them, since a revival returns to these values.
    deafaultVolume = musicSource->Volume();
    deafaultPitch = musicSource->Pitch();
    if (TrackList()) music = TrackList()();
    // Loaded ahead but not started, unless the source is already playing when the clip arrives.
    if (!music.empty()) LoadTrack(NextTrack(), false);
}

void MusicManager::OnDestroy() {
    switchClip.Dispose();
    StopGlides();
    // A list that isn't empty means that OnCreate has requested a track, and one is held at a
    // time, so this single release is enough.
    if (!music.empty()) OnDemand::Release(music[currentClipIndex]);
}

bool MusicManager::IsAllowed() const {
    return musicSource && musicSource->IsEnabled();
}

// The list must not be empty. With three tracks and the last one at place 2, (2 + 1) % 3 gives 0.
// A last track that this list doesn't contain, as after a change of location, leads to a random
// one.
int MusicManager::NextTrack() const {
    const auto last = std::ranges::find(music, LastChosen());
    if (last == music.end()) return Random::Shared().Below(int(music.size()));
    return int(last - music.begin() + 1) % int(music.size());
}

void MusicManager::OnGoButtonClicked() {
    // A missing clip is no error while one is loading, because Play then leaves a request to start
    // it.
    if (!musicSource || !(musicSource->Clip() || isLoading)) {
        Console::Error(std::string("missing musicSource") + (musicSource ? ".clip" : "") + " on MusicManager");
    } else if (IsAllowed()) {
        Play();
    }
}

void MusicManager::Play() {
    switchClip.Dispose();
    if (!musicSource) return;
    if (!musicSource->Clip()) {
        // TakeClip starts the music later if a load is under way; otherwise there is nothing to
        // wait for.
        playsWhenLoaded = isLoading;
        return;
    }
    // With fewer than two tracks there is no other to follow, so the clip repeats even when
    // loopOneClip is off.
    const bool isLoop = loopOneClip || music.size() < 2;
    musicSource->SetLooping(isLoop);
    musicSource->Play();
    if (isLoop) return;
    // A crash slows the track down and pauses it, so no timer knows its end.
    switchClip = Streams::EveryFrame().Subscribe([this](Unit) {
        const AudioClip* clip = musicSource ? musicSource->Clip() : nullptr;
        if (clip && musicSource->Position() >= clip->Length()) LoadAndPlayNewClip();
    });
}

void MusicManager::LoadAndPlayNewClip() {
    switchClip.Dispose();
    if (music.empty()) return;
    OnDemand::Release(music[currentClipIndex]);
    LoadTrack(NextTrack(), true);
}

// The index and flags are set before the request, because the callback compares the index and
// TakeClip reads the flags. The index must lie within the list.
void MusicManager::LoadTrack(int index, bool thenPlay) {
    currentClipIndex = index;
    LastChosen() = music[index];
    isLoading = true;
    playsWhenLoaded = thenPlay;
    // The load may outlast the manager, hence the handle. A clip that arrives after another index
    // was chosen is ignored.
    const std::function<void(AudioClip*)> take = [self = Handle(this), index](AudioClip* clip) {
        if (self && self->currentClipIndex == index) self->TakeClip(clip);
    };
    AddressableHelper::LoadAssetAsync<AudioClip>(music[index], take);
}

void MusicManager::TakeClip(AudioClip* clip) {
    isLoading = false;
    if (!clip || !musicSource) return;
    // Asked before the clip is replaced, so that music already running goes on with the new clip.
    const bool plays = musicSource->IsPlaying() || playsWhenLoaded;
    musicSource->SetClip(clip);
    // When music is not allowed the clip still stays in the source, ready for Play once the
    // setting changes.
    if (plays && IsAllowed()) Play();
}

// The pitch reaches its low value after 1.5 seconds and the volume reaches zero after 2, so the
// pause comes when both are done.
void MusicManager::OnPlayerCrashed() {
    if (!IsAllowed()) return;
    StopGlides();
    volumeD = AudioExtensions::LerpVolume(musicSource, 0, VolumeGlide, [source = musicSource] {
        if (source) source->Pause();
    });
    pichD = AudioExtensions::LerpPitch(musicSource, CrashedPitch, PitchGlide);
}

void MusicManager::OnPlayerRevive() {
    if (!IsAllowed()) return;
    // Stopping the crash's glide also drops its pending pause. A revival after 1 second therefore
    // starts from about half the volume and isn't paused a second later.
    StopGlides();
    musicSource->Resume();
    volumeD = AudioExtensions::LerpVolume(musicSource, deafaultVolume, VolumeGlide);
    pichD = AudioExtensions::LerpPitch(musicSource, deafaultPitch, PitchGlide);
}

void MusicManager::StopGlides() {
    volumeD.Dispose();
    pichD.Dispose();
}

void MusicManager::SetActualMusicValue() {
    if (!musicSource) return;
    const bool isAllowed = Settings::AllowMusic();
    musicSource->SetEnabled(isAllowed);
    if (!isAllowed) {
        // Without this, the check for the track's end would go on while music is off.
        switchClip.Dispose();
    } else if (!musicSource->IsPlaying()) {  // the notice also comes for the other sounds
        Play();
    }
}

}  // namespace Vrumble
