/*
 * Checks which children a selector and a sequence tick, what they return, and where the next tick
 * goes on. Leaves write their letter into a shared string when ticked, so that string shows the
 * path taken. It is emptied after each comparison, or letters of an earlier tick would show up in
 * the next one.
 */
#include "engine/events/BehaviourTree.h"

#include <gtest/gtest.h>

#include <string>

using namespace Engine;

namespace {

constexpr auto Success = BehaviourStatus::Success;
constexpr auto Failure = BehaviourStatus::Failure;
constexpr auto Continue = BehaviourStatus::Continue;

struct BehaviourTreeTest : testing::Test {
    std::string ticked;
    bool condition = true;

    BehaviourTree Leaf(char name, BehaviourStatus status) {
        return BehaviourTree::Action([this, name, status] {
            ticked += name;
            return status;
        });
    }
};

TEST_F(BehaviourTreeTest, CompositesStopAtTheChildThatDecides) {
    // For Failure, Success, Continue the selector passes a and stops at b with Success, while the
    // sequence already fails at a.
    const struct {
        BehaviourStatus children[3];
        const char* selectorTicks;
        BehaviourStatus selector;
        const char* sequenceTicks;
        BehaviourStatus sequence;
    } cases[] = {
        {{Success, Failure, Success}, "a", Success, "ab", Failure},
        {{Failure, Success, Continue}, "ab", Success, "a", Failure},
        {{Failure, Failure, Failure}, "abc", Failure, "a", Failure},
        {{Success, Success, Success}, "a", Success, "abc", Success},
        {{Continue, Success, Success}, "a", Continue, "a", Continue},
    };
    for (const auto& each : cases) {
        // Builds new leaves for each composite, so that both start without a remembered position.
        const auto leaves = [&] {
            return std::vector{Leaf('a', each.children[0]), Leaf('b', each.children[1]), Leaf('c', each.children[2])};
        };
        EXPECT_EQ(BehaviourTree::Selector(leaves()).Tick(), each.selector);
        EXPECT_EQ(std::exchange(ticked, ""), each.selectorTicks);
        EXPECT_EQ(BehaviourTree::Sequence(leaves()).Tick(), each.sequence);
        EXPECT_EQ(std::exchange(ticked, ""), each.sequenceTicks);
    }
    // Without children nothing succeeds for a selector and nothing fails for a sequence.
    EXPECT_EQ(BehaviourTree::Selector({}).Tick(), Failure);
    EXPECT_EQ(BehaviourTree::Sequence({}).Tick(), Success);
}

TEST_F(BehaviourTreeTest, GoesOnWhereItContinuesAndBeginsAnewAfterAResult) {
    BehaviourStatus chase = Continue;
    BehaviourTree tree = BehaviourTree::Selector({
        BehaviourTree::Sequence({BehaviourTree::Condition([&] {
                                     ticked += '?';
                                     return condition;
                                 }),
                                 BehaviourTree::Action([&] {
                                     ticked += 'c';
                                     return chase;
                                 })}),
        Leaf('p', Continue),
    });
    EXPECT_EQ(tree.Tick(), Continue);
    EXPECT_EQ(tree.Tick(), Continue);
    // The second tick goes straight to the action that continued and doesn't ask the condition
    // again.
    EXPECT_EQ(std::exchange(ticked, ""), "?cc");

    chase = Success;
    EXPECT_EQ(tree.Tick(), Success);
    condition = false;
    EXPECT_EQ(tree.Tick(), Continue);
    // The chase ends with c alone. Its result makes the next tick begin at the condition, which
    // now fails, so the selector moves on to p.
    EXPECT_EQ(std::exchange(ticked, ""), "c?p");

    condition = true;
    // p continued last time and is resumed although the condition holds again; Reset makes the
    // tree ask it anew.
    EXPECT_EQ(tree.Tick(), Continue);
    tree.Reset();
    EXPECT_EQ(tree.Tick(), Success);
    EXPECT_EQ(ticked, "p?c");
}

}  // namespace
