/*
 * Maps the id of a body to the thing that a hit on it hurts, in one table shared by all callers.
 * TryRegister stores an entry with two subscriptions, and whichever comes first, the wreck or the
 * end of the body's object, takes it out through Remove. Damage overrides are not in that table:
 * they are a component on the object that is hit.
 */
#include "vehicles/damage/DamageableRegistry.h"

#include <unordered_map>

#include "engine/base/FirstUse.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/damage/IDamageable.h"
#include "vehicles/damage/RegistrableDamageComponent.h"

namespace Vrumble {
namespace {

struct Entry {
    Handle<IDamageable> damageable;
    Disposable crashSubscription;
    Disposable endSubscription;  ///< of the body's object
};

std::unordered_map<ObjectId, Entry>& Entries() {
    static FirstUse<std::unordered_map<ObjectId, Entry>> entries;
    return entries;
}

// May run from inside one of the subscriptions that it disposes of. The id comes by value, so it
// stays good when the entry that held it is erased.
bool Remove(ObjectId body) {
    const auto found = Entries().find(body);
    if (found == Entries().end()) return false;
    found->second.crashSubscription.Dispose();
    found->second.endSubscription.Dispose();
    Entries().erase(found);
    return true;
}

}  // namespace

bool DamageableRegistry::TryRegister(IDamageable& damageable, const Body& body) {
    // Checked before anything is removed, so a refused wreck leaves the body's earlier entry in
    // place.
    if (damageable.IsDestroyed()) return false;
    const ObjectId id = body.Id();
    // The old subscriptions have to go first. Otherwise a later crash of the former thing would
    // remove the new entry, which has the same id.
    Remove(id);
    Entries()[id] = {&damageable, damageable.Crashed().Subscribe([id](const DamageSource&) { Remove(id); }),
                     body.Owner().Destroyed().Subscribe([id] { Remove(id); })};
    return true;
}

bool DamageableRegistry::Unregister(const Body& body) {
    return Remove(body.Id());
}

IDamageable* DamageableRegistry::Find(const Body* body) {
    if (!body) return nullptr;
    const auto found = Entries().find(body->Id());
    return found != Entries().end() ? found->second.damageable.Get() : nullptr;
}

IDamageable* DamageableRegistry::Find(const Collider& collider) {
    return Find(collider.GetBody());
}

void DamageableRegistry::RegisterCollisionDamageInfo(SceneObject& object, const FixedDamage& damage) {
    auto* component = object.Get<RegistrableDamageComponent>();
    if (!component) component = object.Add<RegistrableDamageComponent>();
    component->SetDamageConfig(damage);
}

bool DamageableRegistry::UsesDamageOverrides(const Collision& collision, const IDamageAffector*& affector) {
    const SceneObject* object = collision.object;
    // Set in both cases, so the caller's pointer never keeps an older value.
    affector = object ? object->Get<RegistrableDamageComponent>() : nullptr;
    return affector;
}

void DamageableRegistry::Clear() {
    // Listeners still find everything registered. The loop then starts from the beginning each
    // time, because Remove erases the entry it stands on.
    Cleaning().Raise();
    while (!Entries().empty()) Remove(Entries().begin()->first);
}

Event<>& DamageableRegistry::Cleaning() {
    static FirstUse<Event<>> cleaning;
    return cleaning;
}

}  // namespace Vrumble
