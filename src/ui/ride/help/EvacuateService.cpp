/*
 * Notices when the player's car is stuck and helps it in growing steps. OnFrame takes one speed
 * sample per time step; a low average makes Help show a notice on driving back, then turn the car
 * round, and finally search for a free place on a road it came by. Being walled in for long
 * enough, or a press of the button, leads straight to that search. RememberCell collects the cells
 * it tries, and a cooldown after a successful move suspends all checks.
 */
#include "ui/ride/help/EvacuateService.h"

#include <algorithm>
#include <numeric>

#include "core/physics/PhysicsExtensions.h"
#include "engine/input/Input.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "ride/GameMode.h"
#include "ride/police/SpawnPlaces.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/motion/RectMover.h"
#include "ui/framework/windows/LOG_UIEVENT.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {

DEFINE_TYPE(EvacuateService,
            BASES(CarInitableBehaviourService)
                FIELDS(acceptButton, backWardNotice, thumbs, keys, buttonShift, dampTime, calcTimeThreshold,
                       calcTimeStep, upperSpeedThreshold, lowerSpeedThreshold, checkRadius, maxLastRoadCells, cooldown)
                    CALLS(ShowButton, HideButton, StartEvacuation))

namespace {

constexpr float BackwardDistance = 2;  ///< m
constexpr int MostTurns = 3;           ///< what they don't free never gets out by itself
constexpr float LongestShutIn = 15;    ///< seconds; longer than it takes to drive round a house

}  // namespace

void EvacuateService::OnCreate() {
    buttonMover = acceptButton->Get<RectMover>();
    if (!buttonMover) buttonMover = acceptButton->Owner().Add<RectMover>();
    AddToThis(acceptButton->Clicked().Add([this] { StartEvacuation(); }));
    ShowNotice(false);
}

void EvacuateService::Init(VehicleController& player) {
    // Stopping the search during its cooldown would leave isCooldown set for good, so both are
    // reset together.
    search.Stop();
    isCooldown = false;
    HideButton();
    car = &player;
    timer = 0;
    shutInTime = 0;
    turns = 0;
    lastRoadCells.clear();
    const Roadmap* roads = Roadmap::Current();
    if (!roads) return;
    Cell cell = Map::Position2Cell(player.GetTransform().Position());
    if (!roads->IsRoad(cell)) {
        constexpr int Range = 4;
        auto near = roads->GetNearestRoadsInRange(cell, Range);
        const auto first = near.begin();
        // Seeds the list, so the search has a candidate before the car has reached a road. With no
        // road in range this is the default Cell.
        cell = first == near.end() ? Cell() : *first;
    }
    lastRoadCells.push_back(cell);
}

// ---- Is it stuck?

void EvacuateService::OnFrame() {
    if (isCooldown || !car) return;
    if (!car->GetEngine().IsRunning()) return EndHelp();
    timer += Time::Delta();
    if (timer < calcTimeStep) return;
    // Subtracting keeps the remainder: with a step of 0.5 s, a timer of 0.52 goes on from 0.02.
    timer -= calcTimeStep;
    RememberCell();
    shutInTime = IsShutIn() ? shutInTime + calcTimeStep : 0;
    if (shutInTime < LongestShutIn) return TakeSample();
    shutInTime = 0;
    StartEvacuation();
}

bool EvacuateService::IsShutIn() const {
    constexpr int RangeInCells = 3;    // the district isn't built further away
    constexpr float HalfWidth = 0.7f;  // m; a car doesn't fit through the slit between two houses
    const Roadmap* roads = Roadmap::Current();
    const Vector3 here = car->GetTransform().Position();
    if (!roads || roads->IsRoad(Map::Position2Cell(here))) return false;
    return std::ranges::none_of(roads->GetRoadsAround(here, RangeInCells, 0), [here](Cell road) {
        const Vector3 way = PhysicsExtensions::SetY(Map::Cell2Position(road) - here, 0);
        const Vector3 aside = Cross(Vector3::Up(), way.Normalized()) * HalfWidth;
        return !SpawnPlaces::IsWalledOff(here + aside + way, here + aside) &&
               !SpawnPlaces::IsWalledOff(here - aside + way, here - aside);
    });
}

void EvacuateService::RememberCell() {
    const Cell cell = Map::Position2Cell(car->GetTransform().Position());
    // The test for an empty list also guards Roadmap::Current(), as Init leaves the list empty
    // when there is no roadmap.
    if (lastRoadCells.empty() || !Roadmap::Current()->IsRoad(cell) || std::ranges::count(lastRoadCells, cell)) return;
    lastRoadCells.push_back(cell);
    if (int(lastRoadCells.size()) > maxLastRoadCells) lastRoadCells.pop_front();
}

// Keeps a sliding window of calcTimeThreshold / calcTimeStep speeds; 3 s in steps of 0.5 s would
// make 6. Every branch of Help shortens the list, so the window doesn't grow while the car is
// stuck. An average between the two thresholds changes nothing, which keeps the help from
// flickering.
void EvacuateService::TakeSample() {
    speeds.push_back(car->GetSpeedCoeff());
    if (IsNoticeShown() && DrivesAgain()) return HideButton();
    if (speeds.size() < std::size_t(calcTimeThreshold / calcTimeStep)) return;
    const float average = std::accumulate(speeds.begin(), speeds.end(), 0.f) / float(speeds.size());
    if (average < lowerSpeedThreshold) return Help();
    speeds.pop_front();
    if (average < upperSpeedThreshold) return;
    turns = 0;
    EndHelp();
}

bool EvacuateService::DrivesAgain() const {
    constexpr int Samples = 4;  // fewer may be a jolt
    return speeds.size() >= Samples && std::all_of(speeds.end() - Samples, speeds.end(),
                                                   [this](float speed) { return speed >= lowerSpeedThreshold; });
}

void EvacuateService::EndHelp() {
    // HideButton empties the samples, so calling it with nothing on display would restart the
    // window whenever the car drives well.
    if (buttonMover->Moved() || IsNoticeShown()) HideButton();
}

// With room behind and no lesson running, low averages lead to the notice, three turns and then
// the search. With no room, the first one turns the car at once and the second starts the search.
void EvacuateService::Help() {
    const bool isBackwardAvailable = CarExtensions::IsBackwardAvailable(*car, BackwardDistance);
    // One lesson at a time. The new tutorial's course has none that would show how to drive back just then.
    const bool isLearning = Tutorial::Flags::Show::HandlingHint() && !Tutorial::UseNewTutorial();
    if (!IsNoticeShown() && isBackwardAvailable && !buttonMover->Moved() && !isLearning) {
        ShowNotice(true);
        speeds.clear();
    } else if (buttonMover->IsProcessing()) {
        speeds.pop_front();
    } else if (turns >= MostTurns || (turns > 0 && !isBackwardAvailable)) {
        StartEvacuation();  // if that finds nothing, the next try turns it again
    } else {
        Evacuate();
    }
}

bool EvacuateService::IsNoticeShown() const {
    return backWardNotice->IsEnabled();
}
void EvacuateService::ShowNotice(bool value) {
    backWardNotice->SetEnabled(value);
    thumbs->SetActive(Input::IsByFinger());
    keys->SetActive(!Input::IsByFinger());
}

void EvacuateService::ShowButton() {
    ShowNotice(false);
    buttonMover->MoveTowards(buttonShift, dampTime);
}

void EvacuateService::HideButton() {
    speeds.clear();
    buttonMover->ResetPos();
    ShowNotice(false);
}

// ---- Help

void EvacuateService::Evacuate() {
    speeds.clear();
    ++turns;
    const Transform& place = car->GetTransform();
    const auto turned = Quaternion::Euler(0, place.LocalRotation().EulerAngles().y + 180, 0);
    // Lies behind the old heading: a car at z = 0 that faces +z is put at z = -2, facing back.
    const Vector3 further = place.Position() + turned * Vector3::Forward() * BackwardDistance;
    // A wall that a car is put into throws it high into the air.
    Place(IsFree(further) ? further : place.Position(), turned);
}

void EvacuateService::Evacuate(Vector3 targetPos) {
    car->GetBody()->SetVelocity({});
    car->GetBody()->SetAngularVelocity({});
    Place(targetPos, {});
}

void EvacuateService::Place(Vector3 position, Quaternion rotation) {
    Body& body = *car->GetBody();
    body.GetTransform().SetRotation(rotation);
    body.GetTransform().SetPosition(position);
    const GameMode* mode = GameMode::Current();
    LOG_UIEVENT::CLICK("evacuate", "gameplay-" + std::string(mode ? mode->GetType().name : ""));
}

void EvacuateService::StartEvacuation() {
    HideButton();
    turns = 0;
    search = Run(FindFreePlace(this));
}

Routine EvacuateService::FindFreePlace(Handle<EvacuateService> service) {
    constexpr int AttemptsInFrame = 4;
    // Copied, as the search spreads over frames in which RememberCell may change the list. The
    // oldest cell comes first.
    const std::deque<Cell> cells = service->lastRoadCells;
    Cell direction(1, 1);
    for (std::size_t i = 0; i < cells.size(); ++i) {
        if (i > 0 && i % AttemptsInFrame == 0) co_await NextFrame();
        const Vector3 place = Map::Cell2Position(cells[i]) + Map::Cell2Position(direction) * 0.25f;
        direction = direction.TurnClockwise();
        // Where the car came by long ago, the district may be gone.
        if (!SpawnPlaces::FindGround(place) || !service->IsFree(place)) continue;
        service->Evacuate(place);
        // Set only after a move. A search that finds nothing ends without a cooldown, so OnFrame
        // goes on checking.
        service->isCooldown = true;
        co_await Seconds(service->cooldown);
        service->isCooldown = false;
        co_return;
    }
}

bool EvacuateService::IsFree(Vector3 position) const {
    constexpr float OverRoad = 0.2f;  // m, so that the road itself doesn't count
    // Puts the lowest point of the sphere 0.2 m above the position: with a radius of 1.5 the
    // middle is at 1.7. The car's own colliders don't count, so a place that it partly covers can
    // still be free.
    const Vector3 middle = position + Vector3::Up() * (checkRadius + OverRoad);
    return std::ranges::all_of(Physics::OverlapSphere(middle, checkRadius, AllLayers, Triggers::Ignored),
                               [this](const Collider* found) { return found->GetBody() == car->GetBody(); });
}

}  // namespace Vrumble
