/*
 * Builds a behaviour tree once in OnCreate and ticks it from a timer subscription that the
 * component owns. The nodes read the component's fields when they run, so a changed status or
 * condition counts without building the tree again.
 */
#include "devtools/scripts/TestBehaviourTree.h"

#include <cstdint>
#include <utility>

#include "engine/base/Format.h"
#include "engine/events/BehaviourTree.h"
#include "engine/events/Streams.h"
#include "engine/platform/Console.h"

namespace Vrumble {

DEFINE_TYPE(TestBehaviourTree, BASES(Component) FIELDS(_taskStatus1, _taskStatus2, _condition))

void TestBehaviourTree::OnCreate() {
    constexpr double Period = 2;  // seconds
    const auto action = [](const char* text, const TaskStatus& status) {
        // The status is captured by reference to the component's field, so the tree must not
        // outlive the component; handing the subscription to Own ties the two together.
        return BehaviourTree::Action([text, &status] {
            Console::Log(Format(text, status));
            return BehaviourStatus(status);
        });
    };
    const auto condition = BehaviourTree::Condition([this] {
        Console::Log(Format("Condition => {0}", _condition));
        return _condition;
    });
    const auto end = BehaviourTree::Action([] {
        Console::Log("End!");
        return BehaviourStatus::Success;
    });
    // A sequence goes on only after a success. With _condition at its default of false the inner
    // one fails after "FIRST DO!", and neither "SECOND DO!" nor "End!" is logged.
    BehaviourTree tree =
        BehaviourTree::Sequence({BehaviourTree::Sequence({action("FIRST DO! => status: {0}", _taskStatus1), condition,
                                                          action("SECOND DO! => status: {0}", _taskStatus2)}),
                                 end});

    // The tree moves into the callback, which keeps it from tick to tick; without mutable the
    // captured tree would be const.
    Own(Streams::Interval(Period).Subscribe([tree = std::move(tree)](std::int64_t) mutable {
        Console::Log("TICK");
        tree.Tick();
    }));
}

}  // namespace Vrumble
