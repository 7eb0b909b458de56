#pragma once

#include <string>

#include "core/names/Literals.h"
#include "engine/base/Text.h"
#include "engine/scene/Object.h"

namespace Vrumble::ComponentExtensions {

/// The name without what copying and finishing have added to it.
inline std::string TrimPostfixes(const Object& object) {
    const std::string name = Replace(object.Name(), Literals::POSTFIX::CLONE, "");
    return std::string(Trim(Replace(name, Literals::POSTFIX::DONE, "")));
}

}  // namespace Vrumble::ComponentExtensions
