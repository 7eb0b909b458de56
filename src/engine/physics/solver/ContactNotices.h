#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/physics/Collision.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Component.h"

class btDispatcher;
class btPersistentManifold;

namespace Engine {

struct PhysicsSolid;

/// Engine-internal: turns the solver's contact points into notices, one for each pair that meets or parts.
class ContactNotices {
public:
    /// Compares what touches after a step with what touched before, and writes down whom to tell what.
    void Collect(btDispatcher& dispatcher);
    /// Receivers may do anything, also end each other: what was written down holds only handles.
    void Tell();

private:
    /// Two solids that touch, or a trigger and what is in it. The one with the lower serial comes first.
    struct Pair {
        std::uint64_t key = 0;
        PhysicsSolid* solids[2] = {};
        Handle<Body> bodies[2];
        Handle<Collider> colliders[2];  ///< the first that touched
        std::uint32_t seen = 0;         ///< the last step in which they touched
        bool isTrigger = false;
        bool isTold = false;
        bool isHeld = false;            ///< hadn't quite met in the first step; the notice waits for the second
        float distance = 0;             ///< of the nearest point
        Vector3 impulse;                ///< on the first one
        std::vector<Contact> contacts;  ///< seen by the first one, as they were when it was told
    };

    enum class Kind : std::uint8_t { CollisionEnter, CollisionExit, TriggerEnter, TriggerStay, TriggerExit };

    /// Handle and interface of one component; the pointer holds as long as the handle.
    struct Receiver {
        Handle<Component> component;
        ICollisionReceiver* collisions = nullptr;
        ITriggerReceiver* triggers = nullptr;
    };

    struct Notice {
        Kind kind;
        std::size_t firstReceiver;
        std::size_t endOfReceivers;
        Collision collision;
        Handle<Collider> entered;
    };

    Pair& Touch(std::uint32_t serialA, std::uint32_t serialB, PhysicsSolid& a, PhysicsSolid& b, bool& isSwapped);
    void AddCollision(const btPersistentManifold& points, PhysicsSolid& a, PhysicsSolid& b);
    void AddTrigger(const btPersistentManifold& points, PhysicsSolid& a, PhysicsSolid& b);
    /// Whether the pair is over.
    bool Update(Pair& pair);
    void Announce(const Pair& pair, Kind kind);
    void AnnounceTo(const Pair& pair, int side, Kind kind);

    std::vector<Pair> pairs;
    std::unordered_map<std::uint64_t, std::uint32_t> places;  ///< of the pairs by their key
    std::uint32_t step = 0;
    std::vector<Notice> notices;
    std::vector<Receiver> receivers;
};

}  // namespace Engine
