/*
 * Measures the frame rate, shows it and collects it for an average. Each rate goes from frameTimer
 * into totalFPStimer, and LogAverage passes the mean on to the analytics and to Record() when the
 * focus is lost or the component is disposed. Record() is loaded on first use and shared by all
 * displays; Performancer judges the device by it.
 */
#include "app/performance/FPSDisplay.h"

#include <cmath>

#include "app/analytics/Events.h"
#include "core/storage/SaveLoader.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/platform/Application.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/types/Json.h"
#include "engine/ui/Text.h"

namespace Vrumble {

DEFINE_TYPE(FPSDisplay, BASES(DisposableBehaviour) FIELDS(fpsView, skipFrames))

namespace {

Utils::TimeHolder& Record() {
    static FirstUse<Utils::TimeHolder> record;
    return record.Get([](Utils::TimeHolder& loaded) {
        loaded = SaveLoader::LoadFromJsonSimply<Utils::TimeHolder>(FPSDisplay::FileName);
    });
}

}  // namespace

const Utils::TimeHolder& FPSDisplay::TotalFPSInfo() {
    return Record();
}

void FPSDisplay::OnCreate() {
    if (!fpsView) fpsView = Get<Text>();
    // Without a text nothing is subscribed, so totalFPStimer stays empty and the LogAverage at the
    // disposal returns at once.
    if (!fpsView) return SetEnabled(false);
    fpsView->SetText("");
    AddToThis(Streams::AfterFrames(skipFrames).Subscribe([this](Unit) {
        AddToThis(Streams::EveryFrame().Subscribe([this](Unit) { Measure(); }));
    }));
    AddToThis(Application::FocusChanged().Subscribe([this](bool hasFocus) {
        if (!hasFocus) LogAverage();
    }));
}

void FPSDisplay::Measure() {
    // The timer is emptied every other frame, so a rate covers two frames: 0.016 s and 0.018 s are
    // both in it when it is read. Only the very first rate rests on a single frame.
    if (passFrame) frameTimer.Reset();
    frameTimer.IncreaseTime(Time::RealDelta());
    passFrame = !passFrame;
    if (!passFrame) return;
    const double rate = frameTimer.Rate();
    // One infinite rate would spoil the average for the rest of the scene.
    if (!std::isfinite(rate)) return;
    if (fpsView) fpsView->SetText(Format("FPS {0:N0}", rate));
    totalFPStimer.IncreaseTime(rate);
}

void FPSDisplay::LogAverage() {
    if (totalFPStimer.Iterations() == 0) return;
    const double average = totalFPStimer.Average(), rounded = std::nearbyint(average);
    // An average of 0.4 rounds to 0 and is neither logged nor recorded.
    if (rounded <= 0) return;
    EVENT::SESSION::FPS(rounded).Log();
    Record().IncreaseTime(average);
    SaveLoader::SaveJsonSimply(Record(), FileName);
}

void FPSDisplay::OnDisposing() {
    LogAverage();
}

}  // namespace Vrumble
