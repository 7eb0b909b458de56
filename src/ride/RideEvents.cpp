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

}  // namespace Vrumble::EVENT
