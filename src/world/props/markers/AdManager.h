#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Marks what carries adverts in a street.
class AdManager final : public Component {
    DECLARE_TYPE(AdManager)
};

}  // namespace Vrumble
