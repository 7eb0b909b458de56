/*
 * Checks who is called when subscriptions come and go during a raise, and what happens when the
 * event itself ends there. Handlers write names into a list, and CallsOf empties it, raises once
 * and returns what was written. The later tests follow ownership through weak pointers: handlers
 * that own subscriptions or even the event, and sets that dispose what was added to them.
 */
#include "engine/events/Event.h"

#include <gmock/gmock.h>

#include <optional>
#include <stdexcept>
#include <string>

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct EventTest : testing::Test {
    std::vector<std::string> calls;

    std::function<void()> Write(std::string name) {
        return [this, name = std::move(name)] { calls.push_back(name); };
    }
    std::vector<std::string> CallsOf(const Event<>& event) {
        calls.clear();
        event.Raise();
        return calls;
    }
};

TEST_F(EventTest, ARaiseReachesThoseWhoWereThereAndStayed) {
    Event<> event;
    Disposable first, third;
    // The handlers capture first and third by reference, since both are assigned after or while
    // the handler is made.
    first = event.Subscribe([&] {
        calls.push_back("first");
        first.Dispose();
        third.Dispose();
        event.Subscribe(Write("newcomer")).KeepForever();
    });
    event.Subscribe(Write("second")).KeepForever();
    third = event.Subscribe(Write("third"));

    // third is dropped before its turn, and the newcomer has to wait for the next raise.
    EXPECT_THAT(CallsOf(event), ElementsAre("first", "second"));
    EXPECT_THAT(CallsOf(event), ElementsAre("second", "newcomer"));
    EXPECT_EQ(event.Count(), 2u);
}

TEST_F(EventTest, ANestedRaiseReachesNewcomersOfTheOuterOne) {
    Event<> event;
    int depth = 0;
    event
        .Subscribe([&] {
            // Ends the nested call of this same handler, which would otherwise subscribe and raise
            // without end.
            if (++depth > 1) return;
            event.Subscribe(Write("newcomer")).KeepForever();
            event.Raise();
        })
        .KeepForever();
    // One entry comes from the inner raise; a second would mean that the outer one reached the
    // newcomer too.
    EXPECT_THAT(CallsOf(event), ElementsAre("newcomer"));
}

TEST_F(EventTest, AnExceptionStopsTheRaiseAndLeavesTheEventInOrder) {
    Event<> event;
    Disposable failing;
    event.Subscribe(Write("first")).KeepForever();
    failing = event.Subscribe([&] {
        // Disposed before the throw, so the raise after the failure finds just the other two.
        failing.Dispose();
        throw std::runtime_error("no");
    });
    event.Subscribe(Write("last")).KeepForever();

    EXPECT_THROW(event.Raise(), std::runtime_error);
    EXPECT_THAT(calls, ElementsAre("first"));
    EXPECT_THAT(CallsOf(event), ElementsAre("first", "last"));
}

TEST_F(EventTest, MayDieInItsOwnRaise) {
    auto event = std::make_unique<Event<>>();
    event->Subscribe([&] { event.reset(); }).KeepForever();
    const Disposable later = event->Subscribe(Write("later"));
    event->Raise();
    EXPECT_THAT(calls, IsEmpty());
    EXPECT_TRUE(later.IsDisposed());
    // Disposing once more after the event's end must do no harm.
    later.Dispose();
}

TEST_F(EventTest, WhatAHandlerOwnsGoesWithTheSubscription) {
    // The owner in the handler comes back to the event when it goes.
    for (const bool byEvent : {false, true}) {
        std::optional<Event<>> event(std::in_place);
        auto owner = std::make_shared<DisposableSet>();
        const std::weak_ptr<DisposableSet> watched = owner;
        // The set in the first handler's neighbour holds this subscription. When that handler is
        // destroyed, the set goes with it and disposes "other" while the event is still busy
        // removing.
        owner->Add(event->Subscribe(Write("other")));
        Disposable subscription = event->Subscribe([kept = std::move(owner)] {});
        ASSERT_FALSE(watched.expired());
        if (byEvent) {
            event.reset();
        } else {
            subscription.Dispose();
            EXPECT_THAT(CallsOf(*event), IsEmpty());
        }
        EXPECT_TRUE(watched.expired());
    }
}

TEST_F(EventTest, MayDieWithTheHandlerThatOwnsIt) {
    auto owned = std::make_shared<Event<>>();
    Event<>& event = *owned;
    const std::weak_ptr<Event<>> watched = owned;
    Disposable once, other;
    // From here the handler holds the last owner of the event. Disposing it inside the raise must
    // not end the event until the raise has reached "other"; after that, the reference above is
    // dead.
    once = event.Subscribe([&once, kept = std::move(owned)] { once.Dispose(); });
    other = event.Subscribe(Write("other"));
    event.Raise();
    EXPECT_THAT(calls, ElementsAre("other"));
    EXPECT_TRUE(watched.expired());
    EXPECT_TRUE(other.IsDisposed());
}

TEST_F(EventTest, ASetCanBeEmptiedAndUsedAgainOrDisposedForGood) {
    DisposableSet set;
    // KeepForever leaves the end of an entry to the set, while Dispose runs it early and takes it
    // out of the count.
    const auto add = [&](std::string name) { return set.Add(Disposable(Write(std::move(name)))); };
    add("a").KeepForever();
    add("b").Dispose();
    add("c").KeepForever();
    EXPECT_EQ(set.Count(), 2u);
    set.Clear();
    EXPECT_THAT(calls, ElementsAre("b", "a", "c"));

    add("d").KeepForever();
    // Its exception must neither leave Dispose nor keep "e" from being disposed.
    set.Add(Disposable([] { throw std::runtime_error("from the end of one"); }));
    add("e").KeepForever();
    calls.clear();
    set.Dispose();
    EXPECT_THAT(calls, ElementsAre("d", "e"));
    // A disposed set takes nothing more in: what is added ends at once. Clear, in contrast, leaves
    // the set usable.
    add("late").KeepForever();
    EXPECT_THAT(calls, ElementsAre("d", "e", "late"));
}

}  // namespace
