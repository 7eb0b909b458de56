/*
 * Checks when streams send, how operators pass on values, ends and failures, and what is released
 * on disposal. Observers write notes that begin with the number of the frame, so "3:0 3." is the
 * value 0 and then the end, both in frame 3. Step moves the frames on and Restart begins a new
 * count for the next case. Frame 0 in a note means that it came before the first step, often
 * inside Subscribe itself.
 */
#include "engine/events/Streams.h"

#include <gmock/gmock.h>

#include <stdexcept>

#include "NotesTest.h"

using namespace Engine;
using testing::HasSubstr;

namespace {

/// Notes values as ":value", the end as "." and a failure as "x".
class StreamsTest : public NotesTest {
protected:
    template <class T>
    Observer<T> Notes() {
        return {[this](const T& value) { Note(":" + testing::PrintToString(value)); },
                [this](const std::exception_ptr&) { Note("x"); }, Noting(".")};
    }
    // A Unit has no value worth printing, so its arrival is noted as "!".
    Observer<Unit> Notices() {
        return {[this](Unit) { Note("!"); }, [this](const std::exception_ptr&) { Note("x"); }, Noting(".")};
    }

    // Throws while the subscription is being made, before anything has been sent.
    static Stream<Unit> Failing() {
        return Stream<Unit>([](const Observer<Unit>&) -> Disposable { throw std::runtime_error("can't start"); });
    }
    static void Throw() { throw std::runtime_error("taker's fault"); }
};

TEST_F(StreamsTest, SourcesSendInTheirFrames) {
    using namespace Streams;
    // Both helpers bring the sources to one type for the table: count keeps the numbers, plain
    // turns each notice into 0.
    const auto count = [](const Stream<std::int64_t>& stream) { return stream.Map([](std::int64_t n) { return n; }); };
    const auto plain = [](const Stream<Unit>& stream) { return stream.Map([](Unit) -> std::int64_t { return 0; }); };
    // The expected frames fit steps of 0.1 s, so 0.25 s is over in frame 3. Subscribed in frame 1
    // by another stream's notice, most sources come a frame later, but the late phase and timers
    // of 0 s are still ahead in that frame.
    const struct {
        const char* name;
        Stream<std::int64_t> stream;
        const char* betweenFrames;  ///< what comes when it is subscribed before frame 1
        const char* insidePhase;    ///< ... by another stream's notice in frame 1
    } cases[] = {
        {"every frame", plain(EveryFrame()).Take(2), "1:0 2:0 2.", "2:0 3:0 3."},
        {"every late frame", plain(EveryLateFrame()).Take(2), "1:0 2:0 2.", "1:0 2:0 2."},
        {"next frame", plain(Streams::NextFrame()), "1:0 1.", "2:0 2."},
        {"after 3 frames", plain(AfterFrames(3)), "3:0 3.", "4:0 4."},
        {"every 2nd frame", count(EveryNthFrame(2)), "2:0 4:1 6:2", "3:0 5:1"},
        {"timer", plain(Timer(0.3)), "3:0 3.", "4:0 4."},
        {"real timer", plain(Timer(0.3, Clocked::RealTime)), "3:0 3.", "4:0 4."},
        {"timer of 0 s", plain(Timer(0)), "1:0 1.", "1:0 1."},
        // The second period begins in frame 3 and not when the first should have ended.
        {"interval", count(Interval(0.25)), "3:0 6:1", "4:0"},
        {"interval of 0 s", count(Interval(0)).Take(3), "1:0 2:1 3:2 3.", "1:0 2:1 3:2 3."},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        Restart();
        const Disposable outside = each.stream.Subscribe(Notes<std::int64_t>());
        // Even sources without delay must wait for a frame instead of sending inside Subscribe.
        EXPECT_EQ(TakeNotes(), "");
        Step(6);
        // Sources without an end, such as the interval, would go on writing into the next case.
        outside.Dispose();
        EXPECT_EQ(TakeNotes(), each.betweenFrames);

        Restart();
        Disposable inside;
        EveryFrame()
            .First()
            .Subscribe([&](Unit) { inside = each.stream.Subscribe(Notes<std::int64_t>()); })
            .KeepForever();
        Step(6);
        inside.Dispose();
        EXPECT_EQ(TakeNotes(), each.insidePhase);
    }
    // Notes that come now would belong to a subscription that outlived its disposal.
    Step(10);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(StreamsTest, GameTimersStandStillWithGameTime) {
    Streams::Timer(0.2).Subscribe([&](Unit) { Note("game"); }).KeepForever();
    Streams::Timer(0.2, Streams::Clocked::RealTime).Subscribe([&](Unit) { Note("real"); }).KeepForever();
    // Game time stands still for frames 1 to 5. The real timer ends in frame 2, while the game
    // timer starts counting in frame 6 and needs two frames.
    Time::SetScale(0);
    Step(5);
    Time::SetScale(1);
    Step(5);
    EXPECT_EQ(TakeNotes(), "2real 7game");
}

TEST_F(StreamsTest, ADateFollowsTheDevicesClock) {
    const DateTime soon = DateTime::Now() + TimeSpan::FromSeconds(3600);
    Streams::At(soon).Subscribe(Notices()).KeepForever();
    Streams::At(DateTime::Now()).Subscribe([&](Unit) { Note("past"); }).KeepForever();
    Step(3);
    // Moving the clock an hour ahead makes the date due, and the next frame, 4, notices it. A date
    // already reached is answered inside Subscribe.
    clock.SetOffsetTicks(TimeSpan::FromHours(1).ticks);
    Step(3);
    EXPECT_EQ(TakeNotes(), "0past 4! 4.");
}

TEST_F(StreamsTest, ChangesSendsTheFirstValueAndEachNewOne) {
    int value = 5;
    const Disposable subscription = Streams::Changes<int>([&] { return value; }).Subscribe(Notes<int>());
    Step(2);
    // Set between frames 2 and 3, so frame 3 is the first to see it. The 8 comes after the
    // disposal and goes unnoticed.
    value = 7;
    Step(2);
    subscription.Dispose();
    value = 8;
    Step();
    EXPECT_EQ(TakeNotes(), "0:5 3:7");
}

TEST_F(StreamsTest, Operators) {
    Event<int> event;
    const Stream<int> numbers = Streams::From(event);
    const auto small = [](int n) { return n < 3; };
    // Gives ten times the number, except that 3 throws, which lets a case fail midway.
    const auto failsAt3 = [](int n) { return n == 3 ? throw std::runtime_error("3") : n * 10; };
    // Each number is raised before its step, so n comes in frame n - 1. A failure ends the stream
    // without a "." and isn't delayed: 10 arrives in frame 2, the failure overtakes 20 in the same
    // frame and drops it. In "then" the second stream begins after 2 has ended the first, so it
    // sees 3 and sends -3.
    const struct {
        const char* name;
        Stream<int> stream;
        const char* expected;  ///< when 1, 2, 3, 4 come in one frame each
    } cases[] = {
        {"where", numbers.Where([](int n) { return n % 2 == 0; }), "1:2 3:4"},
        {"map", numbers.Map([](int n) { return n * 2; }), "0:2 1:4 2:6 3:8"},
        {"failing map", numbers.Map(failsAt3), "0:10 1:20 2x"},
        {"failing test", numbers.Where([&](int n) { return failsAt3(n) > 10; }), "1:2 2x"},
        {"first", numbers.First(), "0:1 0."},
        {"none", numbers.Take(0), "0."},
        {"take while", numbers.TakeWhile(small), "0:1 1:2 2."},
        {"then", numbers.Take(2).Then(numbers.Map([](int n) { return -n; }).First()), "0:1 1:2 2:-3 2."},
        {"empty, then", Stream<int>().Then(numbers.First()), "0:1 0."},
        {"delay", numbers.Take(2).Delay(0.2), "2:1 3:2 3."},
        {"delayed failure", numbers.Map(failsAt3).Delay(0.2), "2:10 2x"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        Restart();
        const Disposable subscription = each.stream.Subscribe(Notes<int>());
        for (int n = 1; n <= 4; ++n) {
            event.Raise(n);
            Step();
        }
        subscription.Dispose();
        EXPECT_EQ(TakeNotes(), each.expected);
        // Whether a stream ended, failed or was disposed, nothing of it may stay subscribed to the
        // event.
        EXPECT_EQ(event.Count(), 0u);
    }
}

TEST_F(StreamsTest, DisposingInACallbackDropsTheRest) {
    Event<int> event;
    DisposableSet owner;
    // The operator's part of the subscription sends on after the subscriber has left.
    const Stream<int> twice([&](const Observer<int>& observer) {
        return event.Subscribe([observer](int n) {
            observer.next(n);
            observer.next(n);
            observer.completed();
        });
    });
    const auto seen = std::make_shared<int>(0);
    owner.Add(twice.Take(5).Subscribe({[&owner, seen](int n) {
                                           // Ends the subscription from within its own callback.
                                           // The callback and its captures must last until it
                                           // returns, because seen is still used in the next
                                           // statement.
                                           owner.Clear();
                                           *seen += n;
                                       },
                                       {},
                                       Noting("end")}));
    event.Raise(3);
    event.Raise(3);
    // One value of 3 counts; its repetition, the end and the second raise are dropped.
    EXPECT_EQ(*seen, 3);
    // The test's own pointer is the last one, so the callback has been destroyed.
    EXPECT_EQ(seen.use_count(), 1);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(StreamsTest, LetGoOfEverythingWhenTheirEventDies) {
    const auto held = std::make_shared<int>(0);
    std::vector<Disposable> subscriptions;
    {
        Event<int> event;
        const auto all = Streams::From(event);
        for (const auto& stream : {all, all.First(), all.Where([](int) { return true; }).Then(all), all.Delay(1)})
            subscriptions.push_back(stream.Subscribe([held](int) {}));
        // One pointer here and one in each of the four subscribers.
        EXPECT_EQ(held.use_count(), 5);
    }
    EXPECT_EQ(held.use_count(), 1);
    for (const Disposable& subscription : subscriptions) EXPECT_TRUE(subscription.IsDisposed());
}

TEST_F(StreamsTest, WorkWithoutValuesGoesOnUntilItIsDisposed) {
    // Doesn't keep its observer, so the subscription alone has to hold the work until it is
    // disposed.
    const Stream<int> silent([this](const Observer<int>&) { return Disposable(Noting("end")); });
    const Disposable subscription = silent.First().Subscribe(Notes<int>());
    EXPECT_EQ(TakeNotes(), "");
    subscription.Dispose();
    EXPECT_EQ(TakeNotes(), "0end");
}

TEST_F(StreamsTest, WhatASubscriberThrowsDisturbsNobodyElse) {
    DisposableSet owner;
    owner.Add(Streams::EveryFrame().Subscribe([&](Unit) { Throw(); }));
    owner.Add(Streams::EveryLateFrame().Subscribe([&](Unit) { Throw(); }));
    owner.Add(Streams::Interval(0).Subscribe([&](std::int64_t) { Throw(); }));
    // The end must still be told after the subscriber has thrown at the value.
    Streams::Timer(0).Subscribe({[&](Unit) { Throw(); }, {}, Noting("timer's end")}).KeepForever();
    Streams::EveryFrame().Take(2).Subscribe(Notices()).KeepForever();
    Streams::Interval(0).Take(2).Subscribe(Notes<std::int64_t>()).KeepForever();
    Step();
    EXPECT_EQ(TakeNotes(), "1! 1timer's end 1:0");
    const std::string errors = TakeErrors();
    // One line for each of the four that throw in this frame.
    EXPECT_EQ(std::count(errors.begin(), errors.end(), '\n'), 4);
    Step();
    EXPECT_EQ(TakeNotes(), "2! 2. 2:1 2.");
}

TEST_F(StreamsTest, AFailureReachesItsHandlerOrTheConsole) {
    Failing().Subscribe(Notices()).KeepForever();
    EXPECT_EQ(TakeNotes(), "0x");
    EXPECT_EQ(TakeErrors(), "");

    // OnFailure just looks on: with no handler given to Subscribe, the failure still goes to the
    // console.
    Failing().OnFailure([&](const std::exception_ptr&) { Note("seen"); }).Subscribe().KeepForever();
    EXPECT_EQ(TakeNotes(), "0seen");
    EXPECT_THAT(TakeErrors(), HasSubstr("can't start"));

    // A subscriber that is called inside `Subscribe` throws at its own caller, and isn't told of it as a failure.
    EXPECT_THROW(
        Streams::Return(1).AsUnit().Subscribe({[](Unit) { Throw(); }, Notices().failed, Noting(".")}).KeepForever(),
        std::runtime_error);
    EXPECT_EQ(TakeNotes(), "0.");
}

TEST_F(StreamsTest, WhenAllWaitsForEachAndFailsWithTheFirst) {
    using namespace Streams;
    WhenAll({}).Subscribe(Notices()).KeepForever();
    // The slowest part, three frames, sets the time. A stream that is empty counts as done, and
    // all parts together give a single notice.
    WhenAll({Return(Unit{}), AfterFrames(3), Timer(0.2), Stream<Unit>()}).Subscribe(Notices()).KeepForever();
    Step(4);
    EXPECT_EQ(TakeNotes(), "0! 0. 3! 3.");

    bool lastStarted = false;
    const Stream<Unit> last([&](const Observer<Unit>&) {
        lastStarted = true;
        return Disposable();
    });
    const Stream<Unit> first = EveryFrame().OnAbandoned(Noting("abandoned"));
    // The second part fails while starting, so the first is abandoned before the failure is passed
    // on, and the third isn't started.
    WhenAll({first, Failing(), last}).Subscribe(Notices()).KeepForever();
    EXPECT_EQ(TakeNotes(), "4abandoned 4x");
    EXPECT_FALSE(lastStarted);
}

TEST_F(StreamsTest, SharesOneRunWhileItIsPending) {
    const Stream<Unit> work([&](const Observer<Unit>& observer) {
        Note("start");
        return Streams::AfterFrames(2).Subscribe(observer);
    });
    // OnAbandoned sits below the sharing, so "stop" tells of the shared run and not of single
    // subscribers. It isn't noted when the work ends by itself.
    const Stream<Unit> shared = work.OnAbandoned(Noting("stop")).ShareWhilePending();
    const auto subscribe = [&](std::string name) {
        return shared.Subscribe({[this, name](Unit) { Note(name); }, {}, {}});
    };
    subscribe("a").KeepForever();
    Step();
    subscribe("b").KeepForever();
    // Coming back from inside the end starts the work anew.
    shared.Subscribe({{}, {}, [&] { subscribe("c").KeepForever(); }}).KeepForever();
    Step(4);
    // b joins the run begun by a and gets its result in the same frame. The run started for c
    // takes two frames of its own, from 2 to 4.
    EXPECT_EQ(TakeNotes(), "0start 2a 2b 2start 4c");

    const Disposable d = subscribe("d"), e = subscribe("e");
    // e still waits for the run, so it goes on; the last one to leave stops it.
    d.Dispose();
    EXPECT_EQ(TakeNotes(), "5start");
    e.Dispose();
    EXPECT_EQ(TakeNotes(), "5stop");
}

}  // namespace
