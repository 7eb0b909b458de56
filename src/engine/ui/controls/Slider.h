#pragma once

#include "engine/events/EventList.h"
#include "engine/ui/controls/Control.h"

namespace Engine {

/// Chooses a number by the place of a knob, from left to right.
class Slider final : public Control, public IDragReceiver {
    DECLARE_TYPE(Slider)
public:
    float Value() const { return value; }
    /// The value is limited to the range. Raises `Changed` when it is another one.
    void SetValue(float newValue);
    void SetValueWithoutNotice(float newValue);
    float Lowest() const { return lowest; }
    float Highest() const { return highest; }
    void SetRange(float newLowest, float newHighest);
    /// Whether the slider takes only whole numbers.
    bool IsWhole() const { return isWhole; }
    void SetWhole(bool newValue);
    EventList<float>& Changed() { return changed; }

    void OnPress(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;

protected:
    void OnEnable() override;
    void OnFrame() override;

private:
    float Limited(float number) const;
    void FollowPointer(Vector2 screenPoint);
    void ShowValue();
    void Place(float newShare);

    float value = 0;
    float lowest = 0;
    float highest = 1;
    bool isWhole = false;
    Handle<RectTransform> fill;  ///< reaches from the left end of its parent to the value
    Handle<RectTransform> knob;  ///< its parent is as long as the way that it can go
    float followTime = 0;        ///< seconds in which what is shown comes up with a new value
    EventList<float> changed;

    float goal = 0;        ///< the value's share of the way
    float share = 0;       ///< the one that is shown
    float timeToGo = 0;    ///< seconds until it has come up
    bool wasSeen = false;  ///< since it was enabled; what comes before that is simply there
};

}  // namespace Engine
