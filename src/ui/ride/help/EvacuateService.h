#pragma once

#include <deque>

#include "engine/math/Quaternion.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "ride/CarInitableBehaviourService.h"
#include "world/map/Cell.h"

namespace Engine {
class Button;
class Canvas;
}  // namespace Engine

namespace Vrumble {

class RectMover;

/// Helps a player's car that is stuck. One that has crawled for a while gets a notice how to drive back, if there is
/// room, and is turned round when that doesn't help. One that stays stuck is put on the road that it came by, and so is
/// one in a closed yard, however it dashes about there.
class EvacuateService final : public CarInitableBehaviourService {
    DECLARE_TYPE(EvacuateService)
public:
    void Init(VehicleController& player) override;

    // A button that helps at once. Nothing shows it by itself.

    void ShowButton();
    /// Hides the button and its notice, and forgets the measurements so far.
    void HideButton();

    /// Looks for a free place near where the car was, a few in each frame.
    void StartEvacuation();
    /// Turns the car round on its wheels, and takes it a bit further on if there is room.
    void Evacuate();
    void Evacuate(Vector3 targetPos);

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    static Routine FindFreePlace(Handle<EvacuateService> service);

    /// Whether walls stand between the car and every road nearby.
    bool IsShutIn() const;
    void RememberCell();
    void TakeSample();
    bool DrivesAgain() const;
    void Help();
    void EndHelp();
    void Place(Vector3 position, Quaternion rotation);
    /// Whether nothing but the car itself is at that position.
    bool IsFree(Vector3 position) const;
    bool IsNoticeShown() const;
    void ShowNotice(bool value);

    Handle<Button> acceptButton;
    Handle<Canvas> backWardNotice;
    Handle<SceneObject> thumbs;        ///< the notice's part for players who use fingers
    Handle<SceneObject> keys;          ///< the notice's part for players who don't
    Vector2 buttonShift{0, 400};       ///< units from where the button hides to where it is seen
    float dampTime = 0.5f;             ///< seconds that takes
    float calcTimeThreshold = 5;       ///< seconds that the speed is measured for
    float calcTimeStep = 0.15f;        ///< seconds from one sample to the next
    float upperSpeedThreshold = 0.4f;  ///< part of the car's top speed at which it moves freely
    float lowerSpeedThreshold = 0.2f;  ///< below, it is stuck
    float checkRadius = 2;             ///< m around a car that have to be free where it is put
    int maxLastRoadCells = 4;
    float cooldown = 2;  ///< seconds without a check after the car was put elsewhere

    Handle<RectMover> buttonMover;
    Handle<VehicleController> car;
    float timer = 0;                 ///< seconds since the last sample
    std::deque<float> speeds;        ///< the last samples, as parts of the top speed
    std::deque<Cell> lastRoadCells;  ///< that the car came by, the oldest first; empty without roads
    float shutInTime = 0;            ///< seconds for which no road was in reach
    int turns = 0;                   ///< since it last moved freely or was put on a road
    bool isCooldown = false;
    RoutineHandle search;
};

}  // namespace Vrumble
