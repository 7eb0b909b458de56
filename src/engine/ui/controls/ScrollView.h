#pragma once

#include "engine/events/EventList.h"
#include "engine/ui/UiPart.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Engine {

/// Moves its content behind a window. It follows a finger, glides on, and springs back from beyond the ends. Works in
/// real time.
class ScrollView final : public UiPart, public IDragReceiver, public IWheelReceiver {
    DECLARE_TYPE(ScrollView)
public:
    RectTransform* Content() const { return content; }
    void SetContent(RectTransform* value);
    /// The rectangle through which the content is seen: the view's own when none is set.
    RectTransform& Window() const;

    /// 0 shows the left and lower ends, 1 the right and upper ones.
    Vector2 Position() const { return {Position(Axis::Horizontal), Position(Axis::Vertical)}; }
    void SetPosition(Vector2 value);
    float Position(Axis axis) const;
    void SetPosition(Axis axis, float value);
    /// Velocity of the content, in units a second.
    Vector2 Velocity() const { return velocity; }
    void SetVelocity(Vector2 value) { velocity = value; }
    void StopMoving() { velocity = {}; }

    /// Tells the position, whoever has moved the content.
    EventList<Vector2>& Changed() { return changed; }

    void OnDragPrepared(const PointerEvent& event) override;
    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent& event) override;
    void OnWheel(Vector2 turns) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateFrame() override;

private:
    bool Scrolls(Axis axis) const { return axis == Axis::Horizontal ? isHorizontal : isVertical; }
    /// The content's rectangle as seen from the window.
    Rect ContentRect() const;
    /// How far the content would have to move for the window to be filled.
    Vector2 WayBack(Vector2 shift) const;
    void Glide(Axis axis, float seconds);
    void TellChange();

    Handle<RectTransform> content;
    Handle<RectTransform> window;
    bool isHorizontal = true;
    bool isVertical = true;
    bool isElastic = true;     ///< can be pulled beyond its ends; otherwise it stops there
    bool glides = true;        ///< goes on when the finger lets go
    float springTime = 0.1f;   ///< seconds for the way back
    float glideRest = 0.135f;  ///< share of the speed that is left after a second
    float wheelStep = 60;      ///< units for a turn
    EventList<Vector2> changed;

    Vector2 velocity;
    bool isDragged = false;
    Vector2 grabbedAt;     ///< in the window
    Vector2 grabbedPlace;  ///< of the content at that moment
    Vector2 toldPosition;
};

}  // namespace Engine
