#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble::Legacy {

class Car_old;

/// Ties the cars to the game: starts the player's car with it, counts wrecked chasers, and ends it with the player's
/// crash. Nothing harms the player before the game, after it, or in the tutorial.
class Referee final : public Component {
    DECLARE_TYPE(Referee)

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    static void OnGameStateChanged();
    static void OnCrashed(Car_old& car);
};

}  // namespace Vrumble::Legacy
