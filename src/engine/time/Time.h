#pragma once

#include <cstdint>

namespace Engine {

/// All clocks of the game. Nothing else may read the machine's time, so that a test can set it.
/// Game time is scaled and stands still within a frame; real time goes on at time scale 0.
class Time {
public:
    /// Game time in seconds. Within a physics step, the time of that step.
    static double Now();
    /// Length of this frame in game seconds; within a physics step, of that step.
    static float Delta();
    /// Length of this frame in real seconds.
    static float RealDelta();
    /// Real seconds since the program started, read anew at every call.
    static double RealNow();
    /// Game seconds since the active scene was loaded.
    static double SinceSceneLoad();
    /// Frames since the program started.
    static std::int64_t FrameNumber();

    /// 1 is normal speed, 0 stops game time while frames, UI and input go on.
    static float Scale();
    static void SetScale(float scale);
    /// Length of a physics step in game seconds, 1/60 at the start.
    static float PhysicsStep();
    static void SetPhysicsStep(float seconds);
};

}  // namespace Engine
