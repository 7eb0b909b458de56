#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
class TextField;
}  // namespace Engine

namespace Vrumble {

/// A button that runs a command of the console.
class CheatContainer final : public Component {
    DECLARE_TYPE(CheatContainer)

public:
    void ExecuteCommand();

protected:
    void OnCreate() override;

private:
    std::string command;
    Handle<TextField> inputField;  ///< may be missing; its text follows the command at once, and is never logged
    Handle<Button> cachedButton;   ///< its own when none is set
};

}  // namespace Vrumble
