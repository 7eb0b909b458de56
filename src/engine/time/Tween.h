#pragma once

#include <functional>
#include <memory>

#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"

namespace Engine {

class Transform;

/// Where a tween leads, and how.
struct TweenGoal {
    enum class Space { World, Parent };

    Vector3 position;
    Quaternion rotation;
    Space space = Space::World;
    double duration = 1;                 ///< game seconds
    double delay = 0;                    ///< game seconds before it sets out
    std::function<float(float)> easing;  ///< part of the way after that part of the time, 0 to 1; linear when empty
};

/// Takes a transform to another position and rotation over some frames. Copies follow the same tween; it goes on
/// when nobody keeps one, and ends with the transform.
class Tween {
public:
    Tween() = default;
    Tween(Transform& transform, TweenGoal goal);

    /// Ends it; the transform stays where it stands.
    void Stop();
    /// Takes the transform back to where it set out and waits there. `Play` begins with the delay again.
    void Rewind();
    void Play();
    /// False once it has arrived or was stopped.
    bool IsActive() const;

private:
    class Motion;
    std::shared_ptr<Motion> motion;
};

}  // namespace Engine
