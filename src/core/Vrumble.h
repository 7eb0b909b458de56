#pragma once

/// The game's own namespace. The engine's names are used everywhere in it; a game type of the same name wins.
namespace Engine {}
namespace Vrumble {
using namespace Engine;
}
