/*
 * Keeps the player, the groups and the rules for single bodies in one shared `State`, while
 * `DamageableRegistry` holds which vehicles are registered at all. Registering enters a vehicle
 * there, tags its object and adds a `CollisionDamage` where needed. That component then asks
 * `GetDamageFactor` about a hit, calls `OnCrash` at the crash and `Forget` when it is destroyed.
 * Vehicles leave their groups at a crash, or when a lookup finds their handle empty.
 */
#include "vehicles/registry/VehicleRegistry.h"

#include <algorithm>
#include <unordered_map>

#include "core/names/Literals.h"
#include "core/physics/ColliderCoefficients.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Text.h"
#include "engine/physics/Body.h"
#include "engine/platform/Console.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/registry/CollisionDamage.h"
#include "vehicles/registry/VehicleMessages.h"

namespace Vrumble {
namespace {

// What was registered for one body. Each part has its own call, and the parts not yet set keep
// their defaults.
struct BodyRules {
    ColliderCoefficients coefficients;
    DamageableVehicleOptions options;
    VehicleDestroyHandler destroyHandler;
};

struct State {
    Handle<VehicleController> player;
    OrderedMap<CarGroup, std::vector<Handle<VehicleController>>> groups;
    std::unordered_map<ObjectId, BodyRules> rules;
};

State& GetState() {
    static FirstUse<State> state;
    // Static, so that it subscribes once, at the first use of the state. From then on, clearing
    // the other registry clears the groups and rules here too.
    [[maybe_unused]] static const Disposable cleaning =
        DamageableRegistry::Cleaning().Subscribe(VehicleRegistry::Clear);
    return state;
}

void RemoveFromGroup(CarGroup group, VehicleController& vehicle) {
    // `Clear` may have dropped the group before the crash. Indexing then makes an empty one, and
    // there is nothing to erase.
    const bool wasThere = std::erase(GetState().groups[group], &vehicle) > 0;
    VehicleMessages::LogMessage(
        Format("vehicle {0} (body {1}) in group {2} crashed. removing", vehicle.ModelName(), vehicle.Name(), group) +
        (wasThere ? "\nsuccessfuly removed"
                  : "\nnot found at list! searching by body:not found at all in 0 elements :("));
}

}  // namespace

void Vehicle::DefaultDestroyHandler(VehicleController& vehicle, const DamageSource&) {
    DestroyAfter(&vehicle.Owner(), kDefaultDestroyTime);
}

bool VehicleRegistry::IsPlayer(const Body* body) {
    const VehicleController* player = CurrentPlayer();
    // The check of `body` matters when the player has no body: two nulls would otherwise count as
    // a match.
    return body && player && player->GetBody() == body;
}

// Goes by the tag, which `RegisterPlayer` sets and nothing here takes back, so a car stays marked
// after another has replaced it.
bool VehicleRegistry::HasBeenPlayer(const Body* body) {
    return body && body->Owner().Tag() == Literals::TAG::Player;
}

bool VehicleRegistry::IsVehicle(const Body* body, VehicleController*& vehicle) {
    // The cast gives null both when nothing is found and when what is found is not a vehicle.
    vehicle = dynamic_cast<VehicleController*>(DamageableRegistry::Find(body));
    return vehicle;
}

VehicleController* VehicleRegistry::CurrentPlayer() {
    return GetState().player;
}

void VehicleRegistry::RegisterPlayer(VehicleController* vehicle) {
    // Stored before the check, so that null really clears the player.
    GetState().player = vehicle;
    if (!vehicle) return Console::Error("PLAYER CANDIDATE VEHICLE IS NULL");
    // Set first, so that `TryRegisterVehicle` finds a tag and leaves it alone.
    vehicle->Owner().SetTag(Literals::TAG::Player);
    TryRegisterVehicle(*vehicle);  // its handler may have done so
    TryRegisterToGrouped(CarGroup::Player, *vehicle);
}

bool VehicleRegistry::TryRegisterVehicle(VehicleController& vehicle) {
    GetState();  // listens to the other registry from now on
    const Body* body = vehicle.GetBody();
    // `TryRegister` comes last because it changes the other registry. A vehicle without a body, or
    // one found there already, never gets that far.
    if (!body || DamageableRegistry::Find(body) == &vehicle || !DamageableRegistry::TryRegister(vehicle, *body))
        return false;
    SceneObject& object = vehicle.Owner();
    // Only a missing tag is filled in, so the player's car and objects with a tag of their own
    // keep theirs.
    if (IsBlank(object.Tag()) || object.Tag() == Literals::TAG::Untagged) object.SetTag(Literals::TAG::Car);
    // A vehicle that was registered before the last `Clear` still has its component.
    if (!vehicle.TakesCollisionsItself() && !object.Get<CollisionDamage>()) object.Add<CollisionDamage>();
    return true;
}

bool VehicleRegistry::TryRegisterVehicle(VehicleController& vehicle, CarGroup group) {
    // The group is tried only after a new registration. A vehicle that is registered already gets
    // false and joins nothing; `TryRegisterToGrouped` is the call for it.
    return TryRegisterVehicle(vehicle) && TryRegisterToGrouped(group, vehicle);
}

bool VehicleRegistry::TryRegisterToGrouped(CarGroup group, VehicleController& vehicle) {
    // Refuses a second entry in the same group only; a vehicle may be in several groups.
    if (!CarExtensions::IsInGame(&vehicle) || IsRegisteredInGroup(vehicle.GetBody(), group)) return false;
    GetState().groups[group].push_back(&vehicle);
    // Each group that the vehicle joins is added in brackets to the end of its name.
    vehicle.SetName(Format("{0} ({1})", vehicle.Name(), group));
    // The captured vehicle is the one that raises the event, so it exists whenever this runs. The
    // subscription outlasts `Clear`.
    vehicle.Crashed()
        .Subscribe([group, &vehicle](const DamageSource&) { RemoveFromGroup(group, vehicle); })
        .KeepForever();
    return true;
}

std::vector<VehicleController*> VehicleRegistry::GetGroup(CarGroup group) {
    return GetGroups({group});
}

// Joins the groups in the order asked for. A vehicle that is in two of them comes twice.
std::vector<VehicleController*> VehicleRegistry::GetGroups(std::initializer_list<CarGroup> groups) {
    std::vector<VehicleController*> result;
    for (const CarGroup group : groups) {
        // Looks without indexing, so that asking for a group never creates it.
        const auto found = GetState().groups.find(group);
        if (found == GetState().groups.end()) continue;
        std::erase(found->second, nullptr);  // gone without a crash
        result.insert(result.end(), found->second.begin(), found->second.end());
    }
    return result;
}

bool VehicleRegistry::IsRegisteredInGroup(const Body* body, CarGroup group) {
    // No check for null is needed, since `GetGroups` drops the empty handles first.
    const auto isIts = [body](const VehicleController* vehicle) { return vehicle->GetBody() == body; };
    return body && std::ranges::any_of(GetGroup(group), isIts);
}

bool VehicleRegistry::IsRegisteredInAnyGroup(const Body* body, CarGroup& group) {
    for (const auto& [each, vehicles] : GetState().groups) {
        if (!IsRegisteredInGroup(body, each)) continue;
        group = each;
        return true;
    }
    group = CarGroup::Player;
    return false;
}

bool VehicleRegistry::AreRegisteredInSameGroup(const Body* first, const Body* second) {
    CarGroup group;
    // Compares with the group found first for `first`. A null body on either side gives false.
    return IsRegisteredInAnyGroup(first, group) && IsRegisteredInGroup(second, group);
}

void VehicleRegistry::RegisterDamageableOptions(const Body& body, const DamageableVehicleOptions& options) {
    // Indexing makes the entry if the body has none, and leaves its coefficients and destroy
    // handler as they are.
    GetState().rules[body.Id()].options = options;
}

void VehicleRegistry::RegisterCoefficient(const Body& body, const Collider& collider, float coefficient) {
    // 0 is accepted and cancels the damage from that collider; a negative value changes nothing,
    // not even an earlier coefficient.
    if (coefficient >= 0) GetState().rules[body.Id()].coefficients.Set(collider, coefficient).KeepForever();
}

void VehicleRegistry::RegisterSpecialDestroyHandler(const Body& body, VehicleDestroyHandler handler) {
    GetState().rules[body.Id()].destroyHandler = std::move(handler);
}

void VehicleRegistry::Clear() {
    GetState().groups.clear();
    GetState().rules.clear();
}

// 1 leaves the damage whole and 0 cancels it. A body without rules gets 1. Otherwise a barred
// object or a partner from the same group gives 0 before the coefficients are asked.
float VehicleRegistry::GetDamageFactor(const Body& body, const Collision& collision) {
    const auto found = GetState().rules.find(body.Id());
    if (found == GetState().rules.end()) return 1;
    auto& [coefficients, options, destroyHandler] = found->second;
    if (collision.object && !options.CanDamagedWithObject(*collision.object)) return 0;
    if (options.ignoreSameGroup && AreRegisteredInSameGroup(&body, collision.body)) return 0;
    return coefficients.GetCoefficient(collision);
}

void VehicleRegistry::OnCrash(VehicleController& vehicle, const DamageSource& source) {
    const auto found = GetState().rules.find(vehicle.GetBody() ? vehicle.GetBody()->Id() : 0);
    if (found != GetState().rules.end() && found->second.destroyHandler) {
        const VehicleDestroyHandler handler = found->second.destroyHandler;  // it may clear the registry
        handler(vehicle, source);
    } else {
        Vehicle::DefaultDestroyHandler(vehicle, source);
    }
}

void VehicleRegistry::Forget(ObjectId body) {
    // Does nothing for a body that never had rules.
    GetState().rules.erase(body);
}

}  // namespace Vrumble
