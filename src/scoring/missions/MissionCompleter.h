#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// A place on the map at which a mission ends, once its quests are done.
class MissionCompleter final : public DisposableBehaviour {
    DECLARE_TYPE(MissionCompleter)
public:
    /// Whether the player may go there.
    bool IsActive() const;
    Vector3 TargetPoint() const { return targetPoint; }

    void Activate();
    Event<>& Activated() { return activated; }

    /// Ends the mission. The trigger calls it when the player arrives.
    void AllowCompleteMission();

protected:
    void OnCreate() override;

private:
    Handle<SceneObject> trigger;  ///< inactive until then

    Vector3 targetPoint;
    Event<> activated;
    Disposable quests;
};

}  // namespace Vrumble
