#pragma once

#include <array>

#include "engine/events/Event.h"
#include "engine/graphics/CameraView.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/PictureQuality.h"

namespace Engine {

class Camera;
class RenderTexture;

/// Draws the pictures: in every frame what the active cameras see, with the UI on top. Without a display it does
/// nothing.
class Painter {
public:
    /// The moments of a picture at which other parts of the engine add to it, in this order. Solids are there already.
    enum class Stage {
        Ground,   ///< flat on the ground, under pools of light and contact shadows: skid marks
        Air,      ///< transparent things, over all solids: trails, glass, rain
        Overlay,  ///< the UI, once for the screen and once for each camera that draws into a texture
    };
    struct Picture {
        const Camera* camera = nullptr;  ///< null for the UI of the screen
        CameraView view;
        int width = 0;  ///< pixels
        int height = 0;
        /// For points of the world; for the UI, for pixels from the lower left corner.
        std::array<float, 16> projection{};
    };
    static Event<const Picture&>& At(Stage stage);

    static PictureQuality& Quality();

    struct Statistics {
        int triangles = 0;  ///< shadows included
        int shadowTriangles = 0;
        int drawCalls = 0;
        double listMilliseconds = 0;  ///< the processor spent on choosing what to draw
        double milliseconds = 0;      ///< time spent on the whole frame's drawing, waiting for the last frame included
    };
    static const Statistics& LastFrame();

    /// Draws what the camera sees before the call returns. False without a display.
    static bool DrawInto(RenderTexture& texture, const Camera& camera);

    /// While set, the screen is drawn only when `Capture` asks for it. Scripted play runs many times as fast that way.
    static void SetDrawsOnDemand(bool value);
    /// The screen's last picture. Empty without a display.
    static Image Capture();
    /// Draws the scene anew, `factor` times as large, with smooth edges.
    static Image Capture(int factor);
};
ENUM_NAMES(Painter::Stage, Ground, Air, Overlay)

}  // namespace Engine
