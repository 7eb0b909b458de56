#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/FirstUse.h"
#include "engine/scene/Scenes.h"

namespace Vrumble {

/// The one component of type T that each open scene has, on a root object of its own. It is made on first need and
/// goes away with the scene.
template <class T>
class PerScene {
public:
    /// The object of the scene being activated, else of the active one.
    static T& Current(const std::string& objectName) {
        auto& members = Members();
        for (T* member : members)
            if (member && member->GetScene() == Scenes::Active()) return *member;
        std::erase_if(members, [](const Handle<T>& member) { return !member; });
        return *members.emplace_back(SceneObject::Create(objectName)->Add<T>());
    }

    /// The objects of all open scenes.
    static std::vector<T*> All() {
        std::vector<T*> result;
        for (T* member : Members())
            if (member) result.push_back(member);
        return result;
    }

private:
    static std::vector<Handle<T>>& Members() {
        static FirstUse<std::vector<Handle<T>>> members;
        return members;
    }
};

}  // namespace Vrumble
