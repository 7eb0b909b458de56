#pragma once

#include <cstdint>
#include <vector>

#include "engine/graphics/CameraView.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/math/Color.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {

/// Looks along its object's forward direction. What it sees can be asked at any time, also without a display.
class Camera : public Component {
    DECLARE_TYPE(Camera)
public:
    bool IsOrthographic() const { return isOrthographic; }
    void SetOrthographic(bool value) { isOrthographic = value; }
    /// Half the height of an orthographic picture, in metres.
    float OrthographicSize() const { return orthographicSize; }
    void SetOrthographicSize(float metres) { orthographicSize = metres; }
    /// The vertical opening of a perspective picture, in degrees.
    float FieldOfView() const { return fieldOfView; }
    void SetFieldOfView(float degrees) { fieldOfView = degrees; }
    /// How far along its view it sees, in metres.
    float Nearest() const { return nearest; }
    float Farthest() const { return farthest; }
    void SetReach(float nearestMetres, float farthestMetres);
    /// How far along its view its subject is, in metres. The fog counts from there.
    float Focus() const { return focus; }
    void SetFocus(float metres) { focus = metres; }
    /// A bit for each layer it sees.
    std::uint32_t LayerMask() const { return layerMask; }
    void SetLayerMask(std::uint32_t layers) { layerMask = layers; }
    /// Cameras draw in ascending order, each over the picture of those before it.
    int Order() const { return order; }
    void SetOrder(int value) { order = value; }
    /// Fills the picture before anything is drawn. With an alpha of 0 the picture so far stays; into a texture, what
    /// isn't drawn on is transparent.
    Color Background() const { return background; }
    void SetBackground(Color color) { background = color; }

    /// What it draws into in every frame while it is active; null is the screen.
    RenderTexture* Target() const { return target; }
    void SetTarget(RenderTexture* texture) { target = texture; }
    /// Draws into its target once, before the call returns, also when it is switched off. False, and the texture keeps
    /// its picture, when there is no target or nothing to draw with.
    bool Draw();

    /// x and y from 0 to 1 within the picture, y up; z in metres along the view.
    Vector3 ToViewport(Vector3 worldPoint) const { return GetView().ToViewport(worldPoint); }
    /// A world point on the screen, in pixels.
    Vector3 ToScreen(Vector3 worldPoint) const;
    Vector3 FromViewport(Vector3 viewportPoint) const { return GetView().ToWorld(viewportPoint); }
    Vector3 FromScreen(Vector3 screenPoint) const;
    /// Where a pixel's ray starts, and its direction.
    struct Ray {
        Vector3 origin;
        Vector3 direction;
    };
    Ray RayThrough(Vector2 screenPoint) const;

    bool Sees(Vector3 worldPoint) const { return Frustum(GetView()).Contains(worldPoint); }
    /// Whether any active camera sees the point.
    static bool IsInView(Vector3 worldPoint);

    CameraView GetView() const;

    /// The active ones, in the order they draw.
    static std::vector<Camera*> All();
    /// The first one that draws to the screen, or null.
    static Camera* Main();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Vector2 PictureSize() const;

    bool isOrthographic = false;
    float orthographicSize = 5;
    float fieldOfView = 60;
    /// Width by height. A narrower picture shows more above and below, not less to the sides.
    float keepsWidthBelow = 0;
    float nearest = 0.3f;
    float farthest = 1000;
    float focus = 0;
    std::uint32_t layerMask = ~0u;
    int order = 0;
    Color background{0.75f, 0.89f, 0.93f, 0};
    Handle<RenderTexture> target;
};

}  // namespace Engine
