#pragma once

#include <vector>

#include "app/adverts/RideBasedAd.h"
#include "engine/assets/AssetReference.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ride/CarInitableBehaviourService.h"

namespace Engine {
class Button;
class Canvas;
struct Placement;
}  // namespace Engine

namespace Vrumble {

class EndgameWindows;
class EnemySpawner;
class GameModeService;
class GameOverWindow;
class MissionWindow;
class RefuelWindow;
class StatsScreen;

/// Leads through one ride, from the car that waits for Go to the results. The next ride begins with the scene anew.
///
/// However a ride ends, it ends once: by a crash that nobody revives from, by its mission, or by the rules of its mode.
class GameService final : public DisposableBehaviour {
    DECLARE_TYPE(GameService)
public:
    /// Raised when the screen at the end of the ride is shown.
    static Event<>& OnShowGameover();

    /// The player's latest one, also when it is a wreck. Null when it is gone.
    VehicleController* CurrentCar() const { return currentCar; }
    bool MissionCompleted() const;
    /// Where the windows go that cover all.
    Transform& OfferParent() const;

    // The buttons call these.

    void OnGoClicked();
    void OnHomeButtonClick();
    void OnNextButtonClick() { Restart(); }
    void Restart();
    void PlayerFire();
    void OpenDiscordLink();
    /// Before the results. Goes on to them at once when there is no such offer.
    void ShowInstantOffer();
    void ShowRefuelWindow();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDisposing() override;

private:
    enum class Stage { Waiting, Riding, Crashed, Over };

    void ShowMission();
    void CreatePlayerCar(const Placement& place);
    void StartRide();
    void LaunchCar();

    void LoadHandlingHint();
    void StartHandlingHint(const SceneObject* source);
    void OnHandlingLearned();

    void OnPlayerCarDestroyed();
    void StopRide();
    void PrepareStandings();
    void OfferRevival();
    void RevivePlayer();
    void OnReviveRefused();

    void OnMissionCompleted();
    void OnModeOver();
    void EndRide(double secondsToResults);
    void ShowGameOverScreen();
    void OnGameOverScreenTaped();
    void OpenInstantOffer(const SceneObject* source);
    void ShowStatswindow();

    void OnNotEnoughFuel();
    void OnRefueled();
    void OnRefuelRefused() { OnHomeButtonClick(); }
    void OnFocusChanged(bool hasFocus);

    Handle<EnemySpawner> spawner;
    Handle<GameModeService> gameModeService;
    std::vector<Handle<CarInitableBehaviourService>> carInitableServices;
    Handle<Canvas> bigCanvas;  ///< of the windows that cover all
    Handle<Button> goButton;
    Handle<Button> homeButton;
    Handle<SceneObject> waitScreen;  ///< active until Go
    Handle<SceneObject> gameScreen;  ///< active from then on, until the results
    Handle<MissionWindow> questWindow;
    Handle<EndgameWindows> endgameWindows;  ///< without them, each crash ends the ride
    Handle<GameOverWindow> gameOverWindow;
    Handle<Transform> refuelWindowParent;
    AssetReference tutorialHints;  ///< a template with a HandlingHint
    Handle<Transform> tutorialParent;
    AssetReference onetimeOfferView;  ///< a template with an OfferWindow

    Stage stage = Stage::Waiting;
    bool teachesHandling = false;
    bool isMissionDone = false;  ///< in this ride, which has to end by it
    Handle<VehicleController> currentCar;
    RideBasedAd rideBasedAd;
    Handle<StatsScreen> statsWindow;
    Handle<RefuelWindow> refuelWindow;
};

}  // namespace Vrumble
