/*
 * Switches between a loading scene and a ride, and checks that whatever an object has bound to its
 * scene ends with that scene. Each Tenant sets up a frame subscription, a repeating timer and a
 * pooled item when it is created, and notes them in a Tenancy that outlives it. Living then steps
 * one frame and names the tenancies that are still at work. The scenes are small JSON files
 * written by the fixture into a temporary folder.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "core/lifetime/SceneLifetimeObject.h"
#include "core/pools/Pools.h"
#include "core/timers/Timer.h"
#include "engine/assets/Assets.h"
#include "engine/events/Streams.h"

using namespace Vrumble;
using Common::Timers::Timer;

namespace {

/// What one object has bound to its scene.
struct Tenancy {
    std::string name;
    Disposable subscription;
    // Set to 0 before the step that is measured, so a live subscription gives exactly 1.
    int frames = 0;
    Timer::Badge timer;
    Handle<Transform> pooled;
};
// Kept outside the components, since it is read after they are gone. Its size numbers the tenants
// in the order of their creation, across all scenes.
std::vector<std::shared_ptr<Tenancy>> tenancies;

class Tenant : public Component {
    REFLECT_CLASS(Tenant, BASES(Component) FIELDS(spark))

protected:
    void OnCreate() override {
        const auto tenancy = std::make_shared<Tenancy>();
        tenancy->name = GetScene()->Name() + " " + std::to_string(tenancies.size());
        // The callback holds the shared record and not the component, so it stays valid if it is
        // called after the component's end.
        tenancy->subscription = AddToScene(Streams::EveryFrame().Subscribe([tenancy](Unit) { ++tenancy->frames; }));
        tenancy->timer = Timer::Repeat([] {}, 0.1f);
        // The timer isn't bound to the scene by itself, so something that is has to stop it.
        AddToScene(Disposable([tenancy] { Timer::Stop(tenancy->timer); }));
        tenancy->pooled = Pools::Extract(spark->GetTransform());
        tenancies.push_back(tenancy);
    }

private:
    Handle<SceneObject> spark;
};

class SceneSwitchTest : public GameTest {
protected:
    SceneSwitchTest() {
        Assets::SetRoot(resources.path);
        Write("Prefabs/Spark", R"({"name": "Spark"})");
        const std::string tenant =
            R"({"name": "Tenant", "components": [{"type": "Tenant", "spark": "@Prefabs/Spark"}]})";
        // This scene brings its own Timer, so opening it again creates a second one beside the
        // first.
        Write("Scenes/Loading",
              R"({"index": 0, "objects": [{"name": "Timer", "components": [{"type": "Timer"}]}, )" + tenant + "]}");
        Write("Scenes/Ride", R"({"index": 1, "objects": [)" + tenant + "]}");
    }

    void Write(const std::string& path, const std::string& json) { Files::Write(resources / (path + ".json"), json); }

    /// Whose things go on. A "?" marks those of whom only a part does.
    std::string Living() {
        std::string living;
        for (const auto& tenancy : tenancies) tenancy->frames = 0;
        Step();
        for (const auto& tenancy : tenancies) {
            // Four signs of life, each worth 1. All four mean that the tenant lives, none that it
            // has ended, and one to three that something was left behind.
            const int signs = (tenancy->frames == 1) + !tenancy->subscription.IsDisposed() + tenancy->timer->Running() +
                              (tenancy->pooled != nullptr);
            if (signs > 0) living += (living.empty() ? "" : ", ") + tenancy->name + (signs < 4 ? "?" : "");
        }
        return living;
    }

    template <class Condition>
    void StepUntil(Condition condition) {
        // Gives up after 100 frames, so an operation that never ends fails the test instead of
        // hanging it.
        for (int i = 0; i < 100 && !condition(); ++i) Step();
        ASSERT_TRUE(condition());
    }

    TemporaryFolder resources;
};

TEST_F(SceneSwitchTest, EndsWhatBelongsToEachSceneWithIt) {
    Scenes::Load(0);
    // Taken from the first loading scene. It has to outlive that scene and later win over the
    // second timer.
    const Handle<Timer> timer = Timer::Instance();
    Scenes::Load(1);
    // Loading 0 has gone completely with its scene.
    EXPECT_EQ(Living(), "Ride 1");

    // Twice, since the second time the loading scene brings a second timer.
    for (const auto& [before, loading, after] :
         {std::array{"Ride 1", "Loading 2", "Ride 3"}, std::array{"Ride 3", "Loading 4", "Ride 5"}}) {
        const auto opening = Scenes::LoadAsync(0, LoadMode::Beside);
        StepUntil([&] { return opening->IsDone(); });
        EXPECT_EQ(Living(), std::string(before) + ", " + loading);

        // A restart: the same scene goes and comes.
        const auto leaving = Scenes::UnloadAsync(1);
        const auto coming = Scenes::LoadAsync(1, LoadMode::Beside);
        // Holds the new ride back until the old one is gone. Loading then waits at 0.9, so waiting
        // for IsDone here would never succeed.
        coming->AllowActivation(false);
        StepUntil([&] { return leaving->IsDone() && coming->Progress() >= 0.9f; });
        // The moment between the two rides: the old one has ended and the new one has no objects
        // yet.
        EXPECT_EQ(Living(), loading);

        coming->AllowActivation(true);
        StepUntil([&] { return coming->IsDone(); });
        EXPECT_EQ(Living(), std::string(loading) + ", " + after);

        // The ride becomes the active scene before the loading scene is closed.
        Scenes::SetActive(*Scenes::Find("Ride"));
        const auto closing = Scenes::UnloadAsync(0);
        StepUntil([&] { return closing->IsDone(); });
        EXPECT_EQ(Living(), after);
        // The timer that came with the second loading scene has gone, and the first one still
        // serves.
        EXPECT_EQ(Timer::Instance(), timer);
        EXPECT_EQ(Scenes::FindAll<Timer>(true).size(), 1u);
    }
}

}  // namespace
