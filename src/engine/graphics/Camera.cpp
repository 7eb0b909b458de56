/*
 * Turns a camera's settings and its object's place into a CameraView, and answers questions about
 * pixels, rays and visibility from it. The view is computed anew at every call, so changes count
 * at once. Enabled cameras register themselves in a list, from which All, Main and IsInView
 * choose; pixels are those of the target texture, or of the display without one.
 */
#include "engine/graphics/Camera.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/graphics/Painter.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/graphics/drawing/ActiveList.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DEFINE_TYPE(Camera,
            BASES(Component) FIELDS(isOrthographic, orthographicSize, fieldOfView, keepsWidthBelow, nearest, farthest,
                                    focus, layerMask, order, background, target) CALLS(SetOrthographicSize, Draw))

void Camera::SetReach(float nearestMetres, float farthestMetres) {
    nearest = nearestMetres;
    farthest = farthestMetres;
}

bool Camera::Draw() {
    return target && Painter::DrawInto(*target, *this);
}

Vector2 Camera::PictureSize() const {
    if (target) return Vector2(static_cast<float>(target->Width()), static_cast<float>(target->Height()));
    return Vector2(static_cast<float>(Display::Width()), static_cast<float>(Display::Height()));
}

Vector3 Camera::ToScreen(Vector3 worldPoint) const {
    const Vector2 size = PictureSize();
    return Scale(ToViewport(worldPoint), {size.x, size.y, 1});
}

Vector3 Camera::FromScreen(Vector3 screenPoint) const {
    const Vector2 size = PictureSize();
    return FromViewport({screenPoint.x / size.x, screenPoint.y / size.y, screenPoint.z});
}

Camera::Ray Camera::RayThrough(Vector2 screenPoint) const {
    // Going through two depths serves both kinds of picture: the rays are parallel in an
    // orthographic one and spread in a perspective one. The ray starts at the nearest distance,
    // not at the camera, and farthest must differ from nearest to give a direction.
    const Vector3 start = FromScreen({screenPoint.x, screenPoint.y, nearest});
    const Vector3 end = FromScreen({screenPoint.x, screenPoint.y, farthest});
    return {start, (end - start).Normalized()};
}

bool Camera::IsInView(Vector3 worldPoint) {
    // Cameras that draw into textures count too. Only the frustum is tested, not layers or what
    // stands in the way.
    return std::ranges::any_of(ActiveList<Camera>(), [&](const Camera* camera) { return camera->Sees(worldPoint); });
}

[[gnu::flatten]] CameraView Camera::GetView() const {
    const Transform& place = GetTransform();
    const Quaternion rotation = place.Rotation();
    const Vector2 size = PictureSize();
    CameraView view;
    view.position = place.Position();
    view.right = rotation * Vector3::Right();
    view.up = rotation * Vector3::Up();
    view.forward = rotation * Vector3::Forward();
    view.isOrthographic = isOrthographic;
    // Perspective keeps the half height at a depth of 1 m: 60 degrees give tan(30°), about 0.58.
    view.halfHeight = isOrthographic ? orthographicSize : std::tan(fieldOfView * std::numbers::pi_v<float> / 360);
    view.aspect = size.x / std::max(size.y, 1.f);
    // Widens a narrow picture by growing its height. With keepsWidthBelow 1.5 and an aspect of
    // 0.75 the height doubles, so the width is the same as at 1.5; the default 0 changes nothing.
    view.halfHeight *= std::max(1.f, keepsWidthBelow / view.aspect);
    view.nearest = nearest;
    view.farthest = farthest;
    view.layers = layerMask;
    return view;
}

std::vector<Camera*> Camera::All() {
    std::vector<Camera*> result = ActiveList<Camera>();
    // Stable, so that cameras of equal order draw in the order they were enabled.
    if (result.size() > 1) std::ranges::stable_sort(result, {}, &Camera::order);
    return result;
}

Camera* Camera::Main() {
    for (Camera* camera : All())
        if (!camera->target) return camera;
    return nullptr;
}

void Camera::OnEnable() {
    ActiveList<Camera>().push_back(this);
}

void Camera::OnDisable() {
    std::erase(ActiveList<Camera>(), this);
}

}  // namespace Engine
