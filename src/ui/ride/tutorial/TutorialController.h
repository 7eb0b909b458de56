#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/EventList.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"

namespace Engine {
class CanvasGroup;
class Transform;
}  // namespace Engine

namespace Vrumble {

class BaseScriptableReward;
class BaseTriggerComponent;
class CarInitableBehaviourService;
class Checkpointer;
class CopsSpawner;
class PauseMenu;
class PlayableArcadeCarAsset;
class PowerUpButton;
class VehicleController;
class WeaponPresenter;
struct InteractionEntry;

/// Leads a new player along the tutorial's course. No game mode runs there: it gives the player a car, and another one
/// at the last checkpoint after each crash, and pays the reward behind the finish.
class TutorialController final : public DisposableBehaviour {
    DECLARE_TYPE(TutorialController)
public:
    /// Completes that step and those before it. Capital letters don't count; raises ArgumentError for a name that no
    /// step has.
    void OnStepCompleted(const std::string& stepName);
    void ShowHUD() { SetHudShown(true); }
    void HideHUD() { SetHudShown(false); }

    /// The next of the police's targets, round and round. Null when there are none.
    Transform* NextTarget();

    EventList<> PlayerCrashed;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDisposing() override;

private:
    void SetHudShown(bool value) const;
    void HideThumbButtons() const;
    void SetPaused(bool value);
    void OpenPauseMenu();
    void CreatePlayerCar();
    void OnPlayerCrashed();
    void OnFinishTouched(const InteractionEntry& entry);
    void GainReward();

    Handle<PlayableArcadeCarAsset> playerCarAsset;
    Handle<Checkpointer> checkpointer;
    std::string damageMode = "Survival";  ///< the game mode by whose rules hits hurt
    Handle<Transform> targetsRoot;        ///< rides along with the player's car
    std::vector<Handle<Transform>> targets;
    std::vector<Handle<CopsSpawner>> copsSpawners;
    std::vector<Handle<CarInitableBehaviourService>> services;
    std::vector<Handle<View<>>> views;  ///< the game stands still while one is shown
    Handle<PauseMenu> pauseMenu;
    Handle<CanvasGroup> hud;
    Handle<WeaponPresenter> weaponPresenter;
    Handle<PowerUpButton> powerUpButton;
    Handle<BaseTriggerComponent> finishTrigger;
    Handle<BaseScriptableReward> reward;

    Handle<VehicleController> currentCar;
    Vector3 targetsOffset;  ///< from the car
    std::size_t nextTarget = 0;
    bool isPaused = false;
    bool isFinished = false;
};

}  // namespace Vrumble
