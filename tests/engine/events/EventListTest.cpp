/*
 * Checks events whose calls are bound by method name and JSON argument, next to listeners added in
 * code. Speaker offers reflected methods that write what they did into the shared list of calls,
 * and the tests compare that list for content and order. Bound calls run first, an empty argument
 * lets the event's own value through, and bindings that don't fit throw.
 */
#include "engine/events/EventList.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/math/Vector3.h"

using namespace Engine;

namespace {

// Shared by all tests here because the static Shout has no object to write to; the fixture's
// constructor empties it.
std::vector<std::string> calls;

class Speaker : public Object {
    REFLECT_CLASS(Speaker, BASES(Object) CALLS(Say, Count, MoveTo, Stop, Shout))
public:
    explicit Speaker(std::string name = "") : name(std::move(name)) {}
    const std::string& Name() const override { return name; }
    void SetName(std::string value) override { name = std::move(value); }

    void Say(const std::string& text) { calls.push_back(name + " says " + text); }
    void Count(int number) { calls.push_back(name + " counts " + std::to_string(number)); }
    void MoveTo(Vector3 place) { calls.push_back(name + " moves to " + std::to_string(int(place.y))); }
    void Stop() {
        calls.push_back(name + " stops");
        // Lets a target expire in the middle of an Invoke.
        if (victim) victim->Expire();
    }
    static void Shout() { calls.push_back("all shout"); }

    Speaker* victim = nullptr;

private:
    std::string name;
};

class EventLists : public testing::Test {
protected:
    EventLists() { calls.clear(); }
    Speaker a{"a"}, b{"b"};
};

}  // namespace

TEST_F(EventLists, DesignersCallsComeFirst) {
    EventList<int> event;
    event.Add([](int value) { calls.push_back("listener " + std::to_string(value)); }).KeepForever();
    // Say gets its fixed "hi". The first Count has no argument and receives the event's 3, the
    // second keeps its own 7. Without a target, the method is named with its class and must be
    // static.
    event.calls = {{&a, "Say", "\"hi\""}, {&b, "Count", ""}, {&b, "Count", "7"}, {nullptr, "Speaker.Shout", ""}};
    const EventList<int> copy = event;
    event.Invoke(3);
    const std::vector<std::string> bound = {"a says hi", "b counts 3", "b counts 7", "all shout"};
    std::vector<std::string> expected = bound;
    expected.push_back("listener 3");
    EXPECT_EQ(calls, expected);

    calls.clear();
    copy.Invoke(3);
    EXPECT_EQ(calls, bound) << "listeners stay with the original";
    calls.clear();
    event.RemoveAllListeners();
    event.Invoke(3);
    EXPECT_EQ(calls, bound);
}

TEST_F(EventLists, TargetsMayDieMeanwhile) {
    EventList<> event;
    a.victim = &b;
    // b expires during the first call, so its own Stop is skipped while the later calls still run.
    // With neither an argument nor a value from the event, Count gets 0.
    event.calls = {{&a, "Stop", ""}, {&b, "Stop", ""}, {&a, "MoveTo", "{\"y\": 4}"}, {&a, "Count", ""}};
    event.Invoke();
    EXPECT_EQ(calls, (std::vector<std::string>{"a stops", "a moves to 4", "a counts 0"}));
}

TEST_F(EventLists, ACallFollowsItsNewTarget) {
    BoundCall call(&a, "Count", "5");
    call.target = &b;
    call.Invoke(nullptr, nullptr);
    EXPECT_EQ(calls, std::vector<std::string>{"b counts 5"});
}

TEST_F(EventLists, BadBindingsAreRefused) {
    // Refused in turn: an unknown method, an argument of the wrong type, an argument for a method
    // that takes none, an instance method without a target, and a name without its class.
    EXPECT_THROW(BoundCall(&a, "Sing", ""), DataError);
    EXPECT_THROW(BoundCall(&a, "Count", "\"five\""), DataError);
    EXPECT_THROW(BoundCall(&a, "Stop", "1"), DataError);
    EXPECT_THROW(BoundCall(nullptr, "Speaker.Stop", ""), DataError);
    EXPECT_THROW(BoundCall(nullptr, "Stop", ""), DataError);

    EventList<float> event;
    event.calls = {{&a, "Count", ""}};
    // The binding takes its argument from the event, so the mismatch of float and int shows up
    // when it is invoked.
    EXPECT_THROW(event.Invoke(1.5f), InvalidOperationError);
}
