/*
 * Shows the wallet's fuel as a bar with text, and on gauges with a timer label also the time to
 * the next unit. OnCreate subscribes to fuel changes and starts a slow refresh; OnStart sets up
 * the bar and, if a timer is shown and fuel is missing, replaces that refresh with one each
 * second. Both read the amount from the wallet anew, so the gauge keeps no copy of it.
 */
#include "ui/widgets/FuelPresentor.h"

#include <cstdint>
#include <string>

#include "economy/wallet/Fuel.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/DateTime.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/bars/ProgressbarWithText.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(FuelPresentor,
            BASES(Component) FIELDS(progressbar, refuelButton, rideCostLabel, timerLabel, timerBackground))

Event<>& FuelPresentor::RefuelButtonClicked() {
    static FirstUse<Event<>> clicked;
    return clicked;
}

void FuelPresentor::OnCreate() {
    Fuel& fuel = Wealth::Total().GetFuel();
    if (Fuel::IsEndlessMode()) {
        // Hides the label's parent, so that whatever surrounds the cost goes with it.
        if (rideCostLabel) rideCostLabel->GetTransform().Parent()->Owner().SetActive(false);
        Owner().SetActive(false);
        return;
    }
    Own(fuel.FuelChanged().Subscribe([this] { OnFuelChanged(); }));
    Own(refuelButton->Clicked().Add([] { RefuelButtonClicked().Raise(); }));
    UpdateEvery(fuel.SecondsToRestore(), &FuelPresentor::UpdateFuel);
}

void FuelPresentor::OnStart() {
    const Fuel& fuel = Wealth::Total().GetFuel();
    InitProgressBar();
    if (rideCostLabel) rideCostLabel->SetText(std::to_string(fuel.RideCost()));
    if (!timerLabel) return;
    UpdateFuelWithTimer();
    if (!fuel.IsFull()) UpdateEvery(1, &FuelPresentor::UpdateFuelWithTimer);
}

void FuelPresentor::InitProgressBar() {
    // The bar must not write its own text, since SetValue writes one such as "3/5".
    progressbar->SetAutoSetText(false);
    progressbar->SetMaxValue(float(Wealth::Total().GetFuel().MaxValue()));
    progressbar->SetMinValue(0);
    UpdateFuel();
}

void FuelPresentor::UpdateEvery(double seconds, void (FuelPresentor::*update)()) {
    // Only one refresh runs at a time: the one from OnCreate ends here when OnStart asks for a
    // faster one.
    updateTimer.Dispose();
    updateTimer = Own(Streams::Interval(seconds, Streams::Clocked::RealTime).Subscribe([this, update](std::int64_t) {
        (this->*update)();
    }));
}

void FuelPresentor::SetValue(int value) {
    progressbar->SetValue(float(value));
    progressbar->SetText(Format("{0}/{1}", value, Wealth::Total().GetFuel().MaxValue()));
}

void FuelPresentor::UpdateFuel() {
    SetValue(Wealth::Total().GetFuel().WholeCurrent());
}

void FuelPresentor::UpdateFuelWithTimer() {
    const Fuel& fuel = Wealth::Total().GetFuel();
    UpdateFuel();
    // The part of a unit still to be restored: at 3.25 it is 3 - 3.25 + 1 = 0.75, which at 600
    // seconds a unit leaves 450 seconds, written as 7:30.
    const float missing = float(fuel.WholeCurrent()) - fuel.CurrentValue() + 1;
    timerLabel->SetText(fuel.IsFull() ? ""
                                      : TimeSpan::FromSeconds(fuel.SecondsToRestore() * missing).ToString("m\\:ss"));
    if (timerBackground) timerBackground->SetActive(!fuel.IsFull());
}

}  // namespace Vrumble
