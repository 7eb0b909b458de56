#include "legacy/world/SeasonLook.h"

#include "engine/graphics/MaterialValues.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(SeasonLook, BASES(Component) FIELDS(snowCover, clearAir, dustyAir))

void SeasonLook::OnFrame() {
    GlobalNumbers::Set("snow", GlobalNumbers::Get("_Snow") * snowCover);
    const bool isDusty = GlobalNumbers::Get("_Dust") > 0;
    clearAir->SetActive(!isDusty);
    dustyAir->SetActive(isDusty);
}

void SeasonLook::OnDestroy() {
    for (const char* number : {"snow", "_Snow", "_Dust"}) GlobalNumbers::Set(number, 0);
}

}  // namespace Vrumble::Legacy
