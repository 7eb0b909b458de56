/*
 * Checks the two walks over a class's reflection table: CopyFields, which carries the listed
 * fields and properties from one object to another, and VisitReferences, which hands each handle
 * it reaches to a callback that may replace it. Machine gathers the shapes both must cope with:
 * two bases, nested records, containers, events and properties.
 */
#include "engine/types/Copy.h"

#include <gtest/gtest.h>

#include "engine/assets/Asset.h"
#include "engine/events/EventList.h"
#include "engine/math/Vector3.h"

using namespace Engine;

namespace {

/// Objects that handles can point at, without a scene.
class Thing : public Object {
    REFLECT_CLASS(Thing, BASES(Object))
public:
    const std::string& Name() const override { return name; }
    void SetName(std::string value) override { name = std::move(value); }

private:
    std::string name;
};

struct Link {
    REFLECT_RECORD(Link, FIELDS(thing, next))
    Handle<Thing> thing;
    std::vector<Link> next;
};

/// Can't be copied whole.
struct Counter {
    REFLECT_RECORD(Counter, FIELDS(start))
    int start = 0;
    // An event keeps Counter from being copied by assignment, so a copy has to go through its
    // listed fields.
    Event<> changed;
};

struct Designed {
    REFLECT_RECORD(Designed, FIELDS(a, b))
    char a = 0;
    // Lies between two listed fields but is not listed itself. Copying the record's bytes in one
    // go would bring it along.
    char hidden = 0;
    char b = 0;
};

class Machine : public Thing, public Designed {
    REFLECT_CLASS(Machine,
                  BASES(Thing, Designed) FIELDS(place, speed, label, links, named, maybe, both, onDone, counter)
                      PROPERTY("Half", Half, SetHalf) PROPERTY("Main", Main, SetMain))
public:
    float Half() const { return whole / 2; }
    // whole and main are not listed, so they travel only through their properties: 6 in whole is
    // read as 3 and written back as 6.
    void SetHalf(float half) { whole = half * 2; }
    Handle<Thing> Main() const { return main; }
    void SetMain(Handle<Thing> thing) { main = thing; }

    Vector3 place;
    float speed = 0;
    float runtime = 0;
    std::string label;
    std::vector<Link> links;
    std::map<std::string, Handle<Thing>> named;
    std::optional<Handle<Thing>> maybe;
    std::pair<int, Handle<Thing>> both;
    EventList<> onDone;
    Counter counter;
    float whole = 0;
    Handle<Thing> main;
};

}  // namespace

TEST(Copy, TakesWhatTheTableLists) {
    Machine from, to;
    from.a = 1, from.hidden = 2, from.b = 3;
    from.place = {1, 2, 3};
    from.speed = 4, from.runtime = 5, from.whole = 6;
    // A text this long owns memory on the heap, so copying its bytes would leave two owners of one
    // block.
    from.label = "a label longer than a text's own memory";
    from.links.resize(2);
    from.counter.start = 7;
    from.onDone.Add([] { FAIL() << "listeners stay behind"; }).KeepForever();
    CopyFields(TypeOf<Machine>(), &to, &from);

    EXPECT_EQ(to.a + to.b, 4);
    EXPECT_EQ(to.hidden, 0);
    EXPECT_EQ(to.place, from.place);
    EXPECT_EQ(to.speed, 4);
    EXPECT_EQ(to.runtime, 0);
    EXPECT_EQ(to.whole, 6);
    EXPECT_EQ(to.label, from.label);
    EXPECT_EQ(to.links.size(), 2u);
    EXPECT_EQ(to.counter.start, 7);
    // Runs whatever listeners came along; the one added to the source would fail the test.
    to.onDone.Invoke();
}

TEST(Copy, FindsEveryReference) {
    Thing original, copy;
    Machine machine;
    machine.links.resize(2);
    machine.links[1].next.resize(1);
    machine.links[1].next[0].thing = &original;
    machine.named["x"] = &original;
    machine.maybe = &original;
    machine.both.second = &original;
    machine.main = &original;
    machine.onDone.calls.emplace_back().target = &original;

    int places = 0;
    VisitReferences(TypeOf<Machine>(), &machine, [&](const ReferenceAccess& access, void* handle) {
        ++places;
        // Empty handles are visited too. Six were filled above, so three of the nine places are
        // empty, the thing of links[0] and of links[1] among them.
        if (access.get(handle)) {
            EXPECT_TRUE(access.set(handle, &copy));
        }
    });
    EXPECT_EQ(places, 9);
    EXPECT_EQ(machine.links[1].next[0].thing, &copy);
    EXPECT_EQ(machine.named["x"], &copy);
    EXPECT_EQ(*machine.maybe, &copy);
    EXPECT_EQ(machine.both.second, &copy);
    EXPECT_EQ(machine.main, &copy);
    EXPECT_EQ(machine.onDone.calls[0].target, &copy);
}
