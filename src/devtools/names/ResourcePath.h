#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// A designer's note of a folder of the resources. It does nothing.
class ResourcePath final : public Component {
    DECLARE_TYPE(ResourcePath)
private:
    std::string path;
};

}  // namespace Vrumble
