/*
 * Takes the program from one scene to another through the loading scene. Load records the target
 * and opens the loading scene; its component then waits for the A/B groups on the first switch,
 * unloads the old scene, loads the target with activation held back and releases it once there is
 * a connection. Shared keeps what must outlast the component, which goes away with its scene. A
 * request that comes too late is stored there, and GoOn starts it when the target has loaded and
 * the loading scene is gone.
 */
#include "app/loading/LoadingService.h"

#include <optional>

#include "app/abtests/ABSeparator.h"
#include "app/analytics/Events.h"
#include "app/loading/ILoadingScreen.h"
#include "app/online/Networker.h"
#include "app/performance/AndroidPerformanceTunerProvider.h"
#include "core/base/WhileAlive.h"
#include "core/commands/GlobalCommands.h"
#include "core/logs/Log.h"
#include "core/names/Literals.h"
#include "core/storage/CustomPrefs.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Streams.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(LoadingService, BASES(DisposableBehaviour) CALLS(ShowTapText, OnTransitionComplete))

namespace {

constexpr const char* UnloadResourcesKey = "EnableUnloadResources";
constexpr double RetryDelay = 1;  ///< seconds

}  // namespace

struct LoadingService::Shared {
    Event<> started;
    Handle<LoadingService> instance;
    GameStartOptions startOptions = GameStartOptions::MainMenu;
    bool firstLoading = true;
    LoadingSceneInfo sceneAtTurn{Literals::SCENE::MENU.index};
    std::optional<LoadingSceneInfo> nextScene;  ///< asked for when it was too late to change `sceneAtTurn`
    // Index 0 until a scene has loaded, which tells UnloadCurrentScene that there is nothing to
    // unload.
    LoadingSceneInfo currentScene{LOADING_SCENE_INDEX};
    std::shared_ptr<SceneOperation> loading;  ///< the last one
};

LoadingService::Shared& LoadingService::GetShared() {
    static FirstUse<Shared> shared;
    return shared;
}

void LoadingService::Load(LoadingSceneInfo sceneInfo, bool awaitInput) {
    if (sceneInfo.LeadsToLoadingScene()) {
        sceneInfo = LoadingSceneInfo(Literals::SCENE::MENU.index);
    } else if (awaitInput) {
        sceneInfo.SetLoadingMode(LoadMode::Beside);
    }
    Shared& shared = GetShared();
    // OnCreate clears `loading`, so until LoadTarget sets it a request just replaces the target.
    // From then on a request has to wait until the component is gone and the operation is done.
    if (shared.loading && (shared.instance || !shared.loading->IsDone())) {
        shared.nextScene = sceneInfo;
        return;
    }
    shared.sceneAtTurn = sceneInfo;
    AndroidPerformanceTunerProvider::LogLoading(sceneInfo.Index());
    // A component that is there already will read the new target in LoadTarget.
    if (!shared.instance) Scenes::Load(LOADING_SCENE_INDEX, LoadMode::Beside);
}

void LoadingService::GoOn() {
    Shared& shared = GetShared();
    // Both the loaded target and the unloaded loading scene lead here; a call that comes before
    // the other part is over returns.
    if (!shared.nextScene || shared.instance || !shared.loading->IsDone()) return;
    const LoadingSceneInfo next = *shared.nextScene;
    shared.nextScene.reset();
    Load(next, next.LoadingMode() == LoadMode::Beside);
}

Event<>& LoadingService::Started() {
    return GetShared().started;
}

GameStartOptions LoadingService::StartOptions() {
    return GetShared().startOptions;
}
void LoadingService::SetStartOptions(GameStartOptions value) {
    GetShared().startOptions = value;
}

bool LoadingService::EnableUnloadResources() {
    return CustomPrefs::GetBool(UnloadResourcesKey);
}
void LoadingService::SetEnableUnloadResources(bool value) {
    CustomPrefs::SetBool(UnloadResourcesKey, value);
}

void LoadingService::OnCreate() {
    Shared& shared = GetShared();
    // Two calls of Load before the first OnCreate open the loading scene twice; the second copy
    // removes itself.
    if (shared.instance) {
        Destroy(&Owner());
        return;
    }
    shared.instance = this;
    shared.loading = nullptr;
    awakeTime = Time::RealNow();
    screen = GetInChildren<ILoadingScreen>(true);

    GlobalCommands::RestartLevel().SetExecutor([] {
        const int current = Scenes::Active()->Index();
        if (current == LOADING_SCENE_INDEX) return;  // pressed twice
        SetStartOptions(GameStartOptions::Restart);
        Load(current, true);
    });
    GlobalCommands::LoadHomeLevel().SetExecutor([] { Load(Literals::SCENE::MENU.index, false); });
}

void LoadingService::OnStart() {
    if (GetShared().instance == this) Run(WaitForGroups());
}

Routine LoadingService::WaitForGroups() {
    initStartTime = Time::RealNow();
    // Only the first switch waits. Groups ready after 1.5 s end the wait in the next frame;
    // without them it ends after 4 s.
    while (GetShared().firstLoading && !ABSeparator::IsInitialized() &&
           Time::RealNow() < initStartTime + abInitWaitTime)
        co_await NextFrame();
    StartLoading();
}

void LoadingService::StartLoading() {
    Console::Log(Format("loading started because of {0}; {1:N2} sec passed",
                        ABSeparator::IsInitialized() ? "ab tests initialized" : "time is out",
                        Time::RealNow() - initStartTime));
    // Must come before LoadTarget, so that a subscriber's call to Load still changes
    // `sceneAtTurn`.
    Started().RaiseGuarded();
    if (screen) Guarded([this] { screen->OnLoadingStarted(); });  // whatever it shows, the game has to go on
    UnloadCurrentScene();
    LoadTarget();
    CheckConnection(0);
}

void LoadingService::UnloadCurrentScene() {
    const LoadingSceneInfo& scene = GetShared().currentScene;
    if (scene.LeadsToLoadingScene()) return;
    try {
        scene.UnloadAsync();
    } catch (...) {
        Console::Error(
            Format("exception occures due the scene unload (index {0}, name '{1}')", scene.Index(), scene.Name()));
        Console::Exception(std::current_exception());
    }
}

void LoadingService::LoadTarget() {
    Shared& shared = GetShared();
    try {
        loading = shared.loading = shared.sceneAtTurn.LoadAsync();
    } catch (const ArgumentError& noSuchScene) {
        Console::Exception(noSuchScene);
        return LoadMenuInstead();
    }
    // The scene isn't activated until OnConnectionChecked allows it.
    loading->AllowActivation(false);
    // This component may be gone by then.
    loading->Completed
        .Subscribe(
            [awake = awakeTime, initStart = initStartTime, loadingStart = Time::RealNow()](SceneOperation& operation) {
                // Has to run before GoOn, which may overwrite the `sceneAtTurn` that is recorded
                // here as the current scene.
                OnNextSceneLoaded(operation, awake, initStart, loadingStart);
                GoOn();
            })
        .KeepForever();
}

void LoadingService::LoadMenuInstead() {
    LoadingSceneInfo& target = GetShared().sceneAtTurn;
    // Ends the mutual calls with LoadTarget when the menu itself can't be loaded.
    if (target.Index() == Literals::SCENE::MENU.index) return;
    target = LoadingSceneInfo(Literals::SCENE::MENU.index);
    // LoadTarget holds the new operation back again, so a permission already given by the
    // connection check is carried over.
    const bool mayActivate = loading && loading->IsActivationAllowed();
    LoadTarget();
    if (loading) loading->AllowActivation(mayActivate);
}

void LoadingService::OnNextSceneLoaded(const SceneOperation& operation, double awakeTime, double initStartTime,
                                       double loadingStartTime) {
    Shared& shared = GetShared();
    shared.firstLoading = false;
    shared.currentScene = shared.sceneAtTurn;
    Console::Log(Format("operation {0} completed", operation.Progress()));

    const double now = Time::RealNow();
    const Scene& scene = *Scenes::Active();
    // With awake at 10, waiting from 10.1, loading from 12.1 and now at 15.6, the three texts are
    // 3.50, 2.00 and 5.60.
    EVENT::SCENE::LOADED(scene.Name())
        .Param("loading_time", Format("{0:N2}", now - loadingStartTime))
        .Param("ab_init_time", Format("{0:N2}", loadingStartTime - initStartTime))
        .Param("time_since_awake", Format("{0:N2}", now - awakeTime))
        .Log();
    AndroidPerformanceTunerProvider::LogSceneLoaded(scene.Index());
}

void LoadingService::OnFrame() {
    // LoadTarget catches only what is thrown at the start; a failure during the loading shows in
    // the operation, so it is asked in every frame.
    if (loading && loading->HasFailed()) LoadMenuInstead();
    if (loading && screen) screen->ShowProgress(loading->Progress());
}

void LoadingService::CheckConnection(double afterTime) {
    AddToThis(Streams::Timer(afterTime, Streams::Clocked::RealTime).Subscribe([this](Unit) {
        Log::Console("retrying connection", true);
        AddToThis(Networker::CheckInternetConnection([this](bool hasConnection) {
                      OnConnectionChecked(hasConnection);
                  }).Subscribe());
    }));
}

void LoadingService::OnConnectionChecked(bool hasConnection) {
    Log::Console(std::string("connection retried with ") + (hasConnection ? "success" : "fail"), true);
    loading->AllowActivation(hasConnection);
    if (screen) {
        screen->SetProgressShown(hasConnection);
        // Each retry starts another check after one second, and a failed one leads back here.
        if (!hasConnection) screen->ShowNoConnection([this] { CheckConnection(RetryDelay); });
    }
    if (hasConnection) Run(WaitForScene());
}

/// A scene that replaces all others ends this routine, too.
Routine LoadingService::WaitForScene() {
    while (!loading->IsDone()) co_await NextFrame();
    DelayedContinue();
}

void LoadingService::DelayedContinue() {
    // True means that the screen calls UnloadThisScene itself, and the hold time below is skipped.
    if (screen && screen->ShowEnding(WhileAlive(*this, &LoadingService::UnloadThisScene))) return;
    const double elapsed = Time::RealNow() - awakeTime;
    const bool isRide = GetShared().sceneAtTurn.Index() >= Literals::SCENE::SURVIVAL.index;
    // A restarted ride that is ready after 1.2 s waits another 1.8 s; after 3.5 s the loading
    // scene goes at once, as it does for the menu.
    if (StartOptions() == GameStartOptions::MainMenu || elapsed > holdTime || !isRide) return UnloadThisScene();
    AddToThis(
        Streams::Timer(holdTime - elapsed, Streams::Clocked::RealTime).Subscribe([this](Unit) { UnloadThisScene(); }));
}

void LoadingService::UnloadThisScene() {
    // A tap, the timer and the screen's ending can lead here, but the scene must be unloaded once.
    if (std::exchange(isLeaving, true)) return;
    // The component goes with its scene, so the handler captures nothing and calls the static
    // GoOn.
    Scenes::UnloadAsync(LOADING_SCENE_INDEX)->Completed.Subscribe([](SceneOperation&) { GoOn(); }).KeepForever();
}

void LoadingService::ShowTapText() {
    if (screen) screen->ShowTapText(WhileAlive(*this, &LoadingService::OnTransitionComplete));
}

void LoadingService::OnTransitionComplete() {
    if (loading && loading->IsDone()) UnloadThisScene();
}

}  // namespace Vrumble
