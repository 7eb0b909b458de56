#include "ride/RideEvents.h"

#include "ride/GameMode.h"
#include "scoring/missions/MissionController.h"

namespace Vrumble::EVENT {

EventParams MODE::START(const std::string& modelName, GameStartOptions option) {
    return CUSTOM("START")
        .Car(modelName)
        .Param("start_option", option == GameStartOptions::Restart ? "Restart" : "MainMenu")
        .Param("mode", GameMode::CurrentName())
        .Param("mission_level", MissionController::CurrentMission().Level());
}

EventParams MODE::POWERUP(const std::string& powerup) {
    return CUSTOM("POWERUP").Param("powerup", powerup).Param("mode", GameMode::CurrentName());
}

}  // namespace Vrumble::EVENT
