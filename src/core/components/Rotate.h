#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

/// Turns an object all the time.
class Rotate final : public Component {
    DECLARE_TYPE(Rotate)
public:
    Transform* ObjectToRotate() const { return objectToRotate; }
    /// Null stops the rotation.
    void SetObjectToRotate(Transform* value);
    Vector3 Axis() const { return axis; }
    void SetAxis(Vector3 value) { axis = value; }
    float Speed() const { return speed; }
    void SetSpeed(float value) { speed = value; }
    bool Local() const { return local; }
    void SetLocal(bool value) { local = value; }
    bool StartOnEnable() const { return startOnEnable; }
    void SetStartOnEnable(bool value) { startOnEnable = value; }

    /// Whether there is something to turn; stops otherwise.
    bool CheckObject();
    void StartRotation();
    void Stop();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Rotation();

    Handle<Transform> objectToRotate;
    Vector3 axis{1, 0, 0};
    bool local = true;  ///< the axis is the object's own, else the world's
    float speed = 60;   ///< degrees a second
    bool startOnEnable = true;

    Disposable process;
};

}  // namespace Vrumble
