/*
 * Runs a tree of decisions in which selector and sequence share one loop and differ only in the
 * child result that moves them on. Each inner node remembers the child it stopped at.
 */
#include "engine/events/BehaviourTree.h"

#include <utility>

namespace Engine {

BehaviourTree BehaviourTree::Selector(std::vector<BehaviourTree> children) {
    return BehaviourTree(std::move(children), BehaviourStatus::Failure);
}

BehaviourTree BehaviourTree::Sequence(std::vector<BehaviourTree> children) {
    return BehaviourTree(std::move(children), BehaviourStatus::Success);
}

BehaviourTree BehaviourTree::Condition(std::function<bool()> test) {
    return BehaviourTree(
        [test = std::move(test)] { return test() ? BehaviourStatus::Success : BehaviourStatus::Failure; });
}

BehaviourTree BehaviourTree::Action(std::function<BehaviourStatus()> action) {
    return BehaviourTree(std::move(action));
}

BehaviourStatus BehaviourTree::Tick() {
    if (leaf) return leaf();
    for (; current < children.size(); ++current) {
        const BehaviourStatus status = children[current].Tick();
        if (status == passedOver) continue;
        if (status != BehaviourStatus::Continue) current = 0;
        return status;
    }
    // Every child was passed over. Without children, a selector fails and a sequence succeeds.
    current = 0;
    return passedOver;
}

void BehaviourTree::Reset() {
    current = 0;
    // Nested nodes keep places of their own, so resetting this one alone would let them resume
    // midway.
    for (BehaviourTree& child : children) child.Reset();
}

}  // namespace Engine
