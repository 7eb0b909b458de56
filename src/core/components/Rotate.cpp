/*
 * Turns a transform a little each frame through a subscription held in `process`, whose disposed
 * state doubles as the mark that nothing is turning. The target is checked before the start and
 * again on each frame, so the rotation ends by itself once the target is gone.
 */
#include "core/components/Rotate.h"

#include "engine/events/Streams.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(Rotate, BASES(Component) FIELDS(objectToRotate, axis, local, speed, startOnEnable)
                        CALLS(StartRotation, Stop, SetSpeed))

void Rotate::SetObjectToRotate(Transform* value) {
    objectToRotate = value;
    CheckObject();
}

bool Rotate::CheckObject() {
    if (!objectToRotate) Stop();
    return objectToRotate;
}

void Rotate::StartRotation() {
    // A running process is left alone, since a second subscription would double the speed.
    if (!process.IsDisposed() || !CheckObject()) return;
    process = Own(Streams::EveryFrame().Subscribe([this](Unit) { Rotation(); }));
}

void Rotate::Stop() {
    process.Dispose();
}

void Rotate::Rotation() {
    if (!CheckObject()) return;
    const Quaternion step = Quaternion::AngleAxis(speed * Time::Delta(), axis);
    // The step multiplied on the right turns about the object's own axis, on the left about the
    // world's. Normalizing keeps rounding errors from building up over many frames.
    if (local) {
        objectToRotate->SetLocalRotation((objectToRotate->LocalRotation() * step).Normalized());
    } else {
        objectToRotate->SetRotation((step * objectToRotate->Rotation()).Normalized());
    }
}

void Rotate::OnEnable() {
    if (startOnEnable) StartRotation();
}

void Rotate::OnDisable() {
    Stop();
}

}  // namespace Vrumble
