#pragma once

#include "engine/assets/AssetFolders.h"
#include "engine/assets/Assets.h"

/// Makes the scenes and pages of tests/samples loadable beside the game's resources. The game itself never sees them.
inline void AddSamples() {
    Engine::AssetFolders::Add(Engine::Assets::Root().parent_path() / "tests/samples");
}
