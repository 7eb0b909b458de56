#pragma once

#include <functional>
#include <string>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/Event.h"
#include "engine/math/Color.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Engine {
class CanvasGroup;
class Panel;
}  // namespace Engine

namespace Vrumble {

class Progressbar;
class SegmentedProgressbar;
class SimpleHull;
class TextGUI;
class VehicleController;

/// A bar over a car that shows how much its hull still stands.
class CarIntegrityPresenter final : public DisposableBehaviour {
    DECLARE_TYPE(CarIntegrityPresenter)
public:
    /// Follows that car from now on. Does nothing for one that is gone.
    void Init(VehicleController& car);
    /// Over the bar.
    void ShowName(const std::string& name);

    void DisplayIntegrity();
    void DisplayIntegrity(float value);

    /// Hides the bar and lets the car go.
    void StopUpdate();

    /// Raised when its car is wrecked, or gone.
    Event<>& HostDestroyed() { return hostDestroyed; }

protected:
    void OnLateFrame() override;

private:
    void InitializeDamageDisplayRules(VehicleController& car);
    void Follow();

    Handle<CanvasGroup> canvasGroup;
    Handle<Progressbar> progressbar;
    Handle<SegmentedProgressbar> segmentedProgressbar;  ///< may be missing
    Handle<TextGUI> playerName;
    Handle<Panel> fill;  ///< of that bar; red for all but the player
    Color playerColor;
    Color othersColor;
    Vector3 positionOffset{0, 2.6f, 0};  ///< m; grows with the car

    Handle<Transform> carTransform;
    bool isFollowing = false;
    float defaultSize = 1;  ///< the car's scale at first
    Handle<Progressbar> currentProgressbar;
    std::function<float()> currentIntegrityGetter;
    Event<> hostDestroyed;
};

}  // namespace Vrumble
