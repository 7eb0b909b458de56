/*
 * Works out the place in a clip from the real-time clock instead of counting it up: `from`, plus
 * the time since `moment` times the pitch. Whatever changes pitch or looping must settle the place
 * reached so far first, or the new value would count for the past too.
 */
#include "engine/audio/Playback.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Time.h"

namespace Engine {
namespace {

/// Sixty frames of a sixtieth are a few nanoseconds less than a second; that must not cost a frame.
constexpr double ClockRounding = 1e-4;

}  // namespace

void Playback::Start(double clipLength, double place, double delay) {
    running = true;
    pausedAt.reset();
    length = clipLength;
    from = std::clamp(place, 0.0, clipLength);
    moment = Time::RealNow() + std::max(delay, 0.0);
}

void Playback::Pause() {
    if (IsPlaying()) pausedAt = Time::RealNow();
}

void Playback::Resume() {
    if (!pausedAt) return;
    // Leaves the pause out of the reckoning: paused at 10 and resumed at 13, the start moves 3
    // seconds later.
    moment += Time::RealNow() - *pausedAt;
    pausedAt.reset();
}

void Playback::SetPitch(float value) {
    if (value == pitch) return;
    Settle();
    pitch = value;
}

void Playback::SetLooping(bool value) {
    if (value == looping) return;
    Settle();
    looping = value;
}

double Playback::Now() const {
    return pausedAt ? *pausedAt : Time::RealNow();
}

bool Playback::IsDelayed() const {
    return running && Now() < moment;
}

double Playback::Unwrapped() const {
    return from + std::max(Now() - moment, 0.0) * pitch;
}

bool Playback::IsUnderWay() const {
    return running && length > 0 && (looping || Unwrapped() < length - ClockRounding);
}

double Playback::Position() const {
    return looping && length > 0 ? std::fmod(Unwrapped(), length) : std::min(Unwrapped(), length);
}

void Playback::Settle() {
    if (!IsUnderWay()) return Stop();
    // Nothing has played yet, and `moment` lies ahead; setting it to now would cut the delay
    // short.
    if (IsDelayed()) return;
    from = Position();
    moment = Now();
}

}  // namespace Engine
