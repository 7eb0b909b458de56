#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/base/FirstUse.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// The living cars of one kind.
template <class TCar>
struct CarRoster {
    static CarRoster& Current() {
        static FirstUse<CarRoster> roster;
        return roster;
    }

    void Add(TCar& car) {
        std::erase(enemies, nullptr);
        if (car.IsPlayer()) {
            player = &car;
        } else {
            enemies.push_back(&car);
        }
    }
    /// A copy, since cars come and go while one walks over them.
    std::vector<TCar*> Enemies() {
        std::erase(enemies, nullptr);
        return {enemies.begin(), enemies.end()};
    }

    Handle<TCar> player;
    std::vector<Handle<TCar>> enemies;
};

}  // namespace Vrumble::Legacy
