#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Canvas;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class CarBehaviour;
class CarSelectService;
class EnemySpawner;
class GameMode;
class GameModeService;

/// The developers' test ride: choose an older car, launch it against the police, and begin again.
class SelectCarMenu final : public Component {
    DECLARE_TYPE(SelectCarMenu)
public:
    /// Null when it is gone.
    CarBehaviour* CurrentCar() const;

    // The buttons call these.

    void LaunchCar();
    void SetMainScreenActive(bool value);
    void RestartLevel();

    /// Takes a new car as the current one.
    void OnCarUpdated(CarBehaviour& controller);
    /// Shows the screen, and stops the police.
    void ShowGameOverScreen();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    Handle<SceneObject> mainScreen;
    Handle<Canvas> gameOverScreen;
    Handle<EnemySpawner> spawner;             ///< may be missing
    Handle<GameModeService> gameModeService;  ///< may be missing
    Handle<GameMode> mode;                    ///< in place of the one that the player has chosen
    Handle<CarSelectService> carSelectService;
    Handle<SpriteImage> healthBar;

    Handle<CarBehaviour> currentController;
    bool isLaunched = false;
    bool escapeLeavesField = false;  ///< the key went down while somebody was typing
};

}  // namespace Vrumble
