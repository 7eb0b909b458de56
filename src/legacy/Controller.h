#pragma once

#include "world/camera/CameraScript.h"

namespace Vrumble {

/// The loop of the first game. Only its state is read outside of it.
class Controller {
public:
    using GameStates = CameraScript::GameStates;

    static GameStates& GameState() { return CameraScript::GameState(); }
};

}  // namespace Vrumble
