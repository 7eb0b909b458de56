#pragma once

#include <optional>

namespace Engine {

/// One run through a clip. Real time alone moves it, so it costs nothing while it lasts, and is as long without a
/// sound card.
class Playback {
public:
    /// Begins at that place of a clip of that length, after the delay. All in seconds.
    void Start(double clipLength, double from, double delay);
    void Stop() { running = false; }
    /// Pauses the clip, or a delay that still runs.
    void Pause();
    void Resume();

    /// 1 plays as recorded, 2 twice as fast and an octave higher, 0 stands still.
    float Pitch() const { return pitch; }
    void SetPitch(float value);
    void SetLooping(bool value);

    /// True from the start to the end, the delay included, unless paused.
    bool IsPlaying() const { return !pausedAt && IsUnderWay(); }
    /// Whether the clip has been started and hasn't ended, also while paused.
    bool IsUnderWay() const;
    /// Whether the start delay still runs.
    bool IsDelayed() const;
    /// Seconds from the clip's start.
    double Position() const;

private:
    double Now() const;
    double Unwrapped() const;
    /// Makes the current place the new start, before something changes that the way here depends on.
    void Settle();

    bool running = false;
    bool looping = false;
    float pitch = 1;
    double length = 0;
    double from = 0;    ///< where in the clip it was …
    double moment = 0;  ///< … at this real time
    std::optional<double> pausedAt;
};

}  // namespace Engine
