#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What a build is for, as flags.
enum class BuildType { None = 0, Dev = 1, Release = 2, Everything = 3 };
ENUM_NAMES(BuildType, None, Dev, Release, Everything)

/// Tells developers' builds from those for players. In the former offers, fuel and bonuses come sooner, and more is
/// logged and shown.
class PlatformConditioned {
public:
    /// The flag in the registry that makes any build a developer's.
    static constexpr const char* kDevKey = "dev";

    static bool IsDevBuild();
    static bool BuildTypeMatch(BuildType type);

    /// Makes this run a developer's.
    static void OnDevObjAppears();
    /// The developer flag takes effect at the next start.
    static void SetPersistentDevStatus(bool value);

    /// Work for the editor alone, and for the game alone.
    static void DevCall(const std::function<void()>&) {}
    static void ReleaseCall(const std::function<void()>& action) { action(); }
    /// Tells the editor that an object has changed; the game has nobody to tell.
    static void SetDirty(const void*) {}
};

}  // namespace Vrumble
