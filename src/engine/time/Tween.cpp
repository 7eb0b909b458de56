/*
 * Moves a transform towards its goal, one step a frame, by the game time passed since the delay
 * ended. Tween is a thin handle, and its copies share one Motion, which does the work while it is
 * subscribed to the frame's streams. Stop ends a motion for good, whereas Rewind only drops the
 * subscription, so that Play can take it up again.
 */
#include "engine/time/Tween.h"

#include <algorithm>
#include <optional>

#include "engine/events/FrameWork.h"
#include "engine/events/Timers.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

struct Place {
    Vector3 position;
    Quaternion rotation;
};

}  // namespace

class Tween::Motion {
public:
    Motion(Transform& transform, TweenGoal goal) : transform(&transform), goal(std::move(goal)) {}

    // The subscription holds `self`, which keeps the motion alive without any Tween; disposing of
    // `frames` lets go of it. Doing that first also keeps a second Play from stepping twice a
    // frame.
    void Play(const std::shared_ptr<Motion>& self) {
        setsOut = Timers::Now(TimerClock::GameTime) + Timers::Ticks(goal.delay);
        frames.Dispose();
        frames = At(FrameWork::Streams).Subscribe([self] { self->Step(); });
    }

    void Stop() {
        active = false;
        frames.Dispose();
    }

    void Rewind() {
        frames.Dispose();
        // During the first delay there is no start yet, and nothing has been moved.
        if (start && transform) Put(*start);
    }

    bool IsActive() const { return active && transform; }

private:
    void Step() {
        if (!transform) return Stop();
        const std::int64_t passed = Timers::Now(TimerClock::GameTime) - setsOut;
        if (passed < 0) return;
        // Read only once, so a replay after Rewind sets out from the same place.
        if (!start) start = Where();

        const std::int64_t whole = Timers::Ticks(goal.duration);
        const bool arrives = passed >= whole;
        // A duration of 0 arrives at once and never gets to the division. After 0.5 s of 2 s the
        // time is 0.25, which without easing leads from 4 to 5 on the way to 8.
        const float time = arrives ? 1 : float(double(passed) / double(whole));
        const float way = goal.easing ? goal.easing(time) : time;
        // An easing may lead beyond the goal for a while; at its end the place is exact.
        Put({way == 1 ? goal.position : start->position + (goal.position - start->position) * way,
             Slerp(start->rotation, goal.rotation, way)});
        if (arrives) Stop();
    }

    Place Where() const {
        if (goal.space == TweenGoal::Space::World) return {transform->Position(), transform->Rotation()};
        return {transform->LocalPosition(), transform->LocalRotation()};
    }

    void Put(const Place& place) {
        if (goal.space == TweenGoal::Space::World) {
            transform->SetPositionAndRotation(place.position, place.rotation);
        } else {
            transform->SetLocalPosition(place.position);
            transform->SetLocalRotation(place.rotation);
        }
    }

    Handle<Transform> transform;
    TweenGoal goal;
    std::optional<Place> start;  ///< known once the delay is over
    std::int64_t setsOut = 0;    ///< ticks of game time
    Disposable frames;
    bool active = true;
};

Tween::Tween(Transform& transform, TweenGoal goal) : motion(std::make_shared<Motion>(transform, std::move(goal))) {
    motion->Play(motion);
}

void Tween::Stop() {
    if (motion) motion->Stop();
}

void Tween::Rewind() {
    if (IsActive()) motion->Rewind();
}

void Tween::Play() {
    if (IsActive()) motion->Play(motion);
}

bool Tween::IsActive() const {
    return motion && motion->IsActive();
}

}  // namespace Engine
