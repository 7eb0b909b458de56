#pragma once

#include <cstdint>

namespace Engine {

/// All clocks of the game. Nothing else may read the machine's time, so that a test can set it.
/// Game time is scaled and stands still within a frame; real time goes on at time scale 0.
class Time {
public:
    /// Game time in seconds; the same all through a frame, physics steps included.
    static double Now() { return now; }
    /// Length of this frame in game seconds; within a physics step, of that step.
    static float Delta() { return delta; }
    /// Length of this frame in real seconds.
    static float RealDelta() { return realDelta; }
    /// Real seconds since the program started, read anew at every call.
    static double RealNow();
    /// Game seconds since a scene was loaded last.
    static double SinceSceneLoad() { return now - sceneLoadedAt; }
    /// Frames since the program started; 1 in the first.
    static std::int64_t FrameNumber() { return frameNumber; }

    /// 1 is normal speed, 0 stops game time while frames, UI and input go on.
    static float Scale() { return scale; }
    static void SetScale(float value);
    /// Length of a physics step in game seconds, 1/60 at the start.
    static float PhysicsStep() { return physicsStep; }
    static void SetPhysicsStep(float seconds);

private:
    friend class Frame;
    friend class Scenes;

    static inline double now = 0;
    static inline double sceneLoadedAt = 0;
    static inline std::int64_t frameNumber = 0;
    static inline float delta = 0;
    static inline float realDelta = 0;
    static inline float scale = 1;
    static inline float physicsStep = 1.0f / 60;
};

}  // namespace Engine
