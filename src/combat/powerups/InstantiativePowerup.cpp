/*
 * Instantiates effects from a template, remembers them in activateFX and destroys them when the
 * powerup ends. A subclass decides when and where to call CreateFX.
 */
#include "combat/powerups/InstantiativePowerup.h"

#include "core/settings/ResourceLoader.h"
#include "core/values/StringExtensions.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(InstantiativePowerup, BASES(Powerup))

void InstantiativePowerup::CreateFX(Transform& place) {
    CreateFX(place.Position(), place.Rotation(), &place);
}

void InstantiativePowerup::CreateFX(Vector3 position, Quaternion rotation, Transform* parent) {
    if (const SceneObject* source = GetFXTemplate())
        activateFX.push_back(Instantiate(*source, Placement(position, rotation, parent)));
}

SceneObject* InstantiativePowerup::GetFXTemplate() const {
    return ResourceLoader::LoadTemplate("Powerups/" + GetTemplateName());
}

// A class OilLeak without a custom name leads to "Powerups/OilLeak"; with the custom name "Ice" it
// would be "Powerups/Ice".
std::string InstantiativePowerup::GetTemplateName() const {
    return HasCustomName() ? customName : TypeName();
}

bool InstantiativePowerup::HasCustomName() const {
    return IsValueValid(customName);
}

void InstantiativePowerup::OnEnd() {
    // The list is emptied first, so another start of the same object begins without old effects.
    for (SceneObject* effect : std::exchange(activateFX, {})) Destroy(effect);
}

}  // namespace Vrumble
