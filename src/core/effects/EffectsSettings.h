#pragma once

#include "core/settings/ScriptableSettings.h"
#include "engine/graphics/effects/Trail.h"

namespace Vrumble {

/// The templates of effects that many things share.
class EffectsSettings final : public ScriptableSettings<EffectsSettings> {
    DECLARE_TYPE(EffectsSettings)
public:
    SceneObject* PhotographTemplate() const { return photographTemplate; }
    SceneObject* SkidTemplate() const { return skidTemplate; }
    Trail* ColorTrailTemplate() const { return colorTrailTemplate; }
    SceneObject* VehicleAudioSystem() const { return vehicleAudioSystem; }
    SceneObject* AnimatedLabeledIcon() const { return animatedLabeledIcon; }

private:
    Handle<SceneObject> photographTemplate;   ///< takes pictures of things off the screen
    Handle<SceneObject> skidTemplate;         ///< what a sliding wheel leaves behind
    Handle<Trail> colorTrailTemplate;         ///< the band that a wheel draws
    Handle<SceneObject> vehicleAudioSystem;   ///< the usual sounds of a car
    Handle<SceneObject> animatedLabeledIcon;  ///< floats up over a place
};

}  // namespace Vrumble
