#include "engine/audio/output/Voice.h"

#include <AL/alext.h>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

/// The driver has at least this much to play when a frame takes long.
constexpr double SecondsAhead = 0.35;
/// A sound that began this recently starts with its first sample: of a shot, the attack is what one hears.
constexpr double JustBegun = 0.1;

ALint Get(ALuint source, ALenum what) {
    ALint value = 0;
    ::alGetSourcei(source, what, &value);
    return value;
}

}  // namespace

Voice::Voice(const HeardSound& sound) : blocks(ClipBlocks::Of(*sound.clip)) {
    ::alGetError();
    ::alGenSources(1, &source);
    if (::alGetError() != AL_NO_ERROR) source = 0;
    if (source == 0) return;

    ::alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    // Music reaches both sides as it is.
    if (blocks->IsStereo()) ::alSourcei(source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    SetVolumeAndPlace(sound);
    StartAt(sound.position < JustBegun ? 0 : sound.position);
}

Voice::~Voice() {
    if (source != 0) ::alDeleteSources(1, &source);
}

void Voice::Follow(const HeardSound& sound) {
    if (source == 0) return;
    fadedFrames = 0;
    SetVolumeAndPlace(sound);
    if (sound.pitch <= 0) return ::alSourcePause(source);
    ::alSourcef(source, AL_PITCH, sound.pitch);

    if (Get(source, AL_SOURCE_STATE) == AL_STOPPED) {
        if (next == blocks->Count() && !sound.looping) return;  // the driver is a moment ahead of the clock
        StartAt(sound.position);
    }
    Feed(sound.pitch, sound.looping);
    if (Get(source, AL_SOURCE_STATE) != AL_PLAYING) ::alSourcePlay(source);
}

bool Voice::Leave() {
    if (source == 0 || Get(source, AL_SOURCE_STATE) != AL_PLAYING) return true;
    const bool isAtEnd = next == blocks->Count() && BlocksAhead() <= 2;
    if (isAtEnd && fadedFrames == 0) return false;
    ::alSourcef(source, AL_GAIN, 0);
    return ++fadedFrames > 3;
}

void Voice::StartAt(double position) {
    ::alSourceStop(source);
    ::alSourcei(source, AL_BUFFER, 0);
    const auto frame = static_cast<int>(position * blocks->SampleRate());
    next = std::min(frame / blocks->FramesPerBlock(), blocks->Count() - 1);
    const ALuint block = blocks->Get(next);
    ::alSourceQueueBuffers(source, 1, &block);
    ::alSourcei(source, AL_SAMPLE_OFFSET, frame - next * blocks->FramesPerBlock());
    ++next;
}

void Voice::Feed(float pitch, bool looping) {
    ALuint played = 0;
    for (ALint count = Get(source, AL_BUFFERS_PROCESSED); count > 0; --count)
        ::alSourceUnqueueBuffers(source, 1, &played);

    const auto wanted = static_cast<int>(std::ceil(SecondsAhead * pitch / ClipBlocks::BlockSeconds)) + 1;
    for (int ahead = BlocksAhead(); ahead < wanted; ++ahead) {
        if (next == blocks->Count() && looping) next = 0;
        if (next == blocks->Count()) return;
        const bool isUnpacked = blocks->IsReady(next);
        const ALuint block = blocks->Get(next++);
        ::alSourceQueueBuffers(source, 1, &block);
        if (!isUnpacked) return;  // one a frame spreads the work, and is still six times what a clip needs
    }
}

int Voice::BlocksAhead() const {
    return Get(source, AL_BUFFERS_QUEUED) - Get(source, AL_BUFFERS_PROCESSED);
}

void Voice::SetVolumeAndPlace(const HeardSound& sound) {
    ::alSourcef(source, AL_GAIN, sound.gain);
    // Only the direction counts here. What belongs half to its place comes from half way to straight ahead.
    const Vector3 ahead = Vector3::Forward() * (1 - std::min(sound.direction.Length(), 1.0f));
    const Vector3 place = sound.direction + ahead;
    ::alSource3f(source, AL_POSITION, place.x, place.y, -place.z);
}

}  // namespace Engine
