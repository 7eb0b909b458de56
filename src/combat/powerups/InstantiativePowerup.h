#pragma once

#include <vector>

#include "combat/powerups/Powerup.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Engine {
class SceneObject;
class Transform;
}  // namespace Engine

namespace Vrumble {

/// Shows effects as long as it lasts. Their template is "Prefabs/Powerups/" and the name of its class.
class InstantiativePowerup : public Powerup {
    DECLARE_RECORD(InstantiativePowerup)
public:
    /// Takes the template of another name.
    void SetCustomName(std::string value) { customName = std::move(value); }
    bool HasCustomName() const;

protected:
    InstantiativePowerup() = default;

    /// Follows the place. Nothing happens without a template.
    void CreateFX(Transform& place);
    void CreateFX(Vector3 position, Quaternion rotation, Transform* parent);
    virtual SceneObject* GetFXTemplate() const;
    virtual std::string GetTemplateName() const;

    /// Who overrides this calls it, too.
    void OnEnd() override;

    std::vector<Handle<SceneObject>> activateFX;

private:
    std::string customName;
};

}  // namespace Vrumble
