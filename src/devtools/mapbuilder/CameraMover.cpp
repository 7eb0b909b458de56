/*
 * Moves, turns and zooms by polling the input once a frame. The accelerate key multiplies all
 * three by the same factor. Without a main camera the rig still moves and turns, and only the zoom
 * is left out.
 */
#include "devtools/mapbuilder/CameraMover.h"

#include <algorithm>

#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(CameraMover, BASES(Component) FIELDS(zoomIn, zoomOut, rotateLeft, rotateRight, accelerateKey, rotateSpeed,
                                                 zoomSpeed, minFieldOfView, maxFieldOfView, accelerateCoeff))

void CameraMover::OnFrame() {
    // The first key wins when both are held.
    const auto either = [](Key first, Key second) {
        return Input::IsDown(first) ? 1.f : Input::IsDown(second) ? -1.f : 0.f;
    };
    const float haste = Input::IsDown(accelerateKey) ? accelerateCoeff : 1;
    GetTransform().Move(Vector3(Input::Axis("Horizontal"), 0, Input::Axis("Vertical")) * haste);  // m in each frame
    // Turning about the world's vertical axis keeps a tilted rig from rolling.
    GetTransform().Turn({0, either(rotateLeft, rotateRight) * rotateSpeed * haste * Time::Delta(), 0},
                        Transform::Axes::World);

    Camera* cam = Camera::Main();
    if (!cam) return;
    // Zooming in narrows the field of view, hence the minus signs: the key at speed 5 takes off
    // 0.1 degrees in a frame of 0.02 s.
    const float zoom = -either(zoomIn, zoomOut) * zoomSpeed * Time::Delta() - Input::Wheel().y;
    cam->SetFieldOfView(std::clamp(cam->FieldOfView() + zoom * haste, minFieldOfView, maxFieldOfView));
}

}  // namespace Vrumble
