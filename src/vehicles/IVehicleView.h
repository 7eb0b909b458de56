#pragma once

#include <string>
#include <vector>

#include "vehicles/damage/DamageSource.h"
#include "vehicles/driving/DrivingInput.h"

namespace Engine {
class Renderer;
}

namespace Vrumble {

class VehicleAudioSystem;
class VehiclePhysicalModel;

/// The part of a vehicle that is seen and heard. It follows the physical model and moves nothing. Components implement
/// it.
class IVehicleView {
public:
    virtual ~IVehicleView() = default;

    /// "" for one that is no skin.
    virtual std::string SkinName() const { return ""; }
    /// All renderers that show the vehicle, the hull first.
    virtual std::vector<Renderer*> Renderers() const { return {}; }
    /// Null for a silent one.
    virtual VehicleAudioSystem* AudioSystem() const { return nullptr; }

    /// May be called again without a `Disconnect` in between.
    virtual void Connect(VehiclePhysicalModel& model) = 0;
    virtual void Disconnect() = 0;

    virtual void OnLaunch() {}
    virtual void OnStop() {}
    virtual void OnCrash(const DamageSource&) {}
    /// Called in every frame with a driver; the speed is a part of the vehicle's maximum.
    virtual void OnReceiveDriveInput(DrivingInput, float /*speedCoeff*/) {}
    virtual void OnIntegrityChanged(float /*takedDamage*/, float /*integrity*/) {}
    virtual void ActualizeProgressionElements(int /*currentLevel*/) {}
};

}  // namespace Vrumble
