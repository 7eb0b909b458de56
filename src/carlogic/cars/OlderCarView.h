#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "vehicles/IVehicleView.h"

namespace Engine {
class Renderer;
class Shape;
}  // namespace Engine

namespace Vrumble {

class CarDamageFX;
class DamageSource;
class VehiclePhysicalModel;

/// What is seen of an older car, for whoever dresses a car up: shields, ghosts, clones. Its wheels turn by themselves,
/// and its sound has a manager of its own.
class OlderCarView final : public Component, public IVehicleView {
    DECLARE_TYPE(OlderCarView)
public:
    std::vector<Renderer*> Renderers() const override;
    void Connect(VehiclePhysicalModel&) override {}
    void Disconnect() override {}
    void OnIntegrityChanged(float takedDamage, float integrity) override;
    void OnCrash(const DamageSource& source) override;

protected:
    void OnCreate() override;

private:
    std::vector<Handle<Shape>> shapes;
    Handle<CarDamageFX> damageFX;
};

}  // namespace Vrumble
