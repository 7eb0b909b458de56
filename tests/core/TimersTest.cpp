/*
 * Checks timers, actions spread over frames, queues of actions that end later, and a few time
 * helpers. The timer tests put a Timer into a scene and move game time on with Step and
 * StepSeconds, so the counts follow from the time stepped. The queue tests need no scene: an
 * action stays open because its callback is kept, and Finish calls that callback to let the queue
 * go on.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/timers/HeavyActionsManager.h"
#include "core/timers/QueueableActionsManager.h"
#include "core/timers/TimeHolder.h"
#include "core/timers/TimeUtils.h"
#include "core/timers/Timer.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/time/Time.h"

using namespace Vrumble;
using Common::Queueable::QueueableAction;
using Common::Queueable::QueueableActionsManager;
using Common::Timers::Timer;
using testing::ElementsAre;

namespace {

class TimersTest : public GameTest {
protected:
    // Members are initialised before this body runs, so the scene `First` exists when the object
    // is created.
    TimersTest() { SceneObject::Create("Timer")->Add<Timer>(); }

    // The action holds a reference, so the counter must outlive the timer that calls it.
    Timer::Action Counting(int& counter) {
        return [&counter] { ++counter; };
    }

    Scene* scene = Scenes::Create("First");
    int calls = 0;
    int others = 0;
};

TEST_F(TimersTest, CallOnceOnGameTime) {
    int errors = 0;
    const Disposable hearing = Console::Written().Subscribe([&](const Console::Message&) { ++errors; });
    const Timer::Badge badge = Timer::Set(0.5f, Counting(calls));
    // A null action is accepted while a Timer exists. Neither this nor the next line may write to
    // the console, which `errors` checks.
    Timer::Set(0.5f, nullptr);
    Timer::RunInUpdate(nullptr);
    // With the scale at 0 the two seconds stepped add no game time, so the timer still has its
    // full 0.5 s to go.
    Time::SetScale(0);
    StepSeconds(2);
    EXPECT_EQ(calls, 0);
    EXPECT_TRUE(badge->Running());
    Time::SetScale(1);
    StepSeconds(0.45);
    EXPECT_EQ(calls, 0);
    StepSeconds(1);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(badge->Running());
    EXPECT_EQ(errors, 0);
    hearing.Dispose();
}

TEST_F(TimersTest, RepeatUntilStopped) {
    const Timer::Badge badge = Timer::Repeat(Counting(calls), 1);
    EXPECT_EQ(calls, 1) << "the first call comes at once";
    // The third argument limits the whole run: calls come at 0, 1 and 2 s, and the end at 2.5 s
    // leaves it at three.
    Timer::Repeat(Counting(others), 1, 2.5f);
    StepSeconds(2.2);
    EXPECT_EQ(calls, 3);
    Timer::Stop(badge);
    // Stopping a badge twice does nothing more.
    Timer::Stop(badge);
    StepSeconds(2);
    EXPECT_EQ(calls, 3);
    EXPECT_EQ(others, 3);
}

TEST_F(TimersTest, AnActionMayStopEverythingAndFailuresStayAlone) {
    // The first call comes at once, before the other timers are set, and stops this timer itself.
    // If it lived on, its call at 0.1 s would stop the counting ones below.
    Timer::Repeat([] { Timer::StopAll(); }, 0.1f);
    Timer::Repeat(
        [this] {
            ++calls;
            throw InvalidOperationError("broken");
        },
        0.1f);
    Timer::RunInUpdate([] { throw InvalidOperationError("broken, too"); });
    Timer::RunInUpdate(Counting(others));
    StepSeconds(0.35);
    // Calls come at 0, 0.1, 0.2 and 0.3 s, although each one throws. The 0.35 s stepped are 21
    // frames at 60 per second, and the failing update action doesn't hold up its neighbour in any
    // of them.
    EXPECT_EQ(calls, 4);
    EXPECT_EQ(others, 21);
}

TEST_F(TimersTest, RunInEveryFrameOrStep) {
    int ends = 0;
    int steps = 0;
    Timer::RunInUpdate(Counting(calls), 0.5f, Counting(ends));
    const Timer::Badge badge = Timer::RunInFixedUpdate(Counting(steps));
    // Ten frames of 0.1 s make one second. The update action gets the frames of its first half
    // second, while fixed steps go on at 60 per second however long a frame is.
    Step(10, 0.1);
    EXPECT_NEAR(calls, 5, 1);
    EXPECT_EQ(ends, 1);
    EXPECT_NEAR(steps, 60, 1);
    Timer::StopFixedUpdate(badge);
    Timer::StopUpdate(badge);
    const int before = steps;
    Step(3);
    EXPECT_EQ(steps, before);
}

TEST_F(TimersTest, SurviveTheirSceneButEndWithTheirObject) {
    Timer::RunInUpdate(Counting(calls));
    const Timer::Badge badge = Timer::Set(10, Counting(others));
    Scenes::UnloadAsync(*scene);
    Step(2);
    Scenes::SetActive(*Scenes::Create("Second"));
    // The scene that holds it opens anew.
    SceneObject::Create("Timer")->Add<Timer>();
    Step();
    // Two frames after the unloading and one in the new scene make three. A second Timer object
    // must not make the actions run twice per frame.
    EXPECT_EQ(calls, 3);
    EXPECT_TRUE(badge->Running());

    // Destroying the owner, unlike unloading the scene, ends all timers. Stopping is still allowed
    // afterwards, but setting a new one throws.
    DestroyNow(&Timer::Instance()->Owner());
    EXPECT_FALSE(badge->Running());
    EXPECT_FALSE(Timer::Exists());
    Step();
    EXPECT_EQ(calls, 3);
    Timer::Stop(badge);
    Timer::StopAll();
    EXPECT_THROW(Timer::Set(1, nullptr), NullReferenceError);
}

TEST_F(TimersTest, HeavyActionsTakeAFrameEach) {
    std::vector<int> done;
    HeavyActionsManager::Instance().Enqueue({[&] { done.push_back(1); },
                                             [&] {
                                                 done.push_back(2);
                                                 throw InvalidOperationError("broken");
                                             },
                                             [&] { done.push_back(3); }});
    Step();
    EXPECT_THAT(done, ElementsAre(1));
    Scenes::UnloadAsync(*scene);
    Step();
    EXPECT_THAT(done, ElementsAre(1, 2));
    // One frame more than there are actions left, to show that an empty queue does no harm.
    Step(2);
    EXPECT_THAT(done, ElementsAre(1, 2, 3));
}

class QueueTest : public testing::Test {
protected:
    /// An action that is over when `Finish` is called with its name.
    QueueableActionsManager::Action Waiting(const std::string& name) {
        return std::make_shared<QueueableAction>([this, name](QueueableAction::CallbackHandler done) {
            started.push_back(name);
            // Handlers are kept by name, so a test needs a different name for each action it wants
            // to finish.
            handlers[name] = std::move(done);
        });
    }
    // An action that hasn't started has no handler, and `at` throws for it.
    void Finish(const std::string& name) { handlers.at(name)(); }

    std::vector<std::string> started;
    std::map<std::string, QueueableAction::CallbackHandler> handlers;
    QueueableActionsManager manager;
};

TEST_F(QueueTest, RunsOneAfterAnotherInEachLane) {
    manager.Add(Waiting("a"));
    // This action ends inside its own start, so the queue must cope with a callback that comes
    // before the start has returned.
    manager.Add(std::make_shared<QueueableAction>([this](auto done) {
        started.push_back("at once");
        done();
    }));
    manager.Add(Waiting("b"));
    manager.Add(Waiting("lane"), 7);
    manager.Add(Waiting("lane 2"), 7);
    // Lane 7 doesn't wait for `a`, which holds up the default lane.
    EXPECT_THAT(started, ElementsAre("a", "lane"));
    Finish("a");
    EXPECT_THAT(started, ElementsAre("a", "lane", "at once", "b"));
    Finish("lane");
    EXPECT_EQ(started.back(), "lane 2");
    Finish("lane 2");
    // The lane has run empty by now, so a new action starts at once.
    manager.Add(Waiting("lane 3"), 7);
    EXPECT_EQ(started.back(), "lane 3");
}

TEST_F(QueueTest, ForgetsWhatRanBeforeAReset) {
    manager.Add(Waiting("old"));
    manager.Add(Waiting("never"));
    // Reset drops the waiting action and frees the lane, though it can't end the one that is
    // running.
    manager.Reset();
    manager.Add(Waiting("new"));
    manager.Add(Waiting("next"));
    Finish("old");
    EXPECT_THAT(started, ElementsAre("old", "new")) << "the old one's end starts nothing beside the new one";
    Finish("new");
    EXPECT_EQ(started.back(), "next");
}

TEST_F(QueueTest, MayGoBeforeItsActionEnds) {
    auto window = std::make_unique<QueueableActionsManager>();
    window->Add(Waiting("a"));
    window->Add(Waiting("b"));
    window.reset();
    // The callback outlives the manager, so it must not reach into it. The waiting `b` never
    // starts.
    Finish("a");
    EXPECT_THAT(started, ElementsAre("a"));
}

TEST(TimeHelpers, MeasureAndFindDates) {
    Utils::TimeHolder holder;
    // Without iterations the average is left out, as it would divide by zero.
    EXPECT_EQ(holder.ToString("load"), "total load time of 0 iterations is 0.0000 ms");
    holder.IncreaseTime(1500);
    holder.IncreaseTime(1);
    EXPECT_EQ(holder.ToString("load"), "total load time of 2 iterations is 1,501.0000 ms; avg 750.5000");

    const DateTime monday(2026, 6, 1, 15, 30);
    EXPECT_EQ(Utils::TimeUtils::GetNextDayOfWeek(monday, DayOfWeek::Tuesday), DateTime(2026, 6, 2));
    EXPECT_EQ(Utils::TimeUtils::GetNextDayOfWeek(monday, DayOfWeek::Sunday), DateTime(2026, 6, 7));
    // The day found is always a later one: on a Monday, asking for Monday gives the next week's.
    // The time of day is dropped.
    EXPECT_EQ(Utils::TimeUtils::GetNextDayOfWeek(monday, DayOfWeek::Monday), DateTime(2026, 6, 8));
}

}  // namespace
