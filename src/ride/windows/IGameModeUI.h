#pragma once

#include <functional>

#include "ui/framework/views/IView.h"

namespace Engine {
class RectTransform;
class Transform;
}  // namespace Engine

namespace Vrumble {

class GameMode;
class VehicleController;

/// What the player sees during a ride. A component of the template "Prefabs/Game Modes/UI/" and the class name of the
/// mode; a mode without one gets "Dummy GameMode UI".
class IGameModeUI {
public:
    virtual ~IGameModeUI() = default;

    /// Right after its creation.
    virtual void Init(GameMode& mode) = 0;
    /// Again with each new car.
    virtual void OnPlayerAssigned(VehicleController& car) = 0;

    /// Where floating points appear. Null for nowhere.
    virtual RectTransform* EmergingTextContainer() const = 0;
    // Null for those that it doesn't have.
    virtual IView<>* WeaponPresenter() const = 0;
    virtual IView<>* PowerUpButton() const = 0;

    // The game stands still until `onHide` runs. It has to run also when there is no tip to show.

    virtual void CreateAndShowWeaponTip(Transform& parent, std::function<void()> onHide) = 0;
    virtual void CreateAndShowPowerupTip(Transform& parent, std::function<void()> onHide) = 0;
};

}  // namespace Vrumble
