#pragma once

#include <optional>
#include <queue>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "legacy/missions/Mission_legacy.h"

namespace Engine {
class Animator;
class AudioSource;
}  // namespace Engine

namespace Vrumble::Legacy {

/// Gives the first game one mission after the other, from a list that goes round; targets grow with every fifth. A
/// completed one wins the game and opens a car. The first manager created stays, and counts until the program ends.
class MissionManager_legacy final : public Component {
    DECLARE_TYPE(MissionManager_legacy)

public:
    using Types = MissionData_legacy::Types;

    static MissionManager_legacy* Instance();

    /// The highest zone that may be played.
    int BiomeUnlocked() const { return biomeUnlocked; }
    /// Null when there are no missions.
    Mission_legacy* GetCurrentMission() { return activeMission ? &*activeMission : nullptr; }
    /// The index of the last mission with that name, or -1.
    int GetMission(const std::string& name) const;

    // Progress, which counts when the active mission is of that type.
    void Increment(Types type) { AddValue(type, 1); }
    void AddValue(Types type, int value);
    void SetValue(Types type, int value);

    /// The active mission reports that it is completed.
    void Complete();
    /// The mission that is due begins without progress.
    void ReloadActiveMission();
    void GameEnd() { ReloadActiveMission(); }
    /// Takes the active mission's progress away.
    void ReloadMissions();

    /// Brings the popup with the active mission's description.
    void MissionPopupsUpdate();
    /// Takes the popup away for the game.
    void ShowMissions();
    /// Plays the award, and wins the game.
    void ShowCompleted(int id);

protected:
    void OnCreate() override;
    void OnStart() override { ReloadActiveMission(); }
    void OnFrame() override;

private:
    struct MissionPopup {
        REFLECT_RECORD(MissionPopup, FIELDS(popup, missionDescription))

        Handle<SceneObject> popup;
        Handle<Text> missionDescription;
    };

    std::vector<Handle<MissionData_legacy>> missions;
    int missionIndex = 0;  ///< missions completed so far
    int biomeUnlocked = 2;
    Handle<SceneObject> screen;  ///< holds all that it shows; inactive in the scenes of the live game
    Handle<Animator> animator;   ///< knows the boolean "Hide" and the trigger "Award"
    Handle<AudioSource> awardSound;
    Handle<Text> awardDescription;
    MissionPopup missionPopup;

    std::optional<Mission_legacy> activeMission;
    std::queue<int> completedQueue;  ///< missions that are still to be shown
    float missionShowing = 0;        ///< seconds until the next can be
};

}  // namespace Vrumble::Legacy
