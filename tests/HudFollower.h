#pragma once

#include <algorithm>
#include <cmath>
#include <optional>
#include <set>
#include <vector>

#include "carlogic/ai/RoadRoute.h"
#include "combat/pickups/CollectablePowerup.h"
#include "combat/weapons/WeaponPowerupSpawner.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "ride/modes/Story.h"
#include "ride/modes/Zombie.h"
#include "ride/modes/chasing/Compass.h"
#include "scoring/missions/MissionController.h"
#include "ui/framework/buttons/Pointer.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/IInput.h"
#include "vehicles/driving/TouchInput.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/props/Interactable.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {

/// Plays like somebody who reads the display: follows its arrows, else goes for what the story's quests or the mode ask
/// for, else roams. It has only left, right and back.
class HudFollower final : public IInput {
public:
    /// As long as it lives, it is the game's input.
    HudFollower() { TouchInput::OverrideInput(*this); }
    /// One who wants to get on in the game: also takes the pickups on its way, and goes for what the mission asks for
    /// in every mode. It only decides; whoever owns it presses the keys.
    explicit HudFollower(Random ways) : isAmbitious(true), random(ways) {}
    ~HudFollower() { TouchInput::OverrideWithDefault(); }

    /// Decides what to do in the next frame.
    void Think() {
        const VehicleController* car = VehicleRegistry::CurrentPlayer();
        if (!CarExtensions::IsInGame(car) || !car->GetEngine().IsRunning()) return;
        const Transform& place = car->GetTransform();
        if ((untilLook -= Time::Delta()) <= 0) {
            untilLook = 0.15f;
            aim = AroundWalls(place, AlongRoads(place, ChooseGoal(place)));
        }
        const float angle = Bearing(place, aim), speed = car->PhysicalModel()->GetSpeed();
        steer = std::abs(angle) < 5 ? 0.f : angle > 0 ? 1.f : -1.f;
        brakes = std::abs(angle) > 55 && speed > 11;
        backingTime -= Time::Delta();
        standingTime = speed < 1.5f ? standingTime + Time::Delta() : 0;
        if (standingTime > 0.7f) standingTime = 0, backingTime = 0.9f;
    }

    const char* InputName() const override { return "display follower"; }
    bool IsDoubleSideTouch() const override { return brakes || backingTime > 0; }
    float GetMainAxis() const override { return steer; }

private:
    /// Degrees to the right.
    static float Bearing(const Transform& place, Vector3 point) {
        return -PhysicsExtensions::AngleTo(place, PhysicsExtensions::SetY(point, place.Position().y));
    }

    /// What there is of a kind. Searching the scene costs more than a frame, so the ambitious one, which rides for
    /// hours, does it only now and then.
    template <class T>
    struct Seen {
        const std::vector<Handle<T>>& Now(bool remembers) {
            if (!remembers || Time::Now() >= nextSearch) {
                const std::vector<T*> found = Scenes::FindAll<T>();
                all.assign(found.begin(), found.end());
                nextSearch = Time::Now() + 2;
            }
            std::erase_if(all, [](const T* each) { return !each || !each->Owner().IsActive(); });
            return all;
        }
        std::vector<Handle<T>> all;
        double nextSearch = 0;  ///< game time
    };

    Vector3 ChooseGoal(const Transform& place) {
        if (const Transform* pickup = isAmbitious ? PickupAhead(place) : nullptr) return pickup->Position();
        if (const auto point = Pointed(place)) return *point;
        if (const Transform* prey = NearestPrey(place)) return prey->Position();
        if (!stroll || Distance(*stroll, place.Position()) < 14 || Distance(*stroll, place.Position()) > 70) {
            const Quaternion turn = Quaternion::Euler(0, random.Real(-80, 80), 0);
            const Roadmap* roads = Roadmap::Current();
            stroll = roads ? Map::Cell2Position(roads->GetNearestRoad(place.Position() + turn * place.Forward() * 45))
                           : turn * place.Position().Normalized() * -22;
        }
        return *stroll;
    }

    /// The nearest place that an arrow shows. An arrow hides on the last metres, which one drives from memory.
    std::optional<Vector3> Pointed(const Transform& place) {
        if (const Compass* compass = Compass::Instace(); compass && compass->IsActive() && compass->Target())
            return compass->Target()->Position();
        std::optional<Vector3> nearest;
        for (const Pointer* pointer : pointers.Now(isAmbitious)) {
            const Vector3 point = pointer->TargetPosition();
            if (pointer->IsVisible() &&
                (!nearest || Distance(point, place.Position()) < Distance(*nearest, place.Position())))
                nearest = point;
        }
        if (nearest) remembered = *nearest, forgetsAt = Time::Now() + 2;
        return Time::Now() < forgetsAt ? std::optional(remembered) : std::nullopt;
    }

    const Transform* PickupAhead(const Transform& place) {
        const auto isOnTheWay = [&](const Transform& pickup) {
            return Distance(pickup.Position(), place.Position()) < 16 &&
                   std::abs(Bearing(place, pickup.Position())) < 35;
        };
        for (const Component* crate : crates.Now(true))
            if (isOnTheWay(crate->GetTransform())) return &crate->GetTransform();
        for (const Component* powerup : powerups.Now(true))
            if (isOnTheWay(powerup->GetTransform())) return &powerup->GetTransform();
        return nullptr;
    }
    const Transform* NearestPrey(const Transform& place) {
        const bool isStory = dynamic_cast<Story*>(GameMode::Current());
        std::set<std::string> wanted;
        if (isStory || isAmbitious)
            for (const auto& quest : MissionController::CurrentMission().Quests)
                if (!quest.IsCompleted()) wanted.insert(quest.TypeName());

        const Transform* best = nullptr;
        float least = 0;
        const auto consider = [&](const Transform& prey) {
            const float effort = Distance(prey.Position(), place.Position()) +
                                 std::abs(Bearing(place, prey.Position())) / 4;  // a turn is a detour
            if (isAmbitious && !isStory && effort > 35) return;                  // out of the picture, or behind
            if (!best || effort < least) best = &prey, least = effort;
        };
        if (wanted.contains("kill.cop_car") || dynamic_cast<Zombie*>(GameMode::Current()))
            for (const VehicleController* enemy : VehicleRegistry::GetGroup(CarGroup::Cop))
                consider(enemy->GetTransform());
        if (!wanted.empty())
            for (const Interactable* prop : props.Now(isAmbitious))
                if (wanted.contains(prop->ScoreEventType()) && !prop->Activator()) consider(prop->GetTransform());
        return best;
    }

    Vector3 AlongRoads(const Transform& place, Vector3 goal) {
        if (!Roadmap::Current() || Distance(place.Position(), goal) < 14 || !route.Find(place.Position(), goal))
            return goal;
        return route.GetPointAhead(place.Position(), 12);
    }

    /// The free direction that is nearest to the goal's.
    static Vector3 AroundWalls(const Transform& place, Vector3 goal) {
        const Vector3 eye = PhysicsExtensions::SetY(place.Position(), 1);
        const Vector3 way = PhysicsExtensions::SetY(goal, 1) - eye;
        const float reach = std::min(way.Length(), Roadmap::Current() ? 8.f : 20.f);
        const float ownSide = Bearing(place, goal) > 0 ? -1 : 1;
        for (const float turn : {0, 15, -15, 30, -30, 45, -45, 65, -65, 90, -90}) {
            const Vector3 direction = Quaternion::Euler(0, turn * ownSide, 0) * way.Normalized();
            const auto isBlocked = [&](float aside) {
                const auto hit = Physics::CastRay(eye + Vector3(direction.z, 0, -direction.x) * aside, direction, reach,
                                                  Layers({0, 1}), Triggers::Ignored);
                return hit && !hit->collider->GetBody();
            };
            if (!isBlocked(0) && !isBlocked(-1.4f) && !isBlocked(1.4f))
                return turn == 0 ? goal : eye + direction * reach;
        }
        return goal;
    }

    bool isAmbitious = false;
    Random random{3};
    Seen<Pointer> pointers;
    Seen<Interactable> props;
    Seen<WeaponSystem::WeaponPowerupSpawner> crates;
    Seen<CollectablePowerup> powerups;
    RoadRoute route;
    Vector3 aim;
    Vector3 remembered;
    std::optional<Vector3> stroll;  ///< where it roams to
    double forgetsAt = 0;           ///< game time
    float untilLook = 0;            ///< seconds
    float steer = 0;
    bool brakes = false;
    float standingTime = 0;  ///< seconds
    float backingTime = 0;   ///< seconds for which it still backs off
};

}  // namespace Vrumble
