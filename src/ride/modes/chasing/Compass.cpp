/*
 * Turns a display arrow towards the nearest of the places it is given, measured from the camera.
 * `SelectTarget` picks the place and activates the object; `OnFrame` then turns the arrow, or
 * deactivates the object when camera or target is gone or too far away. The time spent on
 * selections is summed up and logged at the end.
 */
#include "ride/modes/chasing/Compass.h"

#include <algorithm>

#include "core/logs/Log.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Stopwatch.h"
#include "world/camera/CameraScript.h"

namespace Vrumble {

DEFINE_TYPE(Compass, BASES(Component) FIELDS(detectRadius, distanceThreshold))

namespace {

constinit Handle<Compass> lastCompass;

}  // namespace

Compass* Compass::Instace() {
    return lastCompass;
}

void Compass::OnCreate() {
    lastCompass = this;
}

void Compass::SelectTarget(const std::vector<Transform*>& objects) {
    const CameraScript* camera = CameraScript::Instance();
    if (!camera || objects.empty()) return;
    Stopwatch watch;
    watch.Restart();
    const auto distanceTo = [from = camera->GetTransform().Position()](const Transform* place) {
        return Distance(from, place->Position());
    };
    Transform* nearest = std::ranges::min(objects, {}, distanceTo);
    // Keeps the former target, if there is one.
    if (distanceTo(nearest) > detectRadius) return;
    target = nearest;
    Owner().SetActive(true);
    // Counts 10,000 ticks to the millisecond: 25,000 ticks add 2.5.
    detectTime += double(watch.ElapsedTicks()) / 10'000;
    ++counter;
}

void Compass::OnFrame() {
    const CameraScript* camera = CameraScript::Instance();
    if (!camera || !target) return Owner().SetActive(false);
    const Transform& rig = camera->GetTransform();
    // Found within 35 m but lost only beyond 35 + 10 = 45 m, so the arrow doesn't flicker at the
    // edge.
    if (Distance(rig.Position(), target->Position()) > detectRadius + distanceThreshold)
        return Owner().SetActive(false);
    // The bearing counts anticlockwise, as turns on the screen do.
    const float bearing =
        PhysicsExtensions::AngleTo(rig.Position(), Vector3::Forward(), target->Position(), Vector3::Up());
    // Camera yaw and bearing cancel out when the camera faces the target: 90 + (-90) = 0 leaves
    // the arrow unturned.
    GetTransform().SetRotation(Quaternion::Euler(0, 0, rig.Rotation().EulerAngles().y + bearing));
}

void Compass::OnDestroy() {
    static FirstUse<Log> log("compass-stats", Log::Options::Create_8KB());
    log->AddText(Format("i: {0} - calculate time 0; detect time {1}; null check time 0", counter, detectTime));
}

}  // namespace Vrumble
