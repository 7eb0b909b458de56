#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "vehicles/VehicleController.h"

namespace Engine {
class Body;
class Sprite;
}  // namespace Engine

namespace Vrumble {

class VehicleController;

/// A special power of an older car. It sits on the car's object, and begins when the car first starts.
class Ability : public Component {
    DECLARE_TYPE(Ability)
public:
    /// Called once, by the player's handler.
    void Init(VehicleController& vehicle);

    /// What views, editors and stored data call it.
    virtual std::string TypeName() const { return std::string(GetType().name); }
    Sprite* Icon() const { return icon; }

    virtual bool CheckAvailability() { return true; }
    /// Whether it is available or not. Nothing happens to one that acts by itself.
    virtual void Activate() {}

    /// The ability's tuning data; its name when it has none.
    virtual std::string GetJsonData() const { return TypeName(); }
    /// Acts at once, and keeps the text in the registry. One that doesn't fit its data raises DataError instead.
    virtual void SetData(const std::string& json);

protected:
    Ability() = default;

    /// Called when the car has started.
    virtual void Entry() {}
    /// The car has crashed, or is about to be gone; both may come.
    virtual void Teardown() {}
    /// True from `Entry` to the crash.
    bool IsAtWork() const { return hasEntered && controller && !controller->IsDestroyed(); }
    Body& CarBody() const { return *controller->GetBody(); }
    /// The speed in km/h, as tuning data have it.
    float CarSpeed() const;

    void OnDestroy() override { Teardown(); }

    Handle<VehicleController> controller;

private:
    Handle<Sprite> icon;
    bool hasEntered = false;
};

}  // namespace Vrumble
