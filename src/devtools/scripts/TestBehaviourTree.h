#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Ticks a small behaviour tree every two seconds; each node tells the console what it does.
class TestBehaviourTree final : public Component {
    DECLARE_TYPE(TestBehaviourTree)
public:
    /// What an action answers; the numbers are those of `BehaviourStatus`.
    enum class TaskStatus { Success, Failure, Continue };

protected:
    void OnCreate() override;

private:
    TaskStatus _taskStatus1 = TaskStatus::Success;
    TaskStatus _taskStatus2 = TaskStatus::Success;
    bool _condition = false;
};
ENUM_NAMES(TestBehaviourTree::TaskStatus, Success, Failure, Continue)

}  // namespace Vrumble
