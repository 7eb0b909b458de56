#pragma once

#include "core/lifetime/SceneSingleton.h"
#include "engine/time/Routine.h"

namespace Vrumble {

class RatingInitializer;

/// Starts all that runs as long as the program, in order. Lies in the loading scene, which the program opens first, and
/// survives scene changes; those that come with later loading scenes remove themselves.
class GlobalInitializer final : public SceneSingleton<GlobalInitializer> {
public:
    DECLARE_TYPE(GlobalInitializer)

    GlobalInitializer() { dontDestroyOnLoad = true; }

    /// Null when there is none below the start-up object.
    static RatingInitializer* GetRatingInitializer();

protected:
    void OnAwake() override;
    void OnStart() override;

private:
    // The steps of the start, in their order.
    void InitLogging();
    static void InitAppEvents();
    static void InitAnalytics();
    static void InitCrashReports();
    static void LogSessionLaunch();
    void FollowSceneSwitches();
    void AwaitFirstReward();
    Routine InitAbTests();

    static void FirstLoadingStarted();
    static void InitializeProfile();
    void OnFirstCarGained();
    static Routine ReviewRoutine();
    static void OnFocusChanged(bool hasFocus);
};

}  // namespace Vrumble
