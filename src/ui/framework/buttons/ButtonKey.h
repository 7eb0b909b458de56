#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/input/Key.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Lets keys press the button on its object, whenever a thumb could: while that is switched on and nothing covers it.
class ButtonKey final : public Component {
    DECLARE_TYPE(ButtonKey)
protected:
    void OnFrame() override;

private:
    std::vector<Key> keys;
};

}  // namespace Vrumble
