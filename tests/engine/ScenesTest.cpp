/*
 * Checks the order in which scenes are created, announced, started and closed, both by immediate
 * loads and by operations that take frames. What happens is written as lines to one list:
 * SceneWitness writes from its hooks, the fixture's listeners on loading and unloading, and Watch
 * at the end of an operation, so an expected list shows how they interleave. The fixture writes
 * three scenes with the indices 0 to 2, and tests in need of a special scene add one with index 3.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/platform/Files.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

// Global because the witnesses are created from a type name in a scene file, where no fixture
// could be handed to them.
std::vector<std::string> sceneNotes;

std::vector<std::string> TakeSceneNotes() {
    return std::exchange(sceneNotes, {});
}

/// Tells which scene was active while its hooks ran.
class SceneWitness : public Component {
    REFLECT_CLASS(SceneWitness, BASES(Component))
protected:
    void OnCreate() override { Note("created in"); }
    void OnStart() override { Note("started in"); }
    void OnDestroy() override { Note("destroyed in"); }

private:
    void Note(const std::string& what) const {
        // The first name is the witness's own scene, the last the active one. They differ when a
        // scene sits beside others, as in "Ride started in Loading".
        sceneNotes.push_back(GetScene()->Name() + " " + what + " " + Scenes::Active()->Name());
    }
};

/// Goes on to another scene from inside its creation hook.
class HastySceneSwitch : public Component {
    REFLECT_CLASS(HastySceneSwitch, BASES(Component))
protected:
    // This runs while the scene is still being created, so before it is announced as loaded.
    void OnCreate() override { Scenes::Load(2); }
};

/// Goes on to another scene when its own one ends.
class SceneSwitchAtTheEnd : public Component {
    REFLECT_CLASS(SceneSwitchAtTheEnd, BASES(Component))
protected:
    void OnDestroy() override { Scenes::Load(2); }
};

class ProudSceneMember : public Component {
    REFLECT_CLASS(ProudSceneMember, BASES(Component))
protected:
    // The scene is made active during its own creation, which is earlier than a caller of Load
    // could do it.
    void OnCreate() override { Scenes::SetActive(*GetScene()); }
};

class ScenesTest : public GameTest {
protected:
    ScenesTest() {
        Assets::SetRoot(resources.path);
        const char* names[] = {"Loading", "Menu", "Ride"};
        // The position in the array becomes the index in the file: Loading is 0, Menu is 1 and
        // Ride is 2. The tests load by these numbers and compare the names.
        for (int index = 0; index < 3; ++index)
            Files::Write(resources / ("Scenes/" + std::string(names[index]) + ".json"),
                         R"({"index": )" + std::to_string(index) +
                             R"(, "objects": [{"name": "SceneWitness", "components": [{"type": "SceneWitness"}]}]})");
        // These listeners capture nothing and write to the global list, so it does no harm if they
        // outlive the fixture.
        Scenes::Loaded()
            .Subscribe([](Scene& scene, LoadMode) { sceneNotes.push_back(scene.Name() + " loaded"); })
            .KeepForever();
        Scenes::Unloaded()
            .Subscribe([](int index) { sceneNotes.push_back(std::to_string(index) + " unloaded"); })
            .KeepForever();
    }

    /// Notes the operation's end.
    static std::shared_ptr<SceneOperation> Watch(std::shared_ptr<SceneOperation> operation) {
        // Subscribing after the request is early enough, since an asynchronous operation completes
        // in a later frame.
        operation->Completed.Subscribe([](SceneOperation&) { sceneNotes.emplace_back("completed"); }).KeepForever();
        return operation;
    }

    TemporaryFolder resources;
};

}  // namespace

TEST_F(ScenesTest, LoadingAloneReplacesWhatIsOpen) {
    Scenes::Load(1);
    // Load creates and announces the scene before it returns. The start hook is absent here
    // because it waits for the next frame.
    EXPECT_THAT(TakeSceneNotes(), ElementsAre("Menu created in Menu", "Menu loaded"));
    Watch(Scenes::LoadAsync(2));
    Step(5);
    // The old scene still gets its start, then leaves completely before the new one is created.
    // The operation completes after the scene is announced but before its objects start.
    EXPECT_THAT(TakeSceneNotes(),
                ElementsAre("Menu started in Menu", "Menu destroyed in Menu", "1 unloaded", "Ride created in Ride",
                            "Ride loaded", "completed", "Ride started in Ride"));
    EXPECT_EQ(Scenes::Open().size(), 1u);
}

TEST_F(ScenesTest, AHeldSceneWaitsWhileOthersLeave) {
    Scenes::Load(1);
    Scenes::Load(0, LoadMode::Beside);
    Step();
    TakeSceneNotes();
    const auto ride = Watch(Scenes::LoadAsync(2, LoadMode::Beside));
    // The load is held back although it was asked for first. The unloading behind it has to go
    // through all the same, and the held load still reports some progress.
    ride->AllowActivation(false);
    const auto menu = Watch(Scenes::UnloadAsync(1));
    Step(10);
    EXPECT_THAT(TakeSceneNotes(), ElementsAre("Menu destroyed in Menu", "1 unloaded", "completed"));
    EXPECT_TRUE(menu->IsDone());
    EXPECT_FALSE(ride->IsDone());
    EXPECT_GT(ride->Progress(), 0);

    ride->AllowActivation(true);
    Step(1);
    // Ride counts as the active scene while its objects are created, then the role goes back to
    // Loading, which is why the two hooks name different scenes.
    EXPECT_THAT(TakeSceneNotes(),
                ElementsAre("Ride created in Ride", "Ride loaded", "completed", "Ride started in Loading"));
    // Joining the others, it doesn't take over from them.
    EXPECT_EQ(Scenes::Active()->Name(), "Loading");
}

TEST_F(ScenesTest, UnloadingMeansTheSceneThatIsOpenNow) {
    Scenes::Load(2);
    const Handle<Scene> first = Scenes::Active();
    Scenes::UnloadAsync(2);
    // The first request has claimed the one open scene with index 2, so the second finds none to
    // close. An index that isn't open, and one that no scene has, are refused in the same way.
    EXPECT_THROW(Scenes::UnloadAsync(2), ArgumentError) << "the only one is leaving already";
    EXPECT_THROW(Scenes::UnloadAsync(1), ArgumentError);
    EXPECT_THROW(Scenes::LoadAsync(7), ArgumentError);
    // A second Ride opens while the first is on its way out. The pending request stays bound to
    // the first, so the newer one survives and becomes active.
    Scenes::Load(2, LoadMode::Beside);
    Step(3);
    EXPECT_FALSE(first);
    ASSERT_EQ(Scenes::Open().size(), 1u);
    EXPECT_EQ(Scenes::Active(), Scenes::Open().front());
}

TEST_F(ScenesTest, KeptObjectsOutliveTheirScene) {
    Scenes::Load(1);
    const Handle<SceneWitness> kept = Scenes::FindFirst<SceneWitness>();
    // Keeping the object takes it out of Menu, so it isn't destroyed with that scene.
    Scenes::Keep(kept->Owner());
    Scenes::Load(2);
    Step();
    ASSERT_TRUE(kept);
    // The two are the kept witness and Ride's own. The kept one is not among the roots of the
    // active scene, which has just one.
    EXPECT_EQ(Scenes::FindAll<SceneWitness>().size(), 2u);
    EXPECT_EQ(Scenes::Active()->Roots().size(), 1u);
}

TEST_F(ScenesTest, ASceneMayBeReplacedFromItsOwnHooks) {
    struct Restless {
        static void Restart(Scene& scene, LoadMode) {
            // The nested load calls this listener again for Ride. The check of the index ends the
            // chain there.
            if (scene.Index() == 1) Scenes::Load(2);
        }
    };
    Scenes::Loaded().Subscribe(Restless::Restart).KeepForever();
    Scenes::Load(1);
    Step(2);
    ASSERT_EQ(Scenes::Open().size(), 1u);
    EXPECT_EQ(Scenes::Active()->Name(), "Ride");
}

TEST_F(ScenesTest, ASceneReplacedWhileItIsCreatedIsNeverAnnounced) {
    Files::Write(resources / "Scenes/Hasty.json",
                 R"({"index": 3, "objects": [{"components": [{"type": "HastySceneSwitch"}]}]})");
    Assets::SetRoot(resources.path);
    Scenes::Load(3);
    // Nothing says that Hasty was loaded: its creation hook replaced it first, so it is announced
    // as unloaded and Ride takes its place, all within the one call.
    EXPECT_THAT(TakeSceneNotes(), ElementsAre("3 unloaded", "Ride created in Ride", "Ride loaded"));
    ASSERT_EQ(Scenes::Open().size(), 1u);
}

TEST_F(ScenesTest, ASceneReplacedWhileItEndsEndsOnce) {
    Files::Write(resources / "Scenes/Leaving.json",
                 R"({"index": 3, "objects": [{"components": [{"type": "SceneSwitchAtTheEnd"}]}]})");
    Assets::SetRoot(resources.path);
    Scenes::Load(3);
    TakeSceneNotes();
    Scenes::Load(1);
    // Closing Leaving asks for Ride while the load of Menu is under way. Ride opens and is
    // announced, then the outer load closes it and opens Menu. Leaving is reported as unloaded
    // once, although two loads wanted it gone.
    EXPECT_THAT(TakeSceneNotes(),
                ElementsAre("3 unloaded", "Ride created in Ride", "Ride loaded", "Ride destroyed in Ride", "2 unloaded",
                            "Menu created in Menu", "Menu loaded"));
    Step();
    EXPECT_EQ(Scenes::Open().size(), 1u);
}

TEST_F(ScenesTest, AFailingListenerKeepsNobodyElseFromHearing) {
    // Taking any arguments lets one lambda serve all three events, whose listeners have different
    // parameters.
    const auto fail = [](auto&&...) { throw ArgumentError("oops"); };
    int heard = 0;
    const auto count = [&](auto&&...) { ++heard; };
    // The failing listeners are subscribed ahead of the counting ones, so an exception that cut a
    // round short would lower the count.
    Scenes::Loaded().Subscribe(fail).KeepForever();
    Scenes::Unloaded().Subscribe(fail).KeepForever();
    const Disposable loading = Scenes::Loaded().Subscribe(count), unloading = Scenes::Unloaded().Subscribe(count);
    Scenes::Load(1);
    const auto operation = Scenes::LoadAsync(2);
    operation->Completed.Subscribe(fail).KeepForever();
    operation->Completed.Subscribe(count).KeepForever();
    Step(3);
    EXPECT_EQ(heard, 4) << "two loads, an unload and a completion";
    // The counter is a local variable, so these two subscriptions have to end before it goes out
    // of scope.
    loading.Dispose();
    unloading.Dispose();
}

TEST_F(ScenesTest, WhatIsMadeBetweenTwoScenesJoinsTheNext) {
    Scenes::Load(1);
    // At this moment Menu is gone and Ride isn't open yet, so the new object has no scene to
    // belong to. It ends up as the second root of Ride, next to the witness.
    Scenes::Unloaded().Subscribe([](int) { SceneObject::Create("late"); }).KeepForever();
    Scenes::Load(2);
    ASSERT_EQ(Scenes::Open().size(), 1u);
    EXPECT_EQ(Scenes::Active()->Name(), "Ride");
    EXPECT_EQ(Scenes::Active()->Roots().size(), 2u);
}

TEST_F(ScenesTest, AJoiningSceneMayMakeItselfTheActiveOne) {
    Files::Write(resources / "Scenes/Proud.json",
                 R"({"index": 3, "objects": [{"components": [{"type": "ProudSceneMember"}]}]})");
    Assets::SetRoot(resources.path);
    Scenes::Load(1);
    Scenes::Load(3, LoadMode::Beside);
    // Joining beside another scene normally leaves the active one as it was. A choice made during
    // creation must not be undone by that.
    EXPECT_EQ(Scenes::Active()->Name(), "Proud");
}

TEST_F(ScenesTest, ASceneIsDrawnOnceItHasStarted) {
    Scenes::LoadAsync(1);
    const Disposable drawing = Frame::At(Phase::Draw).Subscribe([] { sceneNotes.emplace_back("drawn"); });
    Step(3);
    drawing.Dispose();
    // The first frame draws without the scene. The second creates, announces and starts it, and
    // draws after that.
    EXPECT_THAT(TakeSceneNotes(),
                ElementsAre("drawn", "Menu created in Menu", "Menu loaded", "Menu started in Menu", "drawn", "drawn"));
}

TEST_F(ScenesTest, ASceneLoadedWithinAFrameHasStartedBeforeThatIsDrawn) {
    const Disposable loading = Frame::At(Phase::Frame).Subscribe([] { Scenes::Load(1); });
    const Disposable drawing = Frame::At(Phase::Draw).Subscribe([] { sceneNotes.emplace_back("drawn"); });
    // A single step, because the listener would load the scene again in a further frame.
    Step();
    loading.Dispose();
    drawing.Dispose();
    EXPECT_THAT(TakeSceneNotes(), ElementsAre("Menu created in Menu", "Menu loaded", "Menu started in Menu", "drawn"));
}
