/*
 * Runs coroutines frame by frame and compares the notes they leave, each of which begins with its
 * frame's number. The static routines of the fixture are small scripts that wait, nest, throw or
 * stop themselves; the tests start them and step the frames. A note "never" stands behind a point
 * that must not be passed, and "freed" marks when a routine's locals are destroyed. Frames last
 * 0.1 s, which turns the waits in seconds into frame numbers.
 */
#include "engine/time/Routine.h"

#include <gmock/gmock.h>

#include <stdexcept>

#include "NotesTest.h"
#include "engine/events/Streams.h"

using namespace Engine;
using testing::HasSubstr;

namespace {

class RoutineTest : public NotesTest {
public:
    // Routines get the test as a pointer: it outlives them.
    static Routine Waits(RoutineTest* test) {
        test->Note("start");
        co_await Engine::NextFrame();
        test->Note("frame");
        // Begun in frame 1, at 0.1 s, this ends at 0.35 s and so in frame 4, the first one past
        // it.
        co_await Seconds(0.25);
        test->Note("game");
        co_await RealSeconds(0.1);
        test->Note("real");
        // Goes on in the same frame, after its other work: "real" and "end" are both noted in
        // frame 5.
        co_await EndOfFrame();
        test->Note("end");
        // Even no time at all waits for the next frame, unlike the condition below, which holds
        // already and costs none.
        co_await Seconds(0);
        test->Note("no time");
        co_await Until([] { return true; });
        test->Note("held already");
        const auto isNinth = [test] { return Time::FrameNumber() - test->first == 9; };
        co_await Until(isNinth);
        test->Note("condition");
    }

    static Routine Frames(RoutineTest* test, std::string name, int count) {
        for (int i = 0; i < count; ++i) {
            co_await Engine::NextFrame();
            test->Note(name);
        }
    }

    static Routine Nest(RoutineTest* test) {
        // With a count of 0 the inner routine ends without waiting, so "empty" is noted in frame
        // 0.
        co_await Finish(Frames(test, "a", 0));
        test->Note("empty");
        co_await Finish(Frames(test, "b", 2));
        co_await Finish(Frames(test, "c", 1));
        test->Note("done");
    }

    static Routine Throw(RoutineTest* test, int frames, std::string text) {
        // The empty name leaves bare frame numbers in the notes. With 0 frames the throw comes in
        // the routine's first step.
        co_await Finish(Frames(test, "", frames));
        throw std::runtime_error(text);
    }

    static Routine Catch(RoutineTest* test, int frames) {
        try {
            // What the inner routine throws comes out of this co_await, even if it is thrown
            // frames later.
            co_await Finish(Throw(test, frames, "nested"));
        } catch (const std::runtime_error& error) {
            test->Note(error.what());
        }
        const auto fails = []() -> bool { throw std::runtime_error("condition's fault"); };
        // An exception from the condition isn't thrown back into the routine but ends it and is
        // reported as an error.
        co_await Until(fails);
        test->Note("never");
    }

    // A local of this type lives in the coroutine's frame, so its destructor tells when that frame
    // is freed.
    struct Witness {
        explicit Witness(RoutineTest* test) : test(test) {}
        ~Witness() { test->Note("freed"); }
        RoutineTest* test;
    };

    static Routine StopItself(RoutineTest* test, RoutineHandle* self, bool inside) {
        const Witness witness(test);
        // The caller's handle is assigned when RunRoutine returns, so it can be used from the next
        // frame on.
        co_await Engine::NextFrame();
        // Here the inner routine stops the outer one, which is waiting for it, and both have to be
        // freed.
        if (inside) co_await Finish(StopItself(test, self, false));
        // Stopping doesn't cut the step short: the code runs on to the next co_await and ends
        // there, even though that condition holds.
        self->Stop();
        test->Note(self->IsRunning() ? "runs" : "stopped");
        co_await Until([] { return true; });
        test->Note("never");
    }

    static Routine Deactivate(RoutineTest* test, Handle<SceneObject> object) {
        const Witness witness(test);
        co_await Engine::NextFrame();
        object->SetActive(false);
        test->Note("inactive");
        co_await Engine::NextFrame();
        test->Note("never");
    }

    const std::int64_t first = Time::FrameNumber();
};

TEST_F(RoutineTest, EachWaitEndsInItsFrame) {
    const RoutineHandle routine = RunRoutine(Waits(this));
    EXPECT_EQ(TakeNotes(), "0start");
    Step(8);
    EXPECT_EQ(TakeNotes(), "1frame 4game 5real 5end 6no time 6held already");
    EXPECT_TRUE(routine.IsRunning());
    Step();
    EXPECT_EQ(TakeNotes(), "9condition");
    EXPECT_FALSE(routine.IsRunning());
}

TEST_F(RoutineTest, NestedRoutinesCostNoFrameOfTheirOwn) {
    RunRoutine(Nest(this));
    Step(4);
    // b ends in frame 2 and c begins in the same frame, so c's one wait ends in frame 3, and
    // "done" follows there at once.
    EXPECT_EQ(TakeNotes(), "0empty 1b 2b 3c 3done");
}

TEST_F(RoutineTest, OneThatBeginsInAFramesOwnTurnGoesOnInTheNext) {
    // This routine begins during frame 1, and its wait must not end in that same frame.
    Streams::EveryFrame().First().Subscribe([&](Unit) { RunRoutine(Frames(this, "inside", 1)); }).KeepForever();
    // The first step is put off to frame 1, so the wait inside it ends in frame 2.
    RunRoutine(Frames(this, "later", 1), FirstStep::NextFrame, Noting("ended"));
    Step(3);
    EXPECT_EQ(TakeNotes(), "2later 2ended 2inside");
}

TEST_F(RoutineTest, AnExceptionEndsItsRoutineOnly) {
    // The throw happens inside RunRoutine, which still returns normally. "ended" isn't noted, as
    // the routine failed.
    RunRoutine(Throw(this, 0, "at once"), FirstStep::AtOnce, Noting("ended"));
    EXPECT_THAT(TakeErrors(), HasSubstr("at once"));
    RunRoutine(Throw(this, 1, "later"));
    for (const int frames : {0, 1}) RunRoutine(Catch(this, frames));
    RunRoutine(Frames(this, "other", 1));
    EXPECT_EQ(TakeNotes(), "0nested");
    EXPECT_THAT(TakeErrors(), HasSubstr("condition's fault"));
    Step(2);
    // The two bare numbers come from the unnamed Frames inside the two routines that throw in
    // frame 1.
    EXPECT_EQ(TakeNotes(), "1 1 1nested 1other");
    EXPECT_THAT(TakeErrors(), testing::AllOf(HasSubstr("later"), HasSubstr("condition's fault")));
}

TEST_F(RoutineTest, OneThatStopsItselfIsFreedAfterItsStep) {
    for (const bool inside : {false, true}) {
        Restart();
        RoutineHandle self;
        self = RunRoutine(StopItself(this, &self, inside), FirstStep::AtOnce, Noting("ended"));
        Step(3);
        // "ended" is missing because a stopped routine doesn't count as finished. With the nested
        // one, two witnesses are freed.
        EXPECT_EQ(TakeNotes(), inside ? "2stopped 2freed 2freed" : "1stopped 1freed");
    }
}

TEST_F(RoutineTest, StoppingOthersInsideAStepIsSafe) {
    RoutineHandle others[3];
    const auto stopAll = [&] {
        for (RoutineHandle& other : others) other.Stop();
        return true;
    };
    others[0] = RunRoutine(Frames(this, "before", 5));
    // The lambda is a temporary that is gone by the next frame. Captures would go with it, while a
    // parameter is kept in the coroutine's frame.
    RunRoutine([](auto stop) -> Routine {
        co_await Engine::NextFrame();
        stop();
    }(stopAll));
    others[1] = RunRoutine(Frames(this, "after", 5));
    // A condition that stops its own routine.
    others[2] = RunRoutine([](auto stop) -> Routine {
        const auto second = [stop, calls = 0]() mutable { return ++calls == 2 && stop(); };
        co_await Until(second);
    }(stopAll));
    Step(3);
    // The stopping routine runs between the two, so "after" is stopped in the very frame in which
    // it was due.
    EXPECT_EQ(TakeNotes(), "1before");
}

class Runner : public Component {
    REFLECT_CLASS(Runner, BASES(Component))
};

TEST_F(RoutineTest, AComponentsRoutinesEndWithItOrWithItsObjectsActivity) {
    Scenes::Create("Test");
    SceneObject* parent = SceneObject::Create("Parent");
    SceneObject* object = SceneObject::Create("Child", &parent->GetTransform());
    const auto run = [&](std::string name) {
        // Each routine gets a component of its own, so that what happens to one leaves the others
        // alone.
        auto* runner = object->Add<Runner>();
        runner->Run(Frames(this, std::move(name), 9));
        return runner;
    };
    // Disabling a component doesn't end its routines.
    run("disabled")->SetEnabled(false);
    // Destroy takes effect later in the frame, so this routine still gets its turn in frame 1.
    Destroy(run("destroyed"));
    run("stopped")->StopRoutines();
    Step();
    EXPECT_EQ(TakeNotes(), "1disabled 1destroyed");
    Step();
    EXPECT_EQ(TakeNotes(), "2disabled");

    // One that deactivates the object it runs on.
    object->Add<Runner>()->Run(Deactivate(this, parent));
    Step(2);
    // Routines ended by the deactivation don't come back: nothing is noted after frame 3.
    parent->SetActive(true);
    Step();
    EXPECT_EQ(TakeNotes(), "3disabled 3inactive 3freed");
}

TEST_F(RoutineTest, AStreamRunsItsRoutineForEachSubscriber) {
    const Stream<Unit> stream = Streams::FromRoutine([this] { return Frames(this, "step", 2); });
    const Disposable kept = stream.Subscribe([&](Unit) { Note("sent"); });
    Step(2);
    // The stream sends once, when its routine has finished, and then completes, which disposes of
    // the subscription.
    EXPECT_EQ(TakeNotes(), "1step 2step 2sent");
    EXPECT_TRUE(kept.IsDisposed());

    const Disposable left = stream.Subscribe([&](Unit) { Note("sent"); });
    Step();
    // Unsubscribing stops the routine, so its second step is missing.
    left.Dispose();
    Step(2);
    EXPECT_EQ(TakeNotes(), "3step");

    // The second handler takes errors. As it gets the exception, nothing is reported to the
    // console.
    Streams::FromRoutine([this] { return Throw(this, 0, "x"); })
        .Subscribe({{}, [&](auto) { Note("failed"); }, {}})
        .KeepForever();
    EXPECT_EQ(TakeNotes(), "5failed");
    EXPECT_EQ(TakeErrors(), "");
}

}  // namespace
