/*
 * Steps frames by hand and notes what routines and event listeners do in each of them. The
 * fixture's runner carries the routines, and Noting turns a callback into an entry in notes, so
 * both the order and the frame of each call can be compared. The tests below the fixture's need no
 * scene: they invoke events directly and check who hears which value, who drops out, and where a
 * subscriber's error ends up.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/routines/EventExtensions.h"
#include "core/routines/EventableCondition.h"
#include "core/routines/ObservableExtensions.h"
#include "core/routines/SceneComponentExtensions.h"
#include "engine/base/Error.h"
#include "engine/events/Streams.h"

using namespace Vrumble;
using testing::ElementsAre;

namespace {

class RoutinesTest : public GameTest {
protected:
    std::function<void()> Noting(const std::string& note) {
        return [this, note] { notes.push_back(note); };
    }

    Scene* scene = Scenes::Create("First");
    Transform& runner = SceneObject::Create("Runner")->GetTransform();
    std::vector<std::string> notes;
};

TEST_F(RoutinesTest, IterateOncePerFrame) {
    const auto iterate = [this](int i) { notes.push_back(std::to_string(i)); };
    runner.Run(Routines::IteratorRoutine(3, iterate, Noting("end")));
    // With nothing to iterate, the end is called within Run, before a frame has passed.
    runner.Run(Routines::IteratorRoutine(0, iterate, Noting("nothing to do")));
    EXPECT_THAT(notes, ElementsAre("nothing to do"));
    Step(2);
    EXPECT_THAT(notes, ElementsAre("nothing to do", "0", "1"));
    Step();
    // The last iteration and the end share the third frame.
    EXPECT_THAT(notes, ElementsAre("nothing to do", "0", "1", "2", "end"));
}

TEST_F(RoutinesTest, WaitAndJoin) {
    OnNextFrame(runner, Noting("next frame"));
    std::vector<Routine> routines;
    routines.push_back(Routines::DelayedRoutine(0.5f, Noting("half a second")));
    routines.push_back(Routines::DelayedRoutine(0.5f, Noting("a second")));
    // Joined routines run one after the other, so the second delay starts when the first has
    // ended: the notes come at about 0.5 and 1 second, and 0.7 lies between them.
    runner.Run(Routines::JoinRoutines(std::move(routines)));
    StepSeconds(0.7);
    EXPECT_THAT(notes, ElementsAre("next frame", "half a second"));
    StepSeconds(0.5);
    EXPECT_EQ(notes.back(), "a second");
}

TEST_F(RoutinesTest, MoveWhatIsInTheUI) {
    RectTransform& place = *RectTransform::Create("Place");
    // LerpMove has an overload for plain transforms too, so the cast has to pick the one for the
    // UI.
    for (const auto move : {static_cast<Routine (*)(Handle<RectTransform>, Vector2, float, float)>(&Routines::LerpMove),
                            &Routines::SmoothMove}) {
        place.SetAnchoredPosition({0, 0});
        const RoutineHandle moving = place.Run(move(&place, {100, 50}, 0.5f, 1));
        EXPECT_EQ(place.AnchoredPosition(), Vector2::Zero());
        StepSeconds(0.2);
        // Strictly between start and goal, which rules out a move that jumps or hasn't begun.
        EXPECT_GT(place.AnchoredPosition().x, 5);
        EXPECT_LT(place.AnchoredPosition().x, 95);
        while (moving.IsRunning()) Step();
        EXPECT_EQ(place.AnchoredPosition(), Vector2(100, 50));
    }
}

TEST_F(RoutinesTest, MoveUntilTheyAreClose) {
    // Each frame covers speed times its length of the way that is left: 5 * 0.1 is half of 10, so
    // the runner stands at 5. The next frame would give 5 * 0.3 = 1.5 and has to be capped at the
    // whole way.
    const RoutineHandle move = runner.Run(Routines::LerpMove(&runner, {10, 0, 0}, 5, 0.01f));
    Step(1, 0.1);
    EXPECT_FLOAT_EQ(runner.Position().x, 5);
    Step(1, 0.3);
    EXPECT_EQ(runner.Position().x, 10) << "a long frame doesn't overshoot";
    // The routine needs one more frame to end after it has arrived.
    Step();
    EXPECT_FALSE(move.IsRunning());

    // Close enough to end within Run and to be set exactly on the goal. The distance of 0.05 is
    // more than 0.01, but its square, 0.0025, is less.
    runner.SetPosition({9.95f, 0, 0});
    EXPECT_FALSE(runner.Run(Routines::LerpMove(&runner, {10, 0, 0}, 5, 0.01f)).IsRunning());
    EXPECT_EQ(runner.Position().x, 10);
}

TEST_F(RoutinesTest, TellDestroyedFromMissing) {
    const Handle<Transform> handle = &SceneObject::Create("Prop")->GetTransform();
    EXPECT_FALSE(IsDestroyed(handle));
    DestroyNow(&handle->Owner());
    EXPECT_TRUE(IsDestroyed(handle));
    // A handle that never pointed to anything is missing, not destroyed.
    EXPECT_FALSE(IsDestroyed(Handle<Transform>()));
}

TEST(EventListeners, RemoveThemselves) {
    EventList<int> event;
    std::vector<std::string> heard;
    const auto hearing = [&](const std::string& name) {
        return [&heard, name](int value) { heard.push_back(name + std::to_string(value)); };
    };
    const auto isEven = [](int value) { return value % 2 == 0; };
    AddSingleTimeListener(event, hearing("once ")).KeepForever();
    AddRemovableListener(event, isEven, hearing("until even ")).KeepForever();
    AddConditionedListener(event, isEven, hearing("first even ")).KeepForever();
    AddConditionedListener(event, isEven, hearing("each even "), false).KeepForever();
    // The condition holds already, so the action runs at once and doesn't wait for the event.
    bool isReady = true;
    AddConditionedListenerWithPreCheck(
        event, [&] { return isReady; }, [&] { heard.push_back("ready already"); })
        .KeepForever();
    isReady = false;
    AddConditionedListenerWithPreCheck(
        event, [&] { return isReady; }, [&] { heard.push_back("ready now"); })
        .KeepForever();

    // 1 is odd: the single listener hears it and leaves, the removable one hears it and stays, and
    // those that wait for an even value keep silent.
    event.Invoke(1);
    EXPECT_THAT(heard, ElementsAre("ready already", "once 1", "until even 1"));
    heard.clear();
    isReady = true;
    // The removable listener still hears the value that removes it. Afterwards only the listener
    // with false as its last argument is left.
    event.Invoke(2);
    EXPECT_THAT(heard, ElementsAre("until even 2", "first even 2", "each even 2", "ready now"));
    heard.clear();
    event.Invoke(4);
    EXPECT_THAT(heard, ElementsAre("each even 4"));
}

TEST(SafeDelivery, GivesTheSubscribersErrorBackToIt) {
    int failures = 0;
    int ends = 0;
    Observer<int> observer;
    observer.next = [](int value) {
        if (value < 0) throw InvalidOperationError("negative");
    };
    observer.failed = [&](std::exception_ptr) { ++failures; };
    observer.completed = [&] { ++ends; };
    OnNextCompleted_Safe(observer, 1);
    // The error from next goes to failed, and completed is skipped. That leaves one end from the
    // first call, and two failures with the next one.
    OnNextCompleted_Safe(observer, -1);
    OnNext_Safe(observer, -1);
    EXPECT_EQ(failures, 2);
    EXPECT_EQ(ends, 1);
    // An observer without callbacks has to be accepted.
    OnNextCompleted_Safe(Observer<int>(), 1);
}

TEST(EventableConditions, AskAgainAtEachValue) {
    Event<int> event;
    bool holds = false;
    std::vector<bool> results;
    const auto condition = EventableCondition::CreateFromObservable(Streams::From(event), [&] { return holds; });
    const Disposable subscription = condition.Subscribe({[&](bool result) { results.push_back(result); }, {}, {}});
    // Both events carry the same 1, so only the answer of the function makes the results differ.
    event.Raise(1);
    holds = true;
    event.Raise(1);
    EXPECT_THAT(results, ElementsAre(false, true));
    subscription.Dispose();
    // Without a source there is nothing to wait for, so the subscription comes back already
    // disposed.
    EXPECT_TRUE(EventableCondition(std::nullopt, nullptr).Subscribe({}).IsDisposed());
}

}  // namespace
