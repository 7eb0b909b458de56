#include "vehicles/view/ColorTrailDrawer.h"

#include "core/effects/EffectsSettings.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

void ColorTrailDrawer::Emit(Transform& car, const std::vector<Vector3>& places, Color color, float time) {
    Stop();
    const Trail* source = EffectsSettings::Current().ColorTrailTemplate();
    if (!source) return;
    for (const Vector3 place : places) {
        Trail* trail = Instantiate(*source, &car);
        trail->GetTransform().SetLocalPosition(place);
        trail->SetColor(color);
        trail->SetEmitting(true);
        trails.push_back(trail);
    }
    end = Time::Now() + time;
}

void ColorTrailDrawer::Update() {
    if (!trails.empty() && Time::Now() >= end) Stop();
}

void ColorTrailDrawer::Stop() {
    for (Trail* trail : trails)
        if (trail) trail->Detach();
    trails.clear();
}

}  // namespace Vrumble
