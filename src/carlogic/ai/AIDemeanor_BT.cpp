/*
 * Gives each car a driver object with its own sensor, behaviour tree and last input. A timer ticks
 * the tree, whose one action reads the target and stores a new input; the function handed to the
 * car merely returns the stored one. Decisions therefore come at the timer's pace, however often
 * the input is read.
 */
#include "carlogic/ai/AIDemeanor_BT.h"

#include <algorithm>
#include <cstdint>
#include <utility>

#include "carlogic/ai/ThreeRaySensor.h"
#include "engine/base/Error.h"
#include "engine/events/BehaviourTree.h"
#include "engine/events/Disposable.h"
#include "engine/events/Streams.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Transform.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(AIDemeanor_BT, BASES(AIDemeanor) FIELDS(Interval, rayConfig))

namespace {

/// What one car remembers.
class BehaviourTreeDriver {
public:
    BehaviourTreeDriver(Transform& host, std::shared_ptr<ITargetProvider> targets, const RayConfig& rays,
                        float interval)
        : pathfinder(host, rays), targets(std::move(targets)) {
        // The timer and the tree both capture this, so the driver must stay at one address; it is
        // created in place on the heap and never moved.
        ticking.Add(Streams::Interval(std::max(interval, 0.f)).Subscribe([this](std::int64_t) { tree.Tick(); }));
    }

    DrivingInput GetInput() const { return cachedInput; }

private:
    BehaviourTree CreateMoveBehaviourTree() {
        return BehaviourTree::Selector(
            {BehaviourTree::Sequence({BehaviourTree::Action([this] { return FindNextPoint(); })})});
    }

    /// The sensor's answer is only steered to once the target is gone.
    BehaviourStatus FindNextPoint() {
        const Transform* host = pathfinder.Host();
        // With the host gone, the tick fails and the stored input stays as it was.
        if (!host) return BehaviourStatus::Failure;
        const Transform* target = targets->GetTarget();
        const Vector3 point = target ? target->Position() : lastTargetPoint;
        // Without a target this answer becomes the point of the next tick, so the car goes on from
        // one answer to the next.
        lastTargetPoint = pathfinder.GetNextPointTo(point);
        cachedInput = DrivingInput::CreateFromOriginAndDir(host->Position(), host->Rotation(), point);
        return BehaviourStatus::Success;
    }

    ThreeRaySensor pathfinder;
    std::shared_ptr<ITargetProvider> targets;
    BehaviourTree tree = CreateMoveBehaviourTree();
    Vector3 lastTargetPoint;
    DrivingInput cachedInput;
    // Declared last and so destroyed first: the timer ends before the tree and the sensor that its
    // ticks use.
    DisposableSet ticking;
};

}  // namespace

IDrivingInputSource AIDemeanor_BT::StartProcesses(VehicleController& host,
                                                  std::shared_ptr<ITargetProvider> targetProvider) const {
    if (!targetProvider) throw MissingArgumentError("targetProvider");
    auto driver =
        std::make_shared<BehaviourTreeDriver>(host.GetTransform(), std::move(targetProvider), rayConfig, Interval);
    // The returned function owns the driver. Its copies share one driver, and when the last of
    // them goes, the ticking stops.
    return [driver] { return driver->GetInput(); };
}

}  // namespace Vrumble
