/*
 * Sets up the scene for one picture: it switches the scenery, puts in a copy of the model, borrows
 * a camera if need be and frames the model. Fit measures what is already placed through the camera
 * that is already there, so PlaceObject and ApplyCamera have to come before it.
 */
#include "vehicles/catalogue/icons/RenderEnvironment.h"

#include <algorithm>
#include "engine/graphics/Camera.h"
#include "engine/graphics/Shape.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(RenderEnvironment,
            BASES(Component) FIELDS(cameraPosition, objectPosition, environmentRoot, fitsModel, margin))

namespace {

/// Moves the camera sideways and opens it until the things just fill its square picture.
void FillPicture(Camera& camera, const SceneObject& things, float margin) {
    const Transform& eye = camera.GetTransform();
    // The bounds start inside out, so the first vertex sets both. If they are still so at the end,
    // no vertex was found and the camera stays as it is.
    Vector3 low{1e9f, 1e9f, 0}, high{-1e9f, -1e9f, 0};
    for (const Shape* shape : things.GetAllInChildren<Shape>()) {
        // The hull's mesh has the wheels in it, too, which are shown apart.
        if (!shape->GetMesh() || !shape->Part().empty()) continue;
        for (const Mesh::Vertex& vertex : shape->GetMesh()->Vertices()) {
            const Vector3 place = eye.ToLocal(shape->GetTransform().ToWorld(vertex.position));
            low = {std::min(low.x, place.x), std::min(low.y, place.y), 0};
            high = {std::max(high.x, place.x), std::max(high.y, place.y), 0};
        }
    }
    if (low.x > high.x) return;
    camera.GetTransform().Move((low + high) / 2);
    // The size is half the picture's height. A model 4 wide and 2 high with a margin of 0.05 gives
    // 4 / 2 / 0.9, about 2.22: the picture spans 4.44 and leaves 0.22, a twentieth, at each side.
    // The margin has to stay below 0.5.
    camera.SetOrthographicSize(std::max(high.x - low.x, high.y - low.y) / 2 / (1 - 2 * margin));
}

}  // namespace

Camera* RenderEnvironment::CameraForRender() const {
    return CameraPosition().Owner().GetInChildren<Camera>(true);
}

Transform& RenderEnvironment::CameraPosition() const {
    return cameraPosition ? *cameraPosition : GetTransform();
}

Transform& RenderEnvironment::ObjectPosition() const {
    return objectPosition ? *objectPosition : GetTransform();
}

void RenderEnvironment::SetActive(bool value) const {
    if (environmentRoot) environmentRoot->SetActive(value);
}

SceneObject& RenderEnvironment::PlaceObject(const SceneObject& model, Vector3 localPosition) const {
    SceneObject& placed = *Instantiate(model, &ObjectPosition());
    placed.GetTransform().SetLocalPosition(localPosition);
    return placed;
}

void RenderEnvironment::ApplyCamera(const Camera& source) const {
    Transform& place = CameraPosition();
    // The copy hangs below the camera position, where CameraForRender looks for it, and takes that
    // place's pose instead of the source's.
    Instantiate(source, &place)->GetTransform().SetPositionAndRotation(place.Position(), place.Rotation());
}

void RenderEnvironment::Fit(const SceneObject& model) const {
    if (Camera* camera = CameraForRender(); camera && fitsModel) FillPicture(*camera, model, margin);
}

}  // namespace Vrumble
