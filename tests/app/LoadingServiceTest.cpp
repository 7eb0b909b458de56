/*
 * Drives switches between scenes and checks which scenes are open on the way. The fixture writes
 * four small scenes into a temporary asset root; the one at index 0 holds the loading service and
 * a screen that notes what it is told. Loading index 0 begins the program, which then goes on to
 * the menu unless told otherwise. The cases let frames pass until the list of open scenes has the
 * wanted form, and then compare notes, times or events.
 */
#include "app/loading/LoadingService.h"

#include <gmock/gmock.h>

#include "TemporaryFolder.h"
#include "app/abtests/ABSeparator.h"
#include "app/loading/ILoadingScreen.h"
#include "core/commands/GlobalCommands.h"
#include "core/names/Literals.h"
#include "engine/assets/Assets.h"
#include "engine/platform/Application.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/time/Time.h"
#include "online/FakeServer.h"
#include "online/OnlineTest.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

/// Notes what it is told, and presses the dialog's button at once.
class NotingScreen : public Component, public ILoadingScreen {
    REFLECT_CLASS(NotingScreen, BASES(Component))

    void OnLoadingStarted() override { notes += "started "; }
    // Kept out of the notes, which are compared as whole text.
    void ShowProgress(float value) override { progress = value; }
    void SetProgressShown(bool shown) override { notes += shown ? "bar " : "no-bar "; }
    void ShowNoConnection(std::function<void()> retry) override {
        notes += "dialog ";
        // Runs before the retry, so that a case can change the connection for it.
        onDialog();
        retry();
    }
    bool ShowEnding(std::function<void()> done) override {
        // Returning true makes the switch wait until the stored function is called.
        ending = std::move(done);
        return hasEnding;
    }
    void ShowTapText(std::function<void()>) override {}

    // Static, so that the cases reach them without the component, which the scene file creates.
    // The string is not deleted, so it stays valid while the program ends.
    inline static std::string& notes = *new std::string();
    inline static std::function<void()> onDialog = [] {};
    inline static std::function<void()> ending;
    inline static bool hasEnding = false;
    inline static float progress = 0;
};

class LoadingServiceTest : public OnlineTest {
protected:
    LoadingServiceTest() {
        PointSettingsTo(server.Port());
        Assets::SetRoot(resources.path);
        Write("Loading", R"({"index": 0, "objects": [{"name": "Service", "components": [
            {"type": "LoadingService"}, {"type": "NotingScreen"}]}]})");
        Write("1_Menu", R"({"index": 1})");
        Write("Survival Release", R"({"index": 2, "objects": [{"name": "Ride"}]})");
        Write("New Tutorial", R"({"index": 3})");
    }

    void Write(const std::string& scene, const std::string& json) {
        Files::Write(resources / ("Scenes/" + scene + ".json"), json);
    }

    /// From the program's start, with the groups known already.
    void Begin() {
        // An empty answer is enough: the groups then count as known, and the first switch needn't
        // wait for them.
        server.SetAnswer(R"({"status":"success","response":[]})");
        Finish(ABSeparator::ObservableInitialize({}));
        Scenes::Load(0);
    }

    static std::string OpenScenes() {
        std::string names;
        for (const Scene* scene : Scenes::Open()) names += (names.empty() ? "" : ", ") + scene->Name();
        return names;
    }
    static void RunUntilOpen(const std::string& scenes) {
        // The whole list is compared, so this also waits until the scenes that should go are
        // closed.
        RunUntil([&] { return OpenScenes() == scenes; });
    }

    TemporaryFolder resources;
    FakeServer server;
};

TEST_F(LoadingServiceTest, TheProgramBeginsWithASwitchToTheMenu) {
    Begin();
    RunUntilOpen("1_Menu");
    EXPECT_EQ(NotingScreen::notes, "started bar ");
    // The pattern stops inside the loading time, so any time below a second fits.
    EXPECT_THAT(Files::Read(Services::CallRecord::File()).value(),
                HasSubstr(R"("name":"SCENE_LOADED","parameters":{"scene_name":"1_Menu","loading_time":"0.)"));
}

TEST_F(LoadingServiceTest, TheFirstSwitchWaitsForTheGroupsButNotForEver) {
    // Begin is left out here, so the groups are still unknown when the first switch starts.
    const double start = Time::RealNow();
    Scenes::Load(0);
    RunUntilOpen("1_Menu");
    EXPECT_GE(Time::RealNow() - start, LoadingService::abInitWaitTime);
}

TEST_F(LoadingServiceTest, WhoHearsOfTheStartMayLeadElsewhere) {
    // The subscriber calls Load while the start is being announced, and its scene takes the place
    // of the menu.
    LoadingService::Started()
        .Subscribe([] { LoadingService::Load(Literals::SCENE::TUTORIAL.index, true); })
        .KeepForever();
    NotingScreen::hasEnding = true;
    Begin();
    RunUntilOpen("Loading, New Tutorial");
    EXPECT_EQ(Scenes::Active()->Name(), "New Tutorial");
    // The new scene is already active, but the loading scene stays until the screen calls back.
    RunUntil([] { return NotingScreen::ending != nullptr; });
    EXPECT_EQ(OpenScenes(), "Loading, New Tutorial") << "the player hasn't seen the ending yet";
    NotingScreen::ending();
    RunUntilOpen("New Tutorial");
}

TEST_F(LoadingServiceTest, WithoutAConnectionThePlayerIsAskedUntilThereIsOne) {
    PointSettingsTo(1);  // nobody listens there
    int dialogs = 0;
    NotingScreen::onDialog = [&] {
        EXPECT_EQ(OpenScenes(), "Loading");
        // The first retry still finds no server, the second one does, which gives two dialogs in
        // the notes.
        if (++dialogs == 2) PointSettingsTo(server.Port());
    };
    Begin();
    RunUntilOpen("1_Menu");
    EXPECT_EQ(NotingScreen::notes, "started no-bar dialog no-bar dialog bar ");
}

TEST_F(LoadingServiceTest, ARestartOpensTheRideAnewAndShowsTheScreenForAWhile) {
    Begin();
    RunUntilOpen("1_Menu");
    LoadingService::Load("Survival Release", true);
    RunUntilOpen("Survival Release");
    const Handle<Scene> before = Scenes::Active();
    LoadingService::SetEnableUnloadResources(true);
    Application::MemoryLow().Subscribe([] { ADD_FAILURE() << "cleaning up isn't an emergency"; }).KeepForever();

    // Game time stands still from here, so the switch has to get on without it, and its length is
    // taken from the real clock.
    Time::SetScale(0);  // from the pause menu
    const double start = Time::RealNow();
    GlobalCommands::RestartLevel().Execute();
    // The handle turns false when the old scene is gone, so the second press falls into the middle
    // of the switch.
    RunUntil([&] { return !before; });
    GlobalCommands::RestartLevel().Execute();  // a second press
    RunUntilOpen("Survival Release");
    EXPECT_GE(Time::RealNow() - start, LoadingService::holdTime);
    EXPECT_FALSE(before);
    // The one root is Ride: the second press hasn't added its objects twice.
    EXPECT_EQ(Scenes::Active()->Roots().size(), 1u);
}

TEST_F(LoadingServiceTest, AMissingOrDamagedSceneLeadsToTheMenu) {
    // This scene names an unknown component type, and index 77 belongs to no scene. Both switches
    // end in the menu.
    Write("New Tutorial", R"({"index": 3, "objects": [{"components": [{"type": "Nonsense"}]}]})");
    Begin();
    for (const int index : {3, 77}) {
        RunUntilOpen("1_Menu");
        LoadingService::Load(index, true);
        // The loading scene is open as soon as Load returns, before a frame has passed.
        EXPECT_THAT(OpenScenes(), HasSubstr("Loading"));
    }
    RunUntilOpen("1_Menu");
}

TEST_F(LoadingServiceTest, WhatComesTooLateFollows) {
    Begin();
    RunUntilOpen("1_Menu");
    LoadingService::Load("Survival Release", true);
    // Waits until the switch to the ride has begun. A Load after that doesn't replace it but is
    // carried out next.
    RunUntil([] { return NotingScreen::notes.ends_with("started "); });
    std::string loaded;
    // Subscribed after the loading scene opened, so the list starts with the ride.
    Scenes::Loaded().Subscribe([&](Scene& scene, LoadMode) { loaded += scene.Name() + " "; }).KeepForever();
    LoadingService::Load(0, false);
    RunUntilOpen("1_Menu");
    EXPECT_EQ(loaded, "Survival Release Loading 1_Menu ");
}

}  // namespace
