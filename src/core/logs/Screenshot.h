#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/input/Key.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Saves the picture of the screen in the data folder when a button or key comes up.
class Screenshot final : public Component {
    DECLARE_TYPE(Screenshot)
public:
    void Take();

protected:
    void OnFrame() override;

private:
    std::string name;               ///< the file's; with a date behind it, each picture has its own
    int factor = 1;                 ///< how many times larger than the screen
    std::string button = "Submit";  ///< of the named ones; "" is none
    Key key = Key::None;
    bool dateStamp = false;
};

}  // namespace Vrumble
