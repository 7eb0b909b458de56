#pragma once

#include <vector>

#include "ride/GameMode.h"

namespace Vrumble {

class CopsSpawnerController;
class Location;
class LocationTimer;
class MissionCompleter;

/// A ride through the story. Its mission decides where it takes place and ends it; the area brings its own police, its
/// finish, and perhaps a countdown.
class Story : public GameMode {
    DECLARE_TYPE(Story)

public:
    /// Whether the menu leads to the story: it goes on somewhere, and the player hasn't a special mode to ride.
    static bool IsAvailable();
    /// Where the story takes the ride that is on, else the next one. Null when that is no story ride.
    static Location* RideLocation();

    // What the area has, or null. Known from the player's first car on: the mode is entered before the area stands.
    LocationTimer* GetLocationTimer() const { return locationTimer; }
    MissionCompleter* GetMissionCompleter() const { return missionCompleter; }

    void OnPlayerCrashed() override;
    void OnPlayerRevived() override;
    void GameOver() override;

protected:
    void Entry() override;
    void OnStart() override;
    void OnPlayerAssigned() override;

private:
    void OnTimerEnded(bool success);

    Handle<Location> location;  ///< stays when the mission is completed in the course of the ride
    std::vector<Handle<CopsSpawnerController>> copsSpawnerControllers;
    Handle<LocationTimer> locationTimer;
    Handle<MissionCompleter> missionCompleter;
    DisposableSet timerEnd;
};

}  // namespace Vrumble
