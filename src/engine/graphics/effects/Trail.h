#pragma once

#include <deque>

#include "engine/graphics/Surface.h"

namespace Engine {

enum class TrailFacing {
    Viewer,  ///< turned to the camera
    Ground,  ///< flat on the ground: skid marks
};
ENUM_NAMES(TrailFacing, Viewer, Ground)

/// The band that a moving object leaves behind. What is drawn stays in its place, gets thinner with age and goes.
class Trail final : public Surface {
    DECLARE_TYPE(Trail)
public:
    Trail();

    bool IsEmitting() const { return isEmitting; }
    /// Switched off, the band ends where the object is now; the next one begins anew.
    void SetEmitting(bool value) { isEmitting = value; }

    Color StartColor() const { return startColor; }
    void SetStartColor(Color value) { startColor = value; }
    Color EndColor() const { return endColor; }
    void SetEndColor(Color value) { endColor = value; }
    /// Sets the colour of both ends.
    void SetColor(Color value) { startColor = endColor = value; }

    /// How long a piece of the band stays, in seconds.
    float Lifetime() const { return lifetime; }
    void SetLifetime(float seconds) { lifetime = seconds; }
    float Width() const { return width; }
    void SetWidth(float metres) { width = metres; }

    /// Leaves its parent, draws no more, and destroys its object when the band is gone. For trails of things that end.
    void Detach();
    /// Takes away what is drawn.
    void Clear();

protected:
    void OnDisable() override;
    void OnLateFrame() override;
    void Draw(std::vector<SurfaceVertex>& corners) const override;

private:
    struct Point {
        Vector3 position;
        double madeAt = 0;    ///< game time
        bool isLast = false;  ///< of its band
    };

    void Follow();

    bool isEmitting = true;
    float lifetime = 0.6f;              ///< seconds
    float thinning = 0.6f;              ///< seconds before its end from which on a piece gets thinner
    float width = 0.3f;                 ///< metres
    float step = 0.3f;                  ///< metres between its points
    Color startColor = Color::White();  ///< at the object
    Color endColor = Color::White();
    TrailFacing facing = TrailFacing::Viewer;

    std::deque<Point> points;  ///< oldest first
    bool isFollowing = false;  ///< the last point moves with the object
    bool endsWithBand = false;
};

}  // namespace Engine
