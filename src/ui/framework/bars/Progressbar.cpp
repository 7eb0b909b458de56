/*
 * Builds the shared functions of all bars on the value and the ends that each kind of bar
 * supplies. `Report` and `ExternalChangeValueBy1` set the value before they call the listeners,
 * who can thus read the new one.
 */
#include "ui/framework/bars/Progressbar.h"

#include "engine/math/Numbers.h"

namespace Vrumble {

DEFINE_TYPE(Progressbar,
            BASES(Component) FIELDS(onValueChanged, onValueChangedBy1) CALLS(Report, ExternalChangeValueBy1))

int Progressbar::Percents() const {
    return RoundToInt(Fraction() * 100);
}

void Progressbar::Report(float value) {
    SetValue(value);
    onValueChanged.Invoke(value);
}

void Progressbar::ExternalChangeValueBy1(bool toUp) {
    const float next = Value() + (toUp ? 1.f : -1.f);
    // The ends belong to the range: with a high end of 10, a step up from 9 works, and one from 10
    // changes nothing and calls no listener.
    if (!Contains(next)) return;
    SetValue(next);
    onValueChangedBy1.Invoke(toUp);
}

void Progressbar::SetWithBoundsAsPercents(float value, FloatSpan bounds) {
    // The ends go first, because a bar such as the slider keeps its value within them.
    SetMinValue(0);
    SetMaxValue(1);
    SetValue(bounds.FractionOf(value));
}

void Progressbar::SetWithBoundsAndSubstraction(float value, FloatSpan bounds) {
    // For bounds of 10 to 30, a value of 15 becomes 5 in a range of 0 to 20.
    SetMinValue(0);
    SetMaxValue(bounds.Duration());
    SetValue(value - bounds.Min());
}

}  // namespace Vrumble
