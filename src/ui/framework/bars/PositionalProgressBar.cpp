/*
 * Places a mark along an area according to where its value lies in the interval. As long as the
 * measured width is 0, `SetValue` leaves the placing to a routine that measures in the next frame
 * and places in the one after.
 */
#include "ui/framework/bars/PositionalProgressBar.h"

namespace Vrumble {

DEFINE_TYPE(PositionalProgressBar, BASES(Component) FIELDS(area, fill, interval, currentValue))

void PositionalProgressBar::SetValue(float value) {
    currentValue = value;
    if (maxPos != 0) {
        Place();
    } else if (!waiting.IsRunning()) {
        // One routine serves several calls, since `Place` reads the newest `currentValue`.
        waiting = Run(PlaceWhenMeasured(this));
    }
}

Routine PositionalProgressBar::PlaceWhenMeasured(Handle<PositionalProgressBar> bar) {
    co_await NextFrame();
    bar->Measure();
    co_await NextFrame();
    bar->Place();
}

void PositionalProgressBar::Measure() {
    maxPos = area->Width();
    height = fill->AnchoredPosition().y;
}

void PositionalProgressBar::Place() {
    // With a width of 200 and an interval of 0 to 1, a value of 0.25 puts the mark at 50.
    fill->SetAnchoredPosition({maxPos * interval.FractionOf(currentValue), height});
}

}  // namespace Vrumble
