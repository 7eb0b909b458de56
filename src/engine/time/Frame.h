#pragma once

#include "engine/events/Event.h"

namespace Engine {

/// The moments of a frame at which other parts of the engine do their work, in this order.
enum class Phase {
    Input,
    PhysicsStep,  ///< after the components' physics hooks; the last moment for forces
    Simulation,   ///< solver, then contact and trigger notices
    Frame,        ///< after the components' frame hooks: streams, timers, routines
    LateFrame,    ///< after the components' late hooks
    Layout,       ///< objects destroyed in this frame are gone
    Draw,
    EndOfFrame,
};

/// The main loop, one frame at a time. One thread runs everything.
class Frame {
public:
    /// Runs a whole frame that begins the given seconds after the last one; physics steps catch up with game time.
    static void Run(double realSeconds);

    /// Raised in every frame (`PhysicsStep` and `Simulation`: in every step). What a subscriber throws goes to the
    /// console.
    static Event<>& At(Phase phase);

    /// The program passes at most this much, so that a stall doesn't turn into a leap.
    static constexpr double LongestSeconds = 1.0 / 3;
};

}  // namespace Engine
