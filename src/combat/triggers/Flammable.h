#pragma once

#include "combat/triggers/TriggerEnterAffector.h"
#include "combat/triggers/ZoneVisitors.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

/// Spilt fuel. A car that drives through it explodes when it is wrecked, once for each time that it came through.
class Flammable final : public TriggerEnterAffector {
    DECLARE_TYPE(Flammable)
public:
    void Affect(Collider& collider) override;

private:
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Handle<Collider> other) override { visitors.Exit(other); }

    bool slow = false;                  ///< halves the top speed of every car but the player's
    Handle<SceneObject> coatingEffect;  ///< a template that the car carries from then on

    ZoneVisitors visitors;
};

}  // namespace Vrumble
