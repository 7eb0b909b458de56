/*
 * Builds the event for a ride's start from the car, the current mode, the start option and the
 * mission's level.
 */
#include "ride/RideEvents.h"

#include "scoring/missions/MissionController.h"

namespace Vrumble::EVENT {

EventParams MODE::START(const std::string& modelName, GameStartOptions option) {
    return CUSTOM("START").Car(modelName).CurrentMode(option).Param("mission_level",
                                                                    MissionController::CurrentMission().Level());
}

}  // namespace Vrumble::EVENT
