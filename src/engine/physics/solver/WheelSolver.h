#pragma once

namespace Engine {

class Body;

/// Engine-internal: what the wheels of a body do to it in one step.
class WheelSolver {
public:
    /// Comes after all other forces, for the wheels hold against those too.
    static void Roll(Body& body, float seconds);

private:
    class Step;
};

}  // namespace Engine
