#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Scenes.h"

namespace Vrumble {

/// The one component of type T that each open scene has, on a root object of its own. It is made on first need and
/// goes away with the scene.
template <class T>
class PerScene {
public:
    /// That of the scene being activated, else of the active one.
    static T& Current(const std::string& objectName) {
        const ObjectId scene = Scenes::Active() ? Scenes::Active()->Id() : 0;
        auto& members = Members();
        for (const Member& member : members)
            if (member.scene == scene && member.component) return *member.component;
        std::erase_if(members, [](const Member& member) { return !member.component; });
        T* made = SceneObject::Create(objectName)->Add<T>();
        members.push_back({scene, made});
        return *made;
    }

    /// Those of all open scenes.
    static std::vector<T*> All() {
        std::vector<T*> result;
        for (const Member& member : Members())
            if (member.component) result.push_back(member.component);
        return result;
    }

private:
    struct Member {
        ObjectId scene;
        Handle<T> component;
    };
    static std::vector<Member>& Members() {
        static auto& members = *new std::vector<Member>();
        return members;
    }
};

}  // namespace Vrumble
