#pragma once

#include <memory>
#include <string>

#include "app/loading/GameStartOptions.h"
#include "app/loading/LoadingSceneInfo.h"
#include "core/lifetime/DisposableBehaviour.h"
#include "engine/time/Routine.h"

namespace Vrumble {

class ILoadingScreen;

/// The only way from one scene to another. The loading scene, which holds this component, opens beside the current one
/// and covers it; the current one is unloaded, and the next one loads and waits for a connection to the world. The
/// program begins with the loading scene, and so with a switch.
///
/// A switch that awaits input loads its scene beside the loading scene, which then goes when the player has seen all of
/// it. Any other replaces every open scene.
class LoadingService final : public DisposableBehaviour {
public:
    DECLARE_TYPE(LoadingService)

    static constexpr int LOADING_SCENE_INDEX = 0;
    static constexpr double holdTime = 3;        ///< seconds that the screen stays at least before a restarted ride
    static constexpr double abInitWaitTime = 4;  ///< seconds that the first switch waits for the A/B groups at most

    /// Before the next scene has begun to load, this changes where the switch under way leads. After that it follows
    /// when that switch has ended. The loading scene itself leads to the menu.
    static void Load(int index, bool awaitInput) { Load(LoadingSceneInfo(index), awaitInput); }
    static void Load(const std::string& name, bool awaitInput) { Load(LoadingSceneInfo(name), awaitInput); }
    static void Load(LoadingSceneInfo sceneInfo, bool awaitInput);

    /// Raised when a switch is about to load its scene. Its subscribers may still lead it to another.
    static Event<>& Started();

    /// How the next ride is entered. Restarting sets it.
    static GameStartOptions StartOptions();
    static void SetStartOptions(GameStartOptions value);

    /// Developers can have the memory cleaned after each unloaded scene.
    static bool EnableUnloadResources();
    static void SetEnableUnloadResources(bool value);

    /// Called by a screen that wants the player to tap before it goes.
    void ShowTapText();
    void OnTransitionComplete();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

private:
    struct Shared;
    static Shared& GetShared();
    /// Starts the switch that was asked for during the last one, if that is over.
    static void GoOn();

    Routine WaitForGroups();
    void StartLoading();
    void UnloadCurrentScene();
    void LoadTarget();
    /// Replaces a scene that doesn't exist, or can't be read.
    void LoadMenuInstead();
    static void OnNextSceneLoaded(const SceneOperation& operation, double awakeTime, double initStartTime,
                                  double loadingStartTime);

    void CheckConnection(double afterTime);
    void OnConnectionChecked(bool hasConnection);
    Routine WaitForScene();
    void DelayedContinue();
    void UnloadThisScene();

    ILoadingScreen* screen = nullptr;         ///< lives in the same scene
    std::shared_ptr<SceneOperation> loading;  ///< null until the next scene begins to load
    // Real seconds, since the game may be paused.
    double awakeTime = 0;
    double initStartTime = 0;
    bool isLeaving = false;
};

}  // namespace Vrumble
