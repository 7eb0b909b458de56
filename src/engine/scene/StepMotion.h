#pragma once

#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"

namespace Engine {

class Transform;

/// Draws what physics steps move where it is at the frame's own game time: between its places before and after the
/// last step, which reaches beyond that time.
///
/// Objects go there after the frame hooks, so that late hooks follow what is seen, and back at the end of the frame.
/// Physics and the game's rules only know the places of whole steps. Whatever writes an object's place meanwhile wins.
class StepMotion {
public:
    struct Place {
        Vector3 position;
        Quaternion rotation;
    };

    /// Within its parent.
    static Place PlaceOf(const Transform& transform);
    /// Tells that the running physics step has brought an object from that place to where it is now. Bodies that are
    /// free to move need no telling; a physics hook that moves anything else calls it.
    static void Note(Transform& transform, const Place& from);

    // The rest is for the engine.

    static void BeginStep();
    static void BeginSolving();
    /// Takes in what has been turned since the solver has moved it.
    static void EndStep();
    /// True while the physics hooks of a step run, before its solver.
    static bool AreHooksRunning();

    /// `part` tells how much of the last step has passed. With all of it, nothing is moved.
    static void Show(float part);
    /// Returns the part that was shown.
    static float PutBack();
    /// Puts everything back for as long as it lives.
    class Pause {
    public:
        Pause();
        ~Pause();
        Pause(const Pause&) = delete;
        Pause& operator=(const Pause&) = delete;

    private:
        float part;
    };

    /// True while objects go to where they are drawn or back, which a follower may ignore. It then asks to hear of
    /// the next move.
    static bool IsMoving();
    static void KeepHearing(const Transform& transform);
};

}  // namespace Engine
