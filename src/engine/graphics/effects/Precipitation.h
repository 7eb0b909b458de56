#pragma once

#include "engine/graphics/CameraView.h"
#include "engine/graphics/Surface.h"

namespace Engine {

/// Rain or snow, wherever the camera looks that draws to the screen. It costs the same everywhere.
class Precipitation final : public Surface {
    DECLARE_TYPE(Precipitation)
public:
    Precipitation();

    /// 0 is dry, 1 is all of it.
    float Amount() const { return amount; }
    void SetAmount(float value) { amount = value; }

protected:
    void OnLateFrame() override;
    void Draw(std::vector<SurfaceVertex>& corners) const override;

private:
    float amount = 1;
    int count = 500;          ///< drops in the picture at an amount of 1
    float width = 0.05f;      ///< metres
    float length = 1.1f;      ///< metres, along their fall
    Vector3 fall{4, -26, 3};  ///< metres a second
    float sway = 0;           ///< metres to each side, as flakes do
    float depth = 14;         ///< metres in front of what the camera looks at in which they fall
    Color color{0.86f, 0.92f, 1, 0.6f};

    // What the drops have moved in the picture, in its widths and heights.
    Vector2 moved;
    CameraView view;  ///< the camera's
    float focus = 0;  ///< metres in front of it
    bool falls = false;
};

}  // namespace Engine
