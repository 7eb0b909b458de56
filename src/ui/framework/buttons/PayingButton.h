#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Marks the button beside it as one that may pay at its press, without asking first. See FreshWindows.
class PayingButton final : public Component {
    DECLARE_TYPE(PayingButton)
};

}  // namespace Vrumble
