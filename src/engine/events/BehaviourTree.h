#pragma once

#include <functional>
#include <vector>

namespace Engine {

enum class BehaviourStatus { Success = 0, Failure = 1, Continue = 2 };

/// Decides what to do, a bit at every tick. Whoever owns the tree ticks it:
///
///     BehaviourTree tree = BehaviourTree::Selector({
///         BehaviourTree::Sequence({BehaviourTree::Condition(seesPlayer), BehaviourTree::Action(chase)}),
///         BehaviourTree::Action(patrol),
///     });
///
/// While a child continues, the next tick goes on with it and leaves out the children before it. After a result,
/// or `Reset`, the tree begins anew.
class BehaviourTree {
public:
    /// The first child that doesn't fail decides. It fails when all of them fail.
    static BehaviourTree Selector(std::vector<BehaviourTree> children);
    /// The first child that doesn't succeed decides. It succeeds when all of them succeed.
    static BehaviourTree Sequence(std::vector<BehaviourTree> children);
    /// Succeeds or fails.
    static BehaviourTree Condition(std::function<bool()> test);
    static BehaviourTree Action(std::function<BehaviourStatus()> action);

    BehaviourStatus Tick();
    void Reset();

private:
    explicit BehaviourTree(std::function<BehaviourStatus()> leaf) : leaf(std::move(leaf)) {}
    BehaviourTree(std::vector<BehaviourTree> children, BehaviourStatus passedOver)
        : children(std::move(children)), passedOver(passedOver) {}

    std::function<BehaviourStatus()> leaf;  ///< empty in a selector or sequence
    std::vector<BehaviourTree> children;
    BehaviourStatus passedOver = BehaviourStatus::Success;  ///< the child's result that leads on to the next child
    std::size_t current = 0;
};

}  // namespace Engine
