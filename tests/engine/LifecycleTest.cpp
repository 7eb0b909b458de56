/*
 * Checks when components get their hooks and what remains of scene objects that are switched off,
 * copied, moved or destroyed. Each Probe adds its object's name and the hook to one shared list,
 * and a test compares what TakeNotes() hands over after each action. Create and enable come at
 * once when an active object gets its component; start, physics, frame and late come with Step().
 * Destroy() waits for the end of the frame, while DestroyNow() runs the last hooks before it
 * returns. Through `during` a test acts inside a hook, where objects change under the engine's own
 * loops.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "engine/base/Error.h"
#include "engine/events/EventList.h"
#include "engine/platform/Console.h"
#include "engine/time/Routine.h"
#include "engine/time/Time.h"

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// What the hooks of all probes did, in order.
std::vector<std::string> notes;

// Empties the list as well, so the next expectation sees only what happened since.
std::vector<std::string> TakeNotes() {
    return std::exchange(notes, {});
}

class Probe : public Component {
    REFLECT_CLASS(Probe, BASES(Component) FIELDS(points, friends, onDone))
public:
    int points = 0;
    std::vector<Handle<Probe>> friends;
    EventList<> onDone;
    std::function<void(const std::string& hook)> during;

protected:
    void OnCreate() override { Note("create"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnPhysicsStep() override { Note("physics"); }
    void OnFrame() override { Note("frame"); }
    void OnLateFrame() override { Note("late"); }
    void OnDisable() override { Note("disable"); }
    void OnDestroy() override { Note("destroy"); }
    void OnParentChanging() override { Note("leaving"); }
    void OnParentChanged() override { Note("arrived"); }

private:
    // The note is made before `during` runs, so a hook stands in the list ahead of everything that
    // it sets off, and it is noted even if it throws.
    void Note(const std::string& hook) {
        notes.push_back(Name() + " " + hook);
        if (during) during(hook);
    }
};

class First : public Probe {
    REFLECT_CLASS(First, BASES(Probe) CREATION_ORDER(-1))
};

/// Does something unexpected inside its own creation hook.
class Nervous : public Probe {
    REFLECT_CLASS(Nervous, BASES(Probe))
public:
    // Static because the object that acts is a copy made by Instantiate(), which the test can't
    // reach before its hook runs. It has no default action and must be set before a Nervous is
    // activated.
    inline static void (*act)(Nervous&) = nullptr;

protected:
    void OnCreate() override {
        Probe::OnCreate();
        act(*this);
    }
};

class LifecycleTest : public GameTest {
protected:
    // The list is global and outlives each test, so what the last one left has to go.
    LifecycleTest() { notes.clear(); }

    static Probe* Make(const std::string& name, Transform* parent = nullptr) {
        return SceneObject::Create(name, parent)->Add<Probe>();
    }
};

}  // namespace

TEST_F(LifecycleTest, HooksComeInOrder) {
    Probe* probe = Make("a");
    EXPECT_THAT(TakeNotes(), ElementsAre("a create", "a enable"));
    Step();
    EXPECT_THAT(TakeNotes(), ElementsAre("a start", "a physics", "a frame", "a late"));

    probe->SetEnabled(false);
    Step();
    EXPECT_THAT(TakeNotes(), ElementsAre("a disable"));
    probe->SetEnabled(true);
    // Create and start happen once in a life; enabling again repeats neither.
    Step();
    EXPECT_THAT(TakeNotes(), ElementsAre("a enable", "a physics", "a frame", "a late"));

    const Handle<Probe> handle = probe;
    const Handle<Probe> copy = handle;
    Destroy(&probe->Owner());
    // A second Destroy() in the same frame adds nothing: the list below has one disable and one
    // destroy.
    Destroy(&probe->Owner());
    // The object still lives and takes part in the whole next frame. Only at its end do the handle
    // and its copy turn false, and using them throws instead of touching freed memory.
    EXPECT_TRUE(handle);
    notes.clear();
    Step();
    EXPECT_THAT(TakeNotes(), ElementsAre("a physics", "a frame", "a late", "a disable", "a destroy"));
    EXPECT_FALSE(handle);
    EXPECT_FALSE(copy);
    EXPECT_THROW(copy->SetEnabled(false), NullReferenceError);
    EXPECT_THROW((*copy).SetEnabled(false), NullReferenceError);
}

TEST_F(LifecycleTest, InactiveObjectsWait) {
    SceneObject* parent = SceneObject::Create("parent");
    parent->SetActive(false);
    Probe* probe = Make("child", &parent->GetTransform());
    Step();
    EXPECT_THAT(TakeNotes(), IsEmpty());
    parent->SetActive(true);
    EXPECT_THAT(TakeNotes(), ElementsAre("child create", "child enable"));
    EXPECT_EQ(parent->GetInChildren<Probe>(), probe);

    // A life that ends before its first activation has no hooks at all.
    parent->SetActive(false);
    // This one never became active, so it hears nothing of its end. "child" was created earlier
    // and gets its destroy; its disable came with SetActive(false) and was cleared away with the
    // notes.
    Make("never", &parent->GetTransform());
    notes.clear();
    DestroyNow(parent);
    EXPECT_THAT(TakeNotes(), ElementsAre("child destroy"));
}

TEST_F(LifecycleTest, ObjectsMayEndThemselvesWhileBeingCreated) {
    SceneObject* source = SceneObject::Create("n");
    // Inactive, so neither the source nor a fresh copy runs a hook. Creation begins at
    // SetActive(true) on the copy, after `act` is set and the notes are cleared.
    source->SetActive(false);
    source->Add<Nervous>();
    source->Add<Probe>();

    struct Case {
        const char* name;
        void (*act)(Nervous&);
        std::vector<std::string> expected;
    };
    // In the first two cases the plain Probe behind Nervous never wakes up, and as Nervous wasn't
    // enabled yet, no disable appears. In the third, index 1 is that plain Probe, since Nervous is
    // a Probe too and stands at 0. Nervous itself then goes on to its enable.
    const Case cases[] = {
        {"deactivates", [](Nervous& self) { self.Owner().SetActive(false); }, {"n(Clone) create"}},
        {"destroys now", [](Nervous& self) { DestroyNow(&self.Owner()); }, {"n(Clone) create", "n(Clone) destroy"}},
        {"destroys its sibling",
         [](Nervous& self) { DestroyNow(self.Owner().GetAll<Probe>()[1]); },
         {"n(Clone) create", "n(Clone) enable"}},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        Nervous::act = each.act;
        SceneObject* copy = Instantiate(*source);
        notes.clear();
        copy->SetActive(true);
        EXPECT_EQ(TakeNotes(), each.expected);
        // In the second case the copy has already been destroyed. Destroying it again is allowed,
        // as its memory stays until the frame ends.
        Destroy(copy);
        Step();
    }
}

TEST_F(LifecycleTest, AFailingHookEndsOnlyItself) {
    int reported = 0;
    Console::Written()
        .Subscribe([&](const Console::Message& message) { reported += message.type == LogType::Exception; })
        .KeepForever();
    bool ended = false;
    Probe* probe = Make("a");
    Make("b");
    probe->Own(Disposable([&] { ended = true; }));
    // Set after Make(), so create and enable have passed without an exception. Start, physics,
    // frame and late then throw once each, which makes the 4 reports, and "b" gets all of its
    // hooks between them.
    probe->during = [](const std::string& hook) { throw std::runtime_error(hook); };
    Step();
    EXPECT_THAT(TakeNotes(), ElementsAre("a create", "a enable", "b create", "b enable", "a start", "b start",
                                         "a physics", "b physics", "a frame", "b frame", "a late", "b late"));
    EXPECT_EQ(reported, 4);
    // Disable and destroy throw as well, yet what the component owns must still be released.
    Destroy(probe);
    Step();
    EXPECT_TRUE(ended);
}

TEST_F(LifecycleTest, HooksMayTakeAwayAndAddAnything) {
    Probe* first = Make("first");
    Probe* second = Make("second");
    Make("third");
    Step();
    notes.clear();
    first->during = [&](const std::string& hook) {
        if (hook != "frame") return;
        first->during = nullptr;
        DestroyNow(&second->Owner());
        Make("new");
    };
    // "second" has had its physics step but gets neither frame nor late, and "third" is not
    // skipped though the object before it vanished during the round. "new" is created and enabled
    // at once but waits for the next frame to start.
    Step();
    EXPECT_THAT(TakeNotes(),
                ElementsAre("first physics", "second physics", "third physics", "first frame", "second disable",
                            "second destroy", "new create", "new enable", "third frame", "first late", "third late"));
    Step();
    EXPECT_EQ(TakeNotes().front(), "new start");
}

TEST_F(LifecycleTest, AddingToADyingTreeEndsTheNewcomerToo) {
    Probe* probe = Make("a");
    probe->during = [&](const std::string& hook) {
        // The parent is already in its destroy hook, yet it still accepts a child. The newcomer
        // goes through a whole short life before DestroyNow() returns, so nothing is left below a
        // parent that is gone.
        if (hook == "destroy") Make("late child", &probe->GetTransform());
    };
    notes.clear();
    DestroyNow(&probe->Owner());
    EXPECT_THAT(TakeNotes(), ElementsAre("a disable", "a destroy", "late child create", "late child enable",
                                         "late child disable", "late child destroy"));
    Step();
}

TEST_F(LifecycleTest, WhatWakesUpAgainWhileItEndsIsPutToSleepFirst) {
    Probe* probe = Make("a");
    Step();
    // The object is switched off and on again while its end is under way, which gives the extra
    // enable. Something enabled may not be destroyed, so a second disable follows. The hook then
    // asks for the same once more, but the list shows no further enable, and the end is reached.
    probe->during = [&](const std::string& hook) {
        if (hook != "disable") return;
        probe->Owner().SetActive(false);
        probe->Owner().SetActive(true);
    };
    notes.clear();
    DestroyNow(&probe->Owner());
    EXPECT_THAT(TakeNotes(), ElementsAre("a disable", "a enable", "a disable", "a destroy"));
    Step(2);
    EXPECT_THAT(TakeNotes(), IsEmpty());
}

TEST_F(LifecycleTest, WhatLeavesADyingTreeLivesOn) {
    Probe* parent = Make("parent");
    Probe* child = Make("child", &parent->GetTransform());
    child->Owner().Destroyed().Subscribe([] { notes.emplace_back("heard"); }).KeepForever();
    parent->during = [&](const std::string& hook) {
        // The child leaves before its own turn to end has come. It gets no disable, only the two
        // hooks of a move, and "heard" appears only after its own DestroyNow() below.
        if (hook == "destroy") child->GetTransform().SetParent(nullptr);
    };
    notes.clear();
    DestroyNow(&parent->Owner());
    EXPECT_THAT(TakeNotes(), ElementsAre("parent disable", "parent destroy", "child leaving", "child arrived"));
    DestroyNow(&child->Owner());
    EXPECT_THAT(TakeNotes(), ElementsAre("child disable", "child destroy", "heard"));
}

TEST_F(LifecycleTest, WhatIsDestroyedTakesNothingIn) {
    Probe* gone = Make("gone");
    Probe* moved = Make("moved");
    Transform& place = gone->GetTransform();
    DestroyNow(&gone->Owner());
    // Its memory is there until the frame ends, and a hook on the stack may still use it.
    EXPECT_THROW(SceneObject::Create("late", &place), InvalidOperationError);
    EXPECT_THROW(Instantiate(moved->Owner(), &place), InvalidOperationError);
    EXPECT_THROW(moved->GetTransform().SetParent(&place), InvalidOperationError);
    Step();
    EXPECT_EQ(moved->GetTransform().Parent(), nullptr);
    // The refused calls must leave nothing behind either: a half-made "late" or a copy of "moved"
    // would appear here as another Transform.
    EXPECT_THAT(Scenes::FindAll<Transform>(), ElementsAre(&moved->GetTransform()));
}

TEST_F(LifecycleTest, ATransformCantBeDestroyedAlone) {
    Probe* probe = Make("a");
    EXPECT_THROW(Destroy(&probe->GetTransform()), ArgumentError);
    EXPECT_THROW(DestroyAfter(&probe->GetTransform(), 0), ArgumentError);
    EXPECT_THROW(DestroyNow(&probe->GetTransform()), ArgumentError);
    // All three calls throw at once. The frames after them show that nothing was put down for
    // later destruction before the exception.
    Step(2);
    EXPECT_FALSE(probe->IsDestroyed());
}

TEST_F(LifecycleTest, EverybodyHearsOfAnEnd) {
    Probe* probe = Make("a");
    // The first listener throws, but the second still hears of the end and the exception doesn't
    // leave DestroyNow().
    probe->Owner().Destroyed().Subscribe([] { throw ArgumentError("oops"); }).KeepForever();
    probe->Owner().Destroyed().Subscribe([] { notes.emplace_back("heard"); }).KeepForever();
    TakeNotes();
    DestroyNow(&probe->Owner());
    EXPECT_THAT(TakeNotes(), ElementsAre("a disable", "a destroy", "heard"));
}

TEST_F(LifecycleTest, CopiesKeepDesignerValuesAndPointInward) {
    SceneObject* root = SceneObject::Create("root");
    Probe* inner = Make("inner", &root->GetTransform());
    Probe* outside = Make("outside");
    Probe* probe = root->Add<Probe>();
    root->SetLayer(8);
    root->SetTag("Car");
    root->GetTransform().SetLocalPosition({1, 2, 3});
    probe->points = 7;
    // One reference to a child, one to an object outside of the tree and one to the component
    // itself. In the copy the first and last point to their counterparts inside the copy, while
    // the middle one stays with the original.
    probe->friends = {inner, outside, probe};
    int heard = 0;
    probe->onDone.Add([&] { ++heard; }).KeepForever();

    SceneObject* parent = SceneObject::Create("parent");
    parent->GetTransform().SetLocalPosition({10, 0, 0});
    // A component stands for its whole object: all of it is copied, and the matching component
    // comes back. With only a parent given, the local position is kept, so x is 10 + 1 = 11.
    Probe* copy = Instantiate(*probe, Placement(&parent->GetTransform()));
    EXPECT_EQ(copy->Name(), "root(Clone)");
    EXPECT_EQ(copy->Owner().Layer(), 8);
    EXPECT_EQ(copy->Owner().Tag(), "Car");
    EXPECT_EQ(copy->GetTransform().Position(), Vector3(11, 2, 3));
    EXPECT_EQ(copy->points, 7);
    EXPECT_EQ(copy->friends[0], copy->GetTransform().Find("inner")->Get<Probe>());
    EXPECT_EQ(copy->friends[1], outside);
    EXPECT_EQ(copy->friends[2], copy);
    // Listeners added while the game runs are not copied, so the original's counter stays at 0.
    copy->onDone.Invoke();
    EXPECT_EQ(heard, 0);

    // A position given along with the parent is meant in the world: the copy is at x 0, not at 10.
    const Placement place({0, 5, 0}, Quaternion::Euler(0, 90, 0), &parent->GetTransform());
    EXPECT_EQ(Instantiate(*root, place)->GetTransform().Position(), Vector3(0, 5, 0));
}

TEST_F(LifecycleTest, CreationOrderRulesOverPlace) {
    SceneObject* root = SceneObject::Create("root");
    root->SetActive(false);
    Make("a", &root->GetTransform());
    SceneObject::Create("b", &root->GetTransform())->Add<First>();
    root->SetActive(true);
    // The order -1 puts "b" first for creation, although "a" stands before it. Enabling comes
    // after all creations and follows the places in the tree.
    EXPECT_THAT(TakeNotes(), ElementsAre("b create", "a create", "a enable", "b enable"));
}

TEST_F(LifecycleTest, ParentsChange) {
    SceneObject* left = SceneObject::Create("left");
    SceneObject* right = SceneObject::Create("right");
    left->GetTransform().SetLocalPosition({-5, 0, 0});
    right->GetTransform().SetLocalPosition({5, 0, 0});
    right->GetTransform().SetLocalRotation(Quaternion::Euler(0, 90, 0));
    right->GetTransform().SetLocalScale({2, 2, 2});
    Probe* probe = Make("p", &left->GetTransform());
    notes.clear();

    Transform& place = probe->GetTransform();
    // Keeps the place in the world, so the local values have to make up for the turned and doubled
    // parent: the distance of -10 along x becomes (0, 0, -5) locally.
    place.SetParent(&right->GetTransform());
    EXPECT_THAT(TakeNotes(), ElementsAre("p leaving", "p arrived"));
    EXPECT_EQ(place.Position(), Vector3(-5, 0, 0));
    EXPECT_EQ(place.Rotation(), Quaternion());
    EXPECT_EQ(place.WorldScale(), Vector3::One());
    // With false the local values stay and the place in the world moves, here to (-5, 0, -5). The
    // plain sum is right because "left" is neither turned nor scaled.
    place.SetParent(&left->GetTransform(), false);
    EXPECT_EQ(place.Position(), Vector3(-5, 0, 0) + place.LocalPosition());
    // "p" is a child of "left", so this would close a circle.
    EXPECT_THROW(left->GetTransform().SetParent(&place), ArgumentError);

    right->SetActive(false);
    notes.clear();
    place.SetParent(&right->GetTransform());
    // The new parent is inactive, and the disable falls between the two hooks of the move.
    EXPECT_THAT(TakeNotes(), ElementsAre("p leaving", "p disable", "p arrived"));
}

TEST_F(LifecycleTest, SiblingsCanBeOrdered) {
    Transform& parent = SceneObject::Create("parent")->GetTransform();
    for (const char* name : {"a", "b", "c", "d"}) SceneObject::Create(name, &parent);
    const auto order = [&] {
        std::string names;
        for (const Transform* child : parent.Children()) names += child->Name();
        return names;
    };
    parent.Find("c")->SetAsFirstSibling();
    EXPECT_EQ(order(), "cabd");
    parent.Find("c")->SetAsLastSibling();
    EXPECT_EQ(order(), "abdc");
    // Moving to the right: in "abdc" d stands at 2, but taking a out shifts it to 1, so a has to
    // land at 2. The next call moves a child to the left, where nothing shifts.
    parent.Find("a")->SetAfter(*parent.Find("d"));
    EXPECT_EQ(order(), "bdac");
    parent.Find("c")->SetAfter(*parent.Find("b"));
    EXPECT_EQ(order(), "bcda");
    parent.Find("a")->SetSiblingIndex(1);
    EXPECT_EQ(order(), "bacd");
}

TEST_F(LifecycleTest, PlacesTurnAndScale) {
    Transform& parent = SceneObject::Create("parent")->GetTransform();
    Transform& child = SceneObject::Create("child", &parent)->GetTransform();
    // A quarter turn around y takes the local z axis to the world's x. The child is thus at 1 + 2
    // = 3, and at 1 + 2 * 3 = 7 once z is scaled by 3.
    parent.SetPositionAndRotation({1, 0, 0}, Quaternion::Euler(0, 90, 0));
    child.SetLocalPosition({0, 0, 2});
    EXPECT_EQ(child.Position(), Vector3(3, 0, 0));
    EXPECT_EQ(child.Forward(), Vector3(1, 0, 0));
    parent.SetLocalScale({1, 1, 3});
    EXPECT_EQ(child.Position(), Vector3(7, 0, 0));
    EXPECT_EQ(child.ToLocal(child.ToWorld({1, 2, 3})), Vector3(1, 2, 3));
    child.SetPosition({4, 5, 6});
    EXPECT_EQ(child.Position(), Vector3(4, 5, 6));
    parent.LookAt({1, 0, -5});
    EXPECT_EQ(parent.Forward(), Vector3(0, 0, -1));
    // Turns the position around the given point as well: (1, 0, 0) goes to (0, 0, -1).
    parent.TurnAround({0, 0, 0}, Vector3::Up(), 90);
    EXPECT_EQ(parent.Position(), Vector3(0, 0, -1));
}

TEST_F(LifecycleTest, GameTimeStandsStillAndDestroysLater) {
    Probe* probe = Make("a");
    // The delay counts game time. A second at scale 0 uses up none of it, although 60 frames pass.
    DestroyAfter(&probe->Owner(), 0.5f);
    const Handle<Probe> handle = probe;
    Time::SetScale(0);
    StepSeconds(1);
    EXPECT_TRUE(handle);
    EXPECT_EQ(Time::Delta(), 0);
    EXPECT_EQ(std::ranges::count(notes, "a physics"), 0);
    EXPECT_EQ(std::ranges::count(notes, "a frame"), 60);
    Time::SetScale(2);
    // At scale 2 this is 0.4 seconds of game time, 24 physics steps and still short of 0.5. The
    // next 0.1 brings it to 0.6, and the object is gone.
    StepSeconds(0.2);
    EXPECT_TRUE(handle);
    EXPECT_EQ(std::ranges::count(notes, "a physics"), 24);
    StepSeconds(0.1);
    EXPECT_FALSE(handle);
}
