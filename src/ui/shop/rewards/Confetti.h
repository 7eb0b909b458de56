#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/math/Random.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Handle.h"
#include "engine/ui/UiPart.h"

namespace Engine {
class Graphic;
class RectTransform;
}  // namespace Engine

namespace Vrumble {

/// Scraps of paper that flutter down over its rectangle while its canvas is shown.
class Confetti final : public UiPart {
    DECLARE_TYPE(Confetti)
public:
    /// Shoots them all up from the middle.
    void Burst();

protected:
    void OnFrame() override;

private:
    struct Scrap {
        Handle<RectTransform> rect;
        Vector2 velocity;  ///< units a second
        float angle = 0;   ///< degrees
        float spin = 0;    ///< degrees a second
    };

    Handle<Graphic> scrapTemplate;  ///< inactive
    std::vector<Color> colors;
    int count = 44;
    float burstSpeed = 1900;  ///< units a second, of the fastest
    float fallSpeed = 130;    ///< units a second, once the air has slowed them

    std::vector<Scrap> scraps;
    Random random{7};  ///< its own, so that a show never changes what is in the next box
};

}  // namespace Vrumble
