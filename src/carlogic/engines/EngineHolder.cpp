/*
 * Registers the holder types and builds an engine from the stats kept in the holder.
 */
#include "carlogic/engines/EngineHolder.h"

#include "carlogic/engines/OldEngine.h"

namespace Vrumble {

DEFINE_TYPE(EngineHolder, BASES(Component))
DEFINE_TYPE(EngineHolder_Old, BASES(EngineHolder) FIELDS(engine))

std::unique_ptr<IEngine> EngineHolder_Old::GetEngine() const {
    // The engine gets its own copy, so a later SetMaxSpeed on it leaves the holder's stats alone.
    return std::make_unique<OldEngine>(engine);
}

}  // namespace Vrumble
