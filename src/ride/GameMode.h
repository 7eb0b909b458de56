#pragma once

#include <optional>
#include <string>
#include <vector>

#include "app/loading/GameStartOptions.h"
#include "core/sound/OnSoundEvent.h"
#include "engine/assets/Asset.h"
#include "engine/assets/Assets.h"
#include "engine/events/Event.h"
#include "ride/GameModeInfo.h"
#include "ride/GameModeOptions.h"

namespace Vrumble {

class VehicleController;

/// The rules of a ride, as a designer has set them. Each ride plays by a copy, so that the asset stays as it is.
///
/// In this order: `Init`, `AssignPlayer`, `Start`. Then for each crash `OnPlayerCrashed`, and either `OnPlayerRevived`
/// with another `AssignPlayer`, or `GameOver`. `Exit` at the end of the scene.
class GameMode : public Asset {
    DECLARE_TYPE(GameMode)
public:
    class None;

    static constexpr const char* FOLDER_NAME = "Game Modes/";

    /// A mode of that class with nothing set.
    template <class TMode>
    static TMode& GetInstance() {
        return *Assets::Create<TMode>(std::string(TypeOf<TMode>().name));
    }

    ~GameMode() override;

    // The mode of this ride. Without one nothing is playing, and all times are 0.

    static GameMode* Current();
    static void ResetCurrent();
    static bool IsCurrentValid() { return Current(); }
    static bool IsPlaying();
    /// Game time at which the ride ended.
    static double GameOverTime();
    /// The clock of the ride: seconds of play. It stands still while the player's car is a wreck.
    static double TimeSinceStart();
    /// The class of the current mode, for analytics.
    static std::string CurrentName();

    /// Raised when another mode becomes the current one.
    static Event<GameMode&>& OnGameModeChanged();
    /// Raised when a ride begins; it is playing by then.
    static Event<GameMode&>& OnGameModeStarted();
    /// Where modes have their sounds played.
    static OnSoundEvent& OnGameModeSound();

    /// How the player came to this ride; from the main menu again once it has started.
    static GameStartOptions StartOptions();
    static void SetStartOptions(GameStartOptions value);

    /// The names of all modes that there are to play.
    static std::vector<std::string> GetModeNames();

    // ---- What the designer has set

    const GameModeInfo& Info() const { return info; }
    HealthBarOptions GetHealthBarOptions() const { return healthBarOptions; }
    int RequiredTimelineLevel() const { return requiredTimelineLevel; }
    bool IsUnlocked() const;
    ActivationType PowerupActivationType() const { return powerupActivationType; }
    ActivationType WeaponActivationType() const { return weaponActivationType; }
    bool AllowFrontalAlert() const { return allowFrontalAlert; }
    /// Whether the world stands still while the ride is paused.
    virtual bool AllowPauseTime() const { return true; }

    // ---- The course of a ride

    /// Makes this the current mode.
    void Init();
    void AssignPlayer(VehicleController& car);
    void Start();
    void OnPlayerDefinitelyCrashed() { GameOver(); }

    // Modes that override these call the base, too.

    virtual void OnPlayerCrashed();
    virtual void OnPlayerRevived();
    /// The ride is over; a mode may also end it by itself. It ends once.
    virtual void GameOver();
    virtual void Exit();

    /// Game time from the start to now or to the ride's end, crashes included, plus what was carried over.
    double GetTimeSinceStartRaw() const;
    /// Carries the ride's clock over into `GetTimeSinceStartRaw`.
    void SetCurrentLifetimeToPrev() { prevIncarnationTime = TimeSinceStart(); }

    VehicleController* CurrentPlayer() const { return playerCar; }

    /// Raised after a car was assigned.
    Event<>& PlayerAssigned() { return playerAssigned; }
    /// Raised whenever something has changed that the display shows.
    Event<>& OnUpdateView() { return updateView; }
    Event<>& OnGameOver() { return gameOver; }

    // The following functions are for the developers' mode editor.

    virtual std::string GetStringedView() const;
    virtual std::string GetJsonData() const;
    /// A text that doesn't fit raises DataError, and changes nothing.
    virtual void SetData(const std::string& json);

protected:
    GameMode() = default;

    /// Called when the mode has become the current one.
    virtual void Entry() = 0;
    virtual void OnStart() = 0;
    virtual void OnPlayerAssigned() {}

private:
    void RunClock();
    void LogAnalytics() const;
    void RestoreFrontalAlert();

    GameModeInfo info;
    HealthBarOptions healthBarOptions = HealthBarOptions::None;
    int requiredTimelineLevel = 0;  ///< 0 for everybody
    ActivationType powerupActivationType = ActivationType::Automatic;
    ActivationType weaponActivationType = ActivationType::Manually;
    bool allowFrontalAlert = true;  ///< false switches the player's alert off until the end of the ride

    Handle<VehicleController> playerCar;
    bool isOver = false;
    double startTime = 0;            ///< game time
    double prevIncarnationTime = 0;  ///< seconds
    Disposable clock;
    std::optional<bool> playersFrontalAlert;  ///< to be restored

    Event<> playerAssigned;
    Event<> updateView;
    Event<> gameOver;
};

/// A ride without rules.
class GameMode::None final : public GameMode {
    DECLARE_TYPE(None)
public:
    static None& Instance();

protected:
    void Entry() override {}
    void OnStart() override {}
};

}  // namespace Vrumble
