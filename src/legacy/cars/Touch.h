#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Vrumble::Legacy {

/// Steers the player's `Car_old` by the half of the screen that was touched last, or else by the arrow keys. In the
/// tutorial it plays the turns that it is told, and a touch takes the tutorial a step further.
class Touch final : public Component, public IPressReceiver {
    DECLARE_TYPE(Touch)

public:
    /// Steers to that side, -1 or 1, for so many seconds.
    void SetTutorial(float time, int side);

    bool ContainsTouch(int id) const { return GetTouchById(id) >= 0; }
    /// The index of the last touch with that id, or -1.
    int GetTouchById(int id) const;

    void OnPress(const PointerEvent& event) override;
    void OnRelease(const PointerEvent& event) override;

protected:
    void OnEnable() override { touches.clear(); }
    void OnDisable() override;
    void OnFrame() override;

private:
    struct SingleTouch {
        int id;
        bool me;      ///< it began on this area, which has been active since
        Vector2 pos;  ///< pixels
    };

    float WantedSteer() const;

    std::vector<SingleTouch> touches;
    float tutorialTurning = 0;  ///< seconds
    int tutorialSide = 0;
};

}  // namespace Vrumble::Legacy
