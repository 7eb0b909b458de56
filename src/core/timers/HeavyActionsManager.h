#pragma once

#include <functional>
#include <queue>
#include <vector>

#include "core/lifetime/SceneSingleton.h"

namespace Vrumble {

/// Spreads heavy work: one action in each frame, the oldest first. Survives scene changes.
class HeavyActionsManager final : public SceneSingleton<HeavyActionsManager> {
public:
    DECLARE_TYPE(HeavyActionsManager)

    using Action = std::function<void()>;

    HeavyActionsManager() { dontDestroyOnLoad = true; }

    /// The manager is made on first use.
    static HeavyActionsManager& Instance();

    void Enqueue(Action action) { actions.push(std::move(action)); }
    void Enqueue(std::vector<Action> actions);

protected:
    void OnFrame() override;

private:
    std::queue<Action> actions;
};

}  // namespace Vrumble
