/*
 * Finds or creates the manager, and runs the front action of its queue in each frame.
 */
#include "core/timers/HeavyActionsManager.h"

namespace Vrumble {

DEFINE_TYPE(HeavyActionsManager, BASES(SceneSingleton<HeavyActionsManager>))

HeavyActionsManager& HeavyActionsManager::Instance() {
    if (const Handle<HeavyActionsManager> live = SceneSingleton::Instance()) return *live;
    return *SceneObject::Create("HeavyActionsManager")->Add<HeavyActionsManager>();
}

void HeavyActionsManager::Enqueue(std::vector<Action> newActions) {
    for (Action& action : newActions) actions.push(std::move(action));
}

void HeavyActionsManager::OnFrame() {
    if (actions.empty()) return;
    // Taken off the queue before it runs, so an action that raises isn't met again in the next
    // frame.
    const Action action = std::move(actions.front());
    actions.pop();
    action();
}

}  // namespace Vrumble
