#pragma once

#include "core/pools/ObjectTemplateSpawner.h"
#include "world/locations/LocationGenerateSettings.h"

namespace Vrumble {

/// Places a copy of its template at the start: at once where the player may look, and a frame later elsewhere.
class TemplateSpawner final : public ObjectTemplateSpawner<SceneObject> {
    DECLARE_TYPE(TemplateSpawner)
public:
    /// A copy in the spawner's place that belongs to `parent`, scaled as the designer says.
    void CreateAndSetParent(Handle<Transform> parent);

protected:
    void OnStart() override;

private:
    bool spawnAtStart = true;
    LocationOverrideType scale = LocationOverrideType::DontOverride;
    Vector3 targetScale;
};

}  // namespace Vrumble
