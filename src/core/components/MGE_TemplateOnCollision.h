#pragma once

#include "core/Vrumble.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// What flies and bursts: on a contact it leaves a copy of the template in its place and becomes an empty object, whose
/// particles fly on to their end.
class MGE_TemplateOnCollision final : public Component, public ICollisionReceiver {
    DECLARE_TYPE(MGE_TemplateOnCollision)
public:
    void OnCollisionEnter(const Collision& collision) override;

private:
    Handle<SceneObject> createThis;
};

}  // namespace Vrumble
