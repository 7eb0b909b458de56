/*
 * Schedules a component's operations by name and checks in which frame they run. Every note begins
 * with the number of its frame, and a frame lasts 0.1 s, so a delay of 0.2 s ends in frame 2. The
 * calls belong to the component: it can cancel them from inside one of them, and they end when it
 * is destroyed.
 */
#include "engine/time/DelayedCalls.h"

#include "NotesTest.h"
#include "engine/base/Error.h"

using namespace Engine;

namespace {

class Bell : public Component {
    // CALLS names the operations that can be scheduled; any other name is refused with a
    // DataError.
    REFLECT_CLASS(Bell, BASES(Component) CALLS(Ring, Silence))
public:
    void Ring() {
        if (rung) rung();
    }
    void Silence() { DelayedCalls::CancelAll(*this); }

    std::function<void()> rung;
};

class DelayedCallsTest : public NotesTest {
protected:
    DelayedCallsTest() {
        Scenes::Create("Test");
        bell = SceneObject::Create("Bell")->Add<Bell>();
        bell->rung = Noting("ring");
    }

    Handle<Bell> bell;
};

TEST_F(DelayedCallsTest, ComeOnceOrRepeatedlyUntilCancelled) {
    DelayedCalls::Schedule(*bell, "Ring", 0.2);
    EXPECT_TRUE(DelayedCalls::IsPending(*bell, "Ring"));
    EXPECT_FALSE(DelayedCalls::IsPending(*bell, "Silence"));
    // A single call is no longer pending while it runs, but a repeated one is.
    bell->rung = [this] { Note(DelayedCalls::IsPending(*bell, "Ring") ? "pending" : "last"); };
    Step(4);
    EXPECT_EQ(TakeNotes(), "2last");

    Restart();
    DelayedCalls::Repeat(*bell, "Ring", 0.1, 0.2);
    // The rings are due in frames 1, 3, 5 and 7, and this call in frame 6 cancels the last of
    // them.
    DelayedCalls::Schedule(*bell, "Silence", 0.6);
    Step(4);
    EXPECT_EQ(TakeNotes(), "1pending 3pending");
    Step(4);
    EXPECT_EQ(TakeNotes(), "5pending");
    EXPECT_FALSE(DelayedCalls::IsAnyPending(*bell));

    DelayedCalls::Schedule(*bell, "Ring", 0.1);
    DelayedCalls::Schedule(*bell, "Silence", 0.1);
    DelayedCalls::Cancel(*bell, "Ring");
    EXPECT_TRUE(DelayedCalls::IsPending(*bell, "Silence"));
    Step(2);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(DelayedCallsTest, EndWithTheComponent) {
    // With an interval of 0 the next ring is due at once, so one that outlived the bell would
    // show.
    DelayedCalls::Repeat(*bell, "Ring", 0.1, 0);
    bell->rung = [this] {
        Note("ring");
        Destroy(bell.Get());
    };
    Step(3);
    EXPECT_EQ(TakeNotes(), "1ring");
    EXPECT_EQ(TakeErrors(), "");
}

TEST_F(DelayedCallsTest, AnUnknownOperationIsRefused) {
    EXPECT_THROW(DelayedCalls::Schedule(*bell, "Knock", 1), DataError);
    EXPECT_FALSE(DelayedCalls::IsAnyPending(*bell));
}

}  // namespace
