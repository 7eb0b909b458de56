#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Where to look for components, seen from one scene object.
enum class ComponentsSearchDepth { OnlyThisObject, OnlyChildren, All };
ENUM_NAMES(ComponentsSearchDepth, OnlyThisObject, OnlyChildren, All)

}  // namespace Vrumble
