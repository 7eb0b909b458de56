#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/base/FirstUse.h"

class Player;

/// A part of the game that is played from a fresh start, in a process of its own. Its file names it:
///
///     const Tour weaponsTour("weapons", PlayWeapons);
struct Tour {
    using Play = std::function<void(Player&)>;

    Tour(const std::string& name, Play play) { All()[name] = std::move(play); }

    static std::map<std::string, Play>& All() {
        static Engine::FirstUse<std::map<std::string, Play>> tours;
        return tours;
    }
};
