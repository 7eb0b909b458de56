#pragma once

#include "core/values/FloatSpan.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

/// Moves a mark along an area.
class PositionalProgressBar final : public Component {
    DECLARE_TYPE(PositionalProgressBar)
public:
    float Value() const { return currentValue; }
    void SetValue(float value);
    // The mark follows new ends with the next value.

    float MinValue() const { return interval.Min(); }
    void SetMinValue(float value) { interval = FloatSpan::FromMinAndMax(value, interval.Max()); }
    float MaxValue() const { return interval.Max(); }
    void SetMaxValue(float value) { interval = FloatSpan::FromMinAndMax(interval.Min(), value); }

protected:
    void OnCreate() override { Measure(); }

private:
    static Routine PlaceWhenMeasured(Handle<PositionalProgressBar> bar);
    void Measure();
    void Place();

    Handle<RectTransform> area;
    Handle<RectTransform> fill;  ///< the mark
    FloatSpan interval = FloatSpan::FromMinAndMax(0, 1);
    float currentValue = 0;

    float maxPos = 0;  ///< the way that the mark can go; 0 as long as the area has no width
    float height = 0;  ///< at which it goes
    RoutineHandle waiting;
};

}  // namespace Vrumble
