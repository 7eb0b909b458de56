#pragma once

namespace Vrumble {

/// Rules that hold in every game. There are none so far.
struct GameRules {};

}  // namespace Vrumble
