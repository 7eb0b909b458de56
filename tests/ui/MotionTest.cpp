/*
 * Checks the ways in which interface objects move over time: a mover with a queue of tasks, an
 * instruction that can be paused and run again, a tweener between two poses, a pulsing alpha and a
 * counter of passing animations. Callbacks append words to one shared string, so a comparison
 * shows both which of them ran and in which order. Time passes just through the fixture's steps,
 * so each check sits at a known moment.
 */
#include "TemplatesTest.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/framework/motion/AlphaAnimation.h"
#include "ui/framework/motion/CallbackContainer.h"
#include "ui/framework/motion/FromToTweener.h"
#include "ui/framework/motion/RectMoveInstruction.h"
#include "ui/framework/motion/RectMover.h"

namespace Vrumble {
namespace {

class MotionTest : public TemplatesTest {
protected:
    // The mover starts at x = 5 rather than at zero, which lets the tests tell an offset from the
    // start apart from an absolute place.
    RectMover& mover = Make<RectMover>(R"({ "components": [
        { "type": "RectTransform", "anchoredPosition": [5, 0] }, { "type": "RectMover", "defaultDampTime": 0.1 } ] })");
    Vector2 Place() const { return mover.GetRectTransform().AnchoredPosition(); }
    // Returns a callback that appends the word to the notes. It holds the fixture and the pointer,
    // so the text must outlive it, as string literals do.
    auto Noting(const char* what) {
        return [this, what] { notes += what; };
    }
    std::string notes;
};

TEST_F(MotionTest, ANoticeComesWaitsAndGoes) {
    mover.AddMoveTowardsTask({0, 100}, Noting("in "));
    mover.AddWaitTask(2, Noting("waited "));
    mover.AddMoveTowardsTask({0, 0}, Noting("out "));
    EXPECT_TRUE(mover.IsProcessing());
    StepSeconds(1.5);
    EXPECT_EQ(notes, "in ");
    // The target of a MoveTowards task counts from the starting place: (5, 0) plus (0, 100) gives
    // (5, 100). In the same way {0, 0} brings the mover back to its start, and Moved is false
    // again.
    EXPECT_EQ(Place(), Vector2(5, 100));
    StepSeconds(4);
    EXPECT_EQ(notes, "in waited out ");
    EXPECT_FALSE(mover.Moved());
    EXPECT_FALSE(mover.IsProcessing());
}

TEST_F(MotionTest, MovesThatEndAtOnceDoNotBlockTheOthers) {
    mover.AddMoveTowardsTask({0.5f, 0}, Noting("a "));
    mover.AddMoveTowardsTask({0, 0}, Noting("b "));
    // No step has run yet: a target half a unit away, or none at all, is finished inside the call
    // that adds it.
    EXPECT_EQ(notes, "a b ");
    // The callback of this move starts another one while the first is just being finished. The
    // wait added afterwards must line up behind that new move, hence "d" before "e".
    mover.Move({5, 0.5f}, [this] { mover.MoveTowards({50, 0}, Noting("d ")); });
    mover.AddWaitTask(0.1f, Noting("e "));
    StepSeconds(2);
    EXPECT_EQ(notes, "a b d e ");
    EXPECT_FALSE(mover.IsProcessing());
}

TEST_F(MotionTest, AMoveTakesThePlaceOfAllOthersAndAStoppedOneLeavesThemWaiting) {
    mover.Move({300, 0}, Noting("dropped "));
    mover.AddWaitTask(0.1f, Noting("dropped "));
    Step(3);
    // A new Move drops the running move and the wait queued behind it, and neither of their
    // callbacks is ever called.
    mover.Move({200, 0}, Noting("moved "));
    mover.AddWaitTask(0.1f, Noting("waited "));
    Step(3);
    mover.ResetPos();
    EXPECT_FALSE(mover.Moved());
    StepSeconds(1);
    // After ResetPos nothing goes on by itself, even over a whole second; the wait is kept but not
    // begun.
    EXPECT_EQ(notes, "");
    mover.AddMoveTowardsTask({0, 0}, Noting("last "));
    StepSeconds(1);
    // Adding a task sets the queue going again. The callback of the stopped move comes first, then
    // the wait, then the new task.
    EXPECT_EQ(notes, "moved waited last ");
}

TEST_F(MotionTest, AnInstructionPausesEndsAndRunsAgain) {
    RectMoveInstruction move(&mover, {100, 0}, 0.1f, 1);
    const auto note = [&](Event<Instruction&>& event, const char* what) {
        event.Subscribe([this, what](Instruction&) { notes += what; }).KeepForever();
    };
    note(move.Started(), "started ");
    note(move.Paused(), "paused ");
    note(move.Terminated(), "terminated ");
    note(move.Done(), "done ");

    move.Pause();
    move.Execute();
    Step(3);
    // Both pauses together leave a single "paused " in the notes, and Execute runs the move in
    // spite of the earlier one.
    move.Pause();
    const Vector2 paused = Place();
    StepSeconds(1);
    EXPECT_EQ(Place(), paused);
    // Being still is not enough: had the move already arrived, the comparison before would hold
    // without any pause.
    EXPECT_NE(Place(), Vector2(100, 0));
    move.Resume();
    StepSeconds(1);
    EXPECT_EQ(Place(), Vector2(100, 0));
    EXPECT_FALSE(move.IsExecuting());

    move.Restart({0, 0}, 0.1f, 1);
    move.Execute();
    Step(3);
    move.Terminate();
    EXPECT_FALSE(move.IsExecuting());
    // A terminated instruction can be executed again without a new target; it goes on to (0, 0)
    // and reports done.
    move.Execute();
    StepSeconds(1);
    EXPECT_EQ(Place(), Vector2(0, 0));
    EXPECT_EQ(notes, "paused done terminated done ");

    // Somebody else's routine steps it.
    move.SetTarget({30, 0}, 0.1f, 1);
    // Stepping by hand reports "started ", which the runs through Execute did not.
    EXPECT_TRUE(move.MoveNext());
    move.Terminate();
    EXPECT_FALSE(move.MoveNext());
    EXPECT_EQ(notes, "paused done terminated done started terminated ");
}

TEST_F(MotionTest, AnInstructionEndsWithItsObject) {
    {
        RectMoveInstruction move(&mover, {100, 0}, 0.1f, 1);
        move.Execute();
        Step(3);
    }
    // The instruction was destroyed at the brace above in mid-move, so its object must stay where
    // it was left.
    const Vector2 left = Place();
    Step(3);
    EXPECT_EQ(Place(), left);
}

TEST_F(MotionTest, ATweenerGlidesFromWhereItIsOrFromTheOtherPose) {
    for (const char* policy : {"AsIs", "FromStartValues"}) {
        SCOPED_TRACE(policy);
        auto& tweener = Make<FromToPointsTweener>(R"({ "components": [ { "type": "FromToPointsTweener",
            "_firstPoint": [0, 0, 0], "_secondPoint": [10, 0, 0], "_moveTime": 1, "_tweenPolicy": ")" +
                                                  std::string(policy) + "\" } ] }");
        const auto x = [&] { return tweener.GetTransform().Position().x; };
        tweener.Terminate();
        tweener.Rewind();
        tweener.InstantMoveToSecond();
        const Tween first = tweener.MoveToFirst();
        StepSeconds(0.5);
        EXPECT_NEAR(x(), 5, 0.3);
        // Called half-way, at x near 5. With AsIs the glide goes on from 5; with FromStartValues
        // it jumps to the first point, 0, before it sets out. Both arrive at 10, and the earlier
        // tween is no longer active.
        tweener.MoveToSecond();
        EXPECT_FALSE(first.IsActive());
        EXPECT_NEAR(x(), std::string_view(policy) == "AsIs" ? 5 : 0, 0.3);
        StepSeconds(1.1);
        EXPECT_FLOAT_EQ(x(), 10);
    }
}

TEST_F(MotionTest, APulseFollowsGameTime) {
    auto& group = Make<CanvasGroup>(R"({ "components": [ { "type": "RectTransform" }, { "type": "CanvasGroup" },
        { "type": "CanvasGroupAlpha" }, { "type": "AlphaAnimation", "min": 0.2 } ] })");
    EXPECT_FLOAT_EQ(group.Alpha(), 0.2f);
    // The pulse takes a second each way: 0.2 at the start, 1 after one second and 0.2 again after
    // two.
    for (const float expected : {1.f, 0.2f}) {
        StepSeconds(1);
        EXPECT_NEAR(group.Alpha(), expected, 0.03);
    }
    StepSeconds(0.5);
    Time::SetScale(0);
    Step();
    const float still = group.Alpha();
    StepSeconds(0.3);
    EXPECT_EQ(group.Alpha(), still);
    Time::SetScale(1);
    group.Owner().SetActive(false);
    group.Owner().SetActive(true);
    // Switching the object off and on starts the pulse anew from its minimum, not from where it
    // was halted.
    EXPECT_FLOAT_EQ(group.Alpha(), 0.2f);
}

TEST_F(MotionTest, AnimationsAreCountedAsTheyPass) {
    std::ofstream(resources / "Notice.animator") << R"({ "triggers": ["dropped"], "layers": [{ "states": [
        { "name": "Out", "next": [{ "to": "Falling", "when": ["dropped"] }] },
        { "name": "Falling", "clip": "@Fall", "next": [{ "to": "Lying" }] }, { "name": "Lying" } ] }] })";
    // The temporary stream closes at the end of its statement, so the file is complete before the
    // animator asks for it.
    std::ofstream(resources / "Fall.animation")
        << R"({ "tracks": [{ "change": "position", "keys": [[0, [0, 0, 0]], [1, [0, -5, 0]]] }] })";
    auto& container = Make<CallbackContainer>(R"({ "components": [ { "type": "Animator", "controller": "@Notice" },
        { "type": "CallbackContainer", "onInvokeEvent": [{ "target": "#", "call": "SetActive", "argument": false }] } ] })");
    Step(2);
    container.SkipAnims(2, Noting("lies "));
    container.StartAnimAndWaitForEnd();
    StepSeconds(0.5);
    // The Fall clip lasts one second: half-way the callback is still due, and at 1.2 seconds it
    // has run.
    EXPECT_EQ(notes, "");
    StepSeconds(0.7);
    EXPECT_EQ(notes, "lies ");
    container.InvokeCallback();
    EXPECT_FALSE(container.Owner().IsActive());
}

}  // namespace
}  // namespace Vrumble
