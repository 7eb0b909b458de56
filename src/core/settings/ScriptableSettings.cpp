/*
 * Logs the asset's name whenever the base version of the loading hook runs.
 */
#include "core/settings/ScriptableSettings.h"

#include "engine/platform/Console.h"

namespace Vrumble {

DEFINE_TYPE(ScriptableSettings<>, BASES(Asset))

void ScriptableSettings<>::OnLoad() {
    Console::Log("loaded " + Name() + " asset");
}

}  // namespace Vrumble
