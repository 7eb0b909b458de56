#pragma once

#include "core/values/FloatSpan.h"
#include "engine/events/EventList.h"
#include "engine/scene/Component.h"

namespace Vrumble {

class IProgressbar {
public:
    virtual ~IProgressbar() = default;
    virtual float Value() const = 0;
    virtual void SetValue(float value) = 0;
    virtual float MaxValue() const = 0;
    virtual float MinValue() const = 0;
    virtual int Percents() const = 0;
};

/// A value between two ends. Screens know only this class; how it looks is a matter of the template.
class Progressbar : public Component, public IProgressbar {
    DECLARE_TYPE(Progressbar)
public:
    virtual void SetMaxValue(float value) = 0;
    virtual void SetMinValue(float value) = 0;

    /// Where the value lies between the ends, from 0 to 1; values outside go beyond that.
    virtual float Fraction() const { return Range().FractionOf(Value()); }
    virtual void SetFraction(float value) { SetValue(Range().ValueOfFraction(value)); }
    int Percents() const override;
    virtual FloatSpan Range() const { return FloatSpan::FromMinAndMax(MinValue(), MaxValue()); }
    bool Contains(float value) const { return MinValue() <= value && value <= MaxValue(); }

    /// Sets the value and tells the designer's listeners.
    void Report(float value);
    /// Moves the value by one step, unless that leaves the range.
    void ExternalChangeValueBy1(bool toUp);

    // The following functions also set the ends of the bar.

    void SetWithBoundsAsPercents(float value, FloatSpan bounds);
    /// The low end becomes 0, which suits the numbers in a text.
    void SetWithBoundsAndSubstraction(float value, FloatSpan bounds);

protected:
    Progressbar() = default;

private:
    EventList<float> onValueChanged;
    EventList<bool> onValueChangedBy1;  ///< tells whether it went up
};

}  // namespace Vrumble
