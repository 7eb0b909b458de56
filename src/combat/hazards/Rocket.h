#pragma once

#include "combat/explosions/Explosion.h"
#include "engine/math/AnimationCurve.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// A firework: rises from where it stands, and comes down on a marked spot nearby, where it explodes.
class Rocket final : public Component {
    DECLARE_TYPE(Rocket)
public:
    /// The blast hides the rocket's object; who launches it again shows it first.
    void Launch();

private:
    /// The ground below a place; the origin where there is none.
    Vector3 ProbeGround(Vector3 position) const;
    float DrawOffset() const;
    void Fly();
    void Land();

    float flyingMaxRadius = 10;           ///< m by which chance adds to the least offset
    float flyingMinRadius = 3;            ///< m; the least offset of the landing, along x and along z
    float maxHeight = 20;                 ///< m
    float flyingTime = 5;                 ///< seconds
    AnimationCurve flightTrajectory;      ///< the part of `maxHeight`, over the part of the time
    AnimationCurve flightPathTrajectory;  ///< the part of the way over the ground, over the part of the time
    Explosion explosion;
    Handle<Transform> targetPointMark;  ///< must not be a child of the rocket
    Handle<SceneObject> flyingEffect;
    LayerMask layerMask = 0;  ///< what counts as ground

    Vector3 start;
    Vector3 end;
    Vector3 lastPoint;       ///< of the trajectory
    float launchHeight = 0;  ///< m
    float elapsed = 0;       ///< seconds
    DisposableSet update;
};

}  // namespace Vrumble
