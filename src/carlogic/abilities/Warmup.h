#pragma once

#include <string>

#include "carlogic/abilities/DisplayableAbility.h"
#include "carlogic/abilities/Tuned.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"

namespace Engine {
struct Collision;
}  // namespace Engine

namespace Vrumble {

class ColliderEventor;
class DamagableCollider;

struct WarmupData {
    REFLECT_RECORD(WarmupData, FIELDS(distancePerStack))
    float distancePerStack = 300;  ///< m
};

/// Earns stacks by driving, and by ramming older police cars with the bumper. `IronHorse` spends them.
class Warmup final : public Tuned<DisplayableAbility, WarmupData> {
    DECLARE_TYPE(Warmup)
public:
    static constexpr int MAX_STACKS = 10;

    int Stacks() const { return currentStacks; }
    Event<>& OnStacksIncreased() { return stacksIncreased; }
    void SpendStack();
    /// The way since its last frame doesn't count.
    void Reset();
    std::string GetStringedView() const override;

protected:
    void Entry() override;
    void OnFrame() override;

private:
    void OnBump(const Collision& collision);
    void AddStack();

    Handle<ColliderEventor> collEventor;
    Handle<DamagableCollider> coll;  ///< the bumper

    Vector3 prevPos;
    float distance = 0;  ///< m since the last stack
    int currentStacks = 0;
    Event<> stacksIncreased;
};

}  // namespace Vrumble
