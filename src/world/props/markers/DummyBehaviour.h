#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Does nothing. It keeps the place of a component that is still to be made.
class DummyBehaviour final : public Component {
    DECLARE_TYPE(DummyBehaviour)
};

}  // namespace Vrumble
