#pragma once

#include <vector>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
class Canvas;
class RectTransform;
}  // namespace Engine

namespace Vrumble {

/// Whatever lets points float over the screen during a ride.
class IFloatingPoints {
public:
    virtual ~IFloatingPoints() = default;
    /// Parent of the floating points; may be missing.
    virtual RectTransform* ContentArea() const = 0;
    /// Moves them, also those that float already.
    virtual void InitArea(RectTransform& area) = 0;
};

/// For those who film the game: hides all of the ride's UI but the floating points, until the back key is pressed.
class PromoGameViewController final : public DisposableBehaviour {
    DECLARE_TYPE(PromoGameViewController)
public:
    void SetViewToPromoMode();
    void SetViewToNormal();

protected:
    void OnCreate() override;

private:
    enum class State { Normal, Promo };

    void SeparateFloatingSP();
    void ReturnFloatingSPToOrigin();
    void SetActiveHideableCanvases(bool isActive);

    Handle<IFloatingPoints> comboProvider;
    std::vector<Handle<Canvas>> canvasesToHide;
    Handle<Canvas> unhideableCanvasTemplate;  ///< shows the points meanwhile
    Handle<Button> button;

    State state = State::Normal;
    Handle<Canvas> unhideableCanvas;
    Handle<RectTransform> cachedComboParent;
};

}  // namespace Vrumble
