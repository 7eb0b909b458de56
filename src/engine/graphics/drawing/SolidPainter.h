#pragma once

#include <array>
#include <memory>

#include "engine/graphics/CameraView.h"
#include "engine/graphics/PictureQuality.h"
#include "engine/graphics/drawing/DrawList.h"
#include "engine/graphics/drawing/ShadowMap.h"
#include "engine/graphics/gpu/GpuProgram.h"

namespace Engine {

/// Draws the solids of a picture in the light of the sun.
class SolidPainter {
public:
    SolidPainter();

    struct Sun {
        Vector3 towards{0, 1, 0};  ///< from the ground
        Vector3 light;             ///< linear
        float blur = 0;            ///< of the shadow's edge, in metres
    };
    /// Draws the shadows of the list, as the sun's view shows them. Null is a picture without shadows.
    void DrawShadows(const DrawList* casters, const CameraView& fromSun, int mapSize);
    /// The first sun throws the shadows. `focus` is where the fog counts from, in metres along the view.
    /// The picture has so many samples for each pixel.
    void Draw(const DrawList& list, const CameraView& view, float focus, const Sun (&suns)[2], ShadowQuality shadows,
              int samples = 1);

    int DrawCalls() const { return drawCalls; }
    void ResetCount() { drawCalls = 0; }

private:
    /// The calls that need the rich program, which is given then; else the others.
    void DrawAll(const DrawList& list, GpuProgram* rich = nullptr, int samples = 1);

    /// The programs by whether a solid wears more than its colours, and by ShadowQuality. Made when first needed.
    std::unique_ptr<GpuProgram> programs[2][3];
    GpuProgram shadow;
    GpuBuffer instances;
    std::unique_ptr<ShadowMap> map;
    std::array<float, 16> shadowPlace{};  ///< from the world to the map's 0 to 1
    Vector2 metres{1, 1};                 ///< that the map covers
    bool hasShadows = false;
    int drawCalls = 0;
};

}  // namespace Engine
