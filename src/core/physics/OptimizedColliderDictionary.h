#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/physics/Collider.h"

namespace Vrumble {

/// Keeps a value for some colliders.
template <class T>
class OptimizedColliderDictionary {
public:
    /// Adds or replaces. Disposing the result removes the collider, also after this dictionary's end.
    Disposable Set(const Collider& collider, T value) {
        (*map)[collider.Id()] = std::move(value);
        return Disposable([id = collider.Id(), kept = std::weak_ptr(map)] {
            if (const auto living = kept.lock()) living->erase(id);
        });
    }
    void Remove(const Collider& collider) { TryRemove(collider); }
    /// Whether there was a value.
    bool TryRemove(const Collider& collider) { return map->erase(collider.Id()) > 0; }

    /// What the last question cost and found, for developers.
    const std::string& Message() const { return message; }

protected:
    std::shared_ptr<std::unordered_map<ObjectId, T>> map = std::make_shared<std::unordered_map<ObjectId, T>>();
    std::string message;
};

}  // namespace Vrumble
