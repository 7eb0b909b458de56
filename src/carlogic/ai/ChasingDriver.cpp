#include "carlogic/ai/ChasingDriver.h"

#include <algorithm>
#include <cmath>

#include "carlogic/ai/ITargetProvider.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "world/map/Map.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

constexpr float NearPartOfSector = 0.6f;  ///< squared distance to a near target, as a part of a sector's area
constexpr float SightInSectors = 2;       ///< a target further away is out of sight
constexpr float LookInterval = 0.1f;      ///< seconds between two looks at what is in the way
constexpr float PathInterval = 0.2f;      ///< seconds between two searches for the next road square
constexpr float FlankDistance = 2;        ///< m from the target's middle
constexpr float SideInterval = 2;         ///< seconds until it goes for the other flank
constexpr float LightMass = 300;          ///< kg; what weighs less is run over

// Steering.
constexpr float RoadLookahead = 10;  ///< m; the point on the road that it steers to
constexpr float EasedAngle = 90;     ///< degrees off the way from which on the wheel is turned at once
constexpr float ReverseAngle = 120;  ///< degrees; it backs up to what is further behind

// Speed.
constexpr float CatchUpDistance = 22;  ///< m; a target further away gets out of sight
constexpr float BendLookahead = 0.8f;  ///< seconds to the point that shows how the road bends
constexpr float SharpBend = 60;        ///< degrees
constexpr float BrakingMargin = 4;     ///< m/s too fast from which it brakes instead of rolling

// A car that can't get on backs off and tries again.
constexpr float StandingSpeed = 1.5f;  ///< m/s
constexpr float Patience = 0.4f;       ///< seconds

bool IsNear(float distance) {
    return distance * distance < NearPartOfSector * float(Map::SqrSectorSize());
}

}  // namespace

ChasingDriver::ChasingDriver(VehicleController& host, std::shared_ptr<ITargetProvider> targetProvider,
                             const ChaseSettings& settings)
    : host(&host),
      targetProvider(std::move(targetProvider)),
      settings(settings),
      maxSpeed(host.GetEngine().MaxSpeed() * settings.moveStats.maxSpeedMultiplier),
      writtenMaxSpeed(host.GetEngine().MaxSpeed()),
      sinceLook(settings.plansAhead ? LookInterval : 0) {
    const Transform* target = this->targetProvider->GetTarget();
    if (target && !settings.plansAhead) {
        destination = ChooseTargetPoint(*target);
        InitCarBaseState(destination);
    } else if (target && route.Find(Place().Position(), target->Position())) {
        InitCarBaseState(route.GetPointAhead(Place().Position(), float(Map::SectorSize())));
    }
    SetHaste(1);
    if (settings.style == AIStyle::Sensor) sensor = CreateSensor();
}

Transform& ChasingDriver::Place() const {
    return host->GetTransform();
}

float ChasingDriver::Speed() const {
    return host->PhysicalModel()->GetSpeed();
}

void ChasingDriver::InitCarBaseState(Vector3 firstDestination) {
    const Vector3 way = (firstDestination - Place().Position()).Normalized();
    const Vector3 direction = PhysicsExtensions::SetY(way, 0);
    if (direction == Vector3()) return;  // it stands on its target already
    const int flags = int(settings.initialParams);
    if (flags & int(CarInitialFlags::Rotate)) Place().SetRotation(Quaternion::LookRotation(direction));
    if (flags & int(CarInitialFlags::SetVelocity))
        host->GetBody()->SetVelocity(direction * (settings.initialSpeed * host->GetEngine().MaxSpeed()));
}

ThreeRaySensor ChasingDriver::CreateSensor() const {
    const Bounds& bounds = host->PhysicalModel()->GetBounds();
    ThreeRaySensor result(Place(), settings.sensorConfig);
    result.SetLocalOriginOffset(bounds.center + Vector3::Forward() * (settings.forwardOffsetScale * bounds.size.z / 2));
    result.SetWidth(bounds.size.x * settings.widthScale);
    result.SetIgnore([this](const Transform& hit) {
        if (&hit == targetProvider->GetTarget() || &hit == &Place()) return true;
        const auto* body = hit.Get<Body>();
        return settings.plansAhead && body && body->Mass() < LightMass;
    });
    return result;
}

DrivingInput ChasingDriver::Drive() {
    const Transform* target = CarExtensions::IsInGame(host) ? targetProvider->GetTarget() : nullptr;
    if (!target) return input;
    if (settings.plansAhead || !sensor) SwapSides();
    if (settings.plansAhead) {
        ChooseDestination(*target);
    } else {
        SelectTargetPosition(*target);
    }
    if (!CarExtensions::IsInGame(host)) return {};  // there was no way
    input = sensor ? SteerAround() : SteerDirectly();
    return settings.backOffTime > 0 ? BackOff(input) : input;
}

void ChasingDriver::SwapSides() {
    sideTime += Time::Delta();
    if (sideTime < SideInterval) return;
    side = -side;
    sideTime = 0;
}

void ChasingDriver::SelectTargetPosition(const Transform& target) {
    sinceLook += Time::Delta();
    if (sinceLook <= LookInterval) return;
    destination = target.Position();
    const float distance = Distance(Place().Position(), destination);
    if (IsNear(distance)) {
        destination += target.Right() * (FlankDistance * side);
        SetHaste(GetHaste(target, distance));
    } else if (sinceLook > PathInterval) {
        sinceLook = 0;
        destination = ChooseTargetPoint(target);
    }
}

Vector3 ChasingDriver::ChooseTargetPoint(const Transform& target) {
    const Cell here = Map::Position2Cell(Place().Position()), there = Map::Position2Cell(target.Position());
    if (here.EqualsOrNeighbor(there)) return target.Position();
    SetHaste(GetHaste(target, Distance(Place().Position(), target.Position())));
    const Roadmap* roads = Roadmap::Current();
    const std::vector<Cell> path = roads ? roads->FindPath(here, there) : std::vector{there};
    if (path.empty()) GiveUp();
    return path.size() > 1 ? Map::Cell2Position(path[1]) : target.Position();
}

void ChasingDriver::ChooseDestination(const Transform& target) {
    const float distance = Distance(Place().Position(), target.Position());
    SetHaste(GetHaste(target, distance));

    Vector3 goal = target.Position();
    if (IsNear(distance)) goal += target.Right() * (FlankDistance * side);
    sinceLook += Time::Delta();
    if (sinceLook > LookInterval) {
        sinceLook = 0;
        LookAround(target, goal);
    }
    destination = seesTarget ? goal : route.GetPointAhead(Place().Position(), RoadLookahead);
}

void ChasingDriver::SetHaste(float haste) {
    VehicleEngine& engine = host->GetEngine();
    // A powerup or a hazard may have multiplied the engine's speed since the last frame. That has to hold.
    if (writtenMaxSpeed > 0) maxSpeed *= engine.MaxSpeed() / writtenMaxSpeed;
    engine.SetMaxSpeed(maxSpeed * haste);
    writtenMaxSpeed = engine.MaxSpeed();
}

float ChasingDriver::GetHaste(const Transform& target, float distance) const {
    if (IsNear(distance)) return settings.moveStats.GetSpeedchangeCoeff(target, Place());
    return distance > CatchUpDistance ? settings.catchUpHaste : 1;
}

void ChasingDriver::LookAround(const Transform& target, Vector3 goal) {
    const auto isFree = [this](Vector3 place) {
        return !sensor || sensor->IsFree(place, Distance(Place().Position(), place));
    };
    const float sight = SightInSectors * float(Map::SectorSize());
    seesTarget = Distance(Place().Position(), target.Position()) < sight && isFree(goal);
    detour.reset();
    if (seesTarget) return;
    if (!route.Find(Place().Position(), target.Position())) GiveUp();
    const Vector3 next = route.GetPointAhead(Place().Position(), RoadLookahead);
    if (!isFree(next)) detour = sensor->GetNextPointTo(next);
}

/// In the picture it drives on as well as it can: nobody may see a car blow up by itself.
void ChasingDriver::GiveUp() const {
    if (!CarExtensions::IsSeen(*host)) host->Crash(DamageSource::FromName("punish"));
}

DrivingInput ChasingDriver::SteerAround() const {
    const Vector3 goal = settings.plansAhead ? detour.value_or(destination) : sensor->GetNextPointTo(destination);
    const float angle = -PhysicsExtensions::AngleTo(Place(), goal);
    const bool reverses = std::abs(angle) >= ReverseAngle;
    const float lock = (angle >= 0) != reverses ? 1.f : -1.f;
    const float steer = settings.fullSteerAngle > 0 ? lock * std::min(std::abs(angle) / settings.fullSteerAngle, 1.f)
                                                    : Lerp(input.steer, lock, std::abs(angle) / EasedAngle);
    return {reverses ? -1 : GetThrottle(std::abs(angle)), steer};
}

/// Into bends it goes no faster than it can turn.
float ChasingDriver::GetThrottle(float bend) const {
    if (settings.bendSpeed <= 0) return 1;
    if (settings.plansAhead && !seesTarget) {
        const Vector3 ahead = route.GetPointAhead(Place().Position(), std::max(RoadLookahead, Speed() * BendLookahead));
        bend = std::max(bend, std::abs(PhysicsExtensions::AngleTo(Place(), ahead)));
    }
    const float excess = Speed() - std::max(settings.bendSpeed, maxSpeed * (1 - bend / SharpBend));
    return excess <= 0 ? 1 : excess <= BrakingMargin ? 0 : -1;
}

DrivingInput ChasingDriver::SteerDirectly() {
    const float distance = Distance(Place().Position(), destination);
    const float precision = settings.moveStats.GetPrecision(distance);
    const float angle =
        -PhysicsExtensions::AngleTo(Place(), PhysicsExtensions::SetY(destination, Place().Position().y));
    const float steer = isTurning ? (angle >= 0 ? 1.f : -1.f) : 0.f;
    isTurning = std::abs(angle) >= (isTurning ? precision / 3 : precision);
    return DrivingInput::CreateForward(steer * std::min(distance / float(Map::SectorSize()), 1.f));
}

DrivingInput ChasingDriver::BackOff(DrivingInput wanted) {
    const DrivingInput away{-wanted.forward, -wanted.steer};
    if (backingTime > 0) {
        backingTime -= Time::Delta();
        return away;
    }
    standingTime = Speed() < StandingSpeed ? standingTime + Time::Delta() : 0;
    if (standingTime < Patience) return wanted;
    standingTime = 0;
    backingTime = settings.backOffTime;
    return away;
}

}  // namespace Vrumble
