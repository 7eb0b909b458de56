#pragma once

#include "core/Vrumble.h"
#include "engine/physics/LayerMatrix.h"

namespace Vrumble {

/// Who meets whom in this game. Physics is given it when the program starts.
LayerMatrix LayerTable();

}  // namespace Vrumble
