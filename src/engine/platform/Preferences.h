#pragma once

#include <string>

namespace Engine {

/// Numbers that belong to this device and not to the player's progress: they are kept apart from the game's own files
/// and stay when those are deleted. Every change is written at once.
class Preferences {
public:
    static int Get(const std::string& key, int missing = 0);
    static void Set(const std::string& key, int value);
    static bool Has(const std::string& key);
    static void Remove(const std::string& key);
};

}  // namespace Engine
