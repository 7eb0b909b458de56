#pragma once

#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "vehicles/driving/DrivingInput.h"

namespace Vrumble {

class CurvedValue;
class VehiclePhysicalModel;

/// Moves a vehicle as its driver wants, in every physics step while it runs.
class VehicleEngine {
public:
    VehicleEngine(const VehicleEngine&) = delete;
    virtual ~VehicleEngine() = default;

    bool IsRunning() const { return isRunning; }
    /// Harmless on a running one, as `Stop` is on a stopped one.
    void Start();
    void Stop();
    /// Raised when a running engine stops, also by itself.
    Event<>& Stopped() { return stopped; }

    DrivingInput GetDrivingInput() const { return drivingInput; }
    void SetDrivingInput(DrivingInput value) { drivingInput = value; }

    /// Top speed in m/s; changing it affects this vehicle alone.
    virtual float MaxSpeed() const = 0;
    virtual void SetMaxSpeed(float value) = 0;
    /// The curves that powerups may strengthen; null for an engine that offers none.
    virtual CurvedValue* TorqueCurve() { return nullptr; }
    virtual CurvedValue* BoostCurve() { return nullptr; }

protected:
    VehicleEngine() = default;

    virtual bool CanStart() const { return true; }
    virtual void OnStart() {}
    virtual void OnStop() {}
    /// An engine without anything to move stops.
    virtual bool IsValidModel() const = 0;
    virtual void OnPhysicsStep(DrivingInput input) = 0;

    /// Ends when the engine stops.
    DisposableSet processes;

private:
    DrivingInput drivingInput;
    Event<> stopped;
    bool isRunning = false;
};

}  // namespace Vrumble
