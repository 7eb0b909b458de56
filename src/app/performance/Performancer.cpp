/*
 * Trades picture quality for speed. OnStart chooses the shadows by the saved record of frame
 * rates; from then on OnFrame lets one governor adjust render scale and shadows, and reads the new
 * timings only afterwards. The settings in Painter::Quality() are shared by all instances, so just
 * one may change them at a time. Scale and shadows have a Hesitation each but share the delay
 * between judgements.
 */
#include "app/performance/Performancer.h"

#include <algorithm>

#include "app/analytics/Events.h"
#include "app/performance/FPSDisplay.h"
#include "core/formats/FormatHelper.h"
#include "engine/graphics/FrameTiming.h"
#include "engine/graphics/Painter.h"
#include "engine/platform/services/Analytics.h"
#include "engine/scene/Handle.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(Performancer, BASES(Component))

namespace {

constexpr double WantedFrameTime = 16;    // milliseconds
constexpr double TooSlowForShadows = 50;  // milliseconds
constexpr double FastEnoughForShadows = 20;
constexpr double SlowFrameRate = 35;  // frames a second

bool isHeld = false;
/// While a scene loads beside another there are two, which would pull against each other.
constinit Handle<Performancer> governorInCharge;

}  // namespace

void Performancer::Hold(bool value) {
    isHeld = value;
}

void Performancer::OnStart() {
    if (isHeld) return;
    const Utils::TimeHolder& record = FPSDisplay::TotalFPSInfo();
    // One bad run doesn't cost the shadows, and a device that has recovered gets them back: an
    // average of 33 with a last value of 40 still means Hard.
    const bool isSlow =
        record.Iterations() >= 3 && record.Average() < SlowFrameRate && record.LastValue() < SlowFrameRate;
    Painter::Quality().shadows = isSlow ? ShadowQuality::Off : ShadowQuality::Hard;
    if (isSlow) EVENT::SESSION::FPS(record.Average()).Subtype("DISABLE").Log();
    // Has to follow the choice of shadows, which it reports.
    InitUserProperty(record);
}

void Performancer::InitUserProperty(const Utils::TimeHolder& holder) {
    if (holder.Iterations() < 2) return;
    const auto average = static_cast<std::int64_t>(holder.Average());
    if (average == 0) return;
    Services::Analytics& analytics = Services::Analytics::Current();
    analytics.SetUserProperty("performance_avgFps", average);
    analytics.SetUserProperty("performance_avgFps_range", FormatHelper::GetFPSRange(static_cast<float>(average)));
    analytics.SetUserProperty("performance_shadows", Painter::Quality().shadows != ShadowQuality::Off);
}

void Performancer::OnFrame() {
    // When the governor is gone or inactive, the next instance to run takes over. The others go on
    // reading timings, so they can judge at once.
    if (!governorInCharge || !governorInCharge->IsActive()) governorInCharge = this;
    if (!isHeld && governorInCharge == this) DetermineResolution();
    ReadTimings();
}

void Performancer::DetermineResolution() {
    // Both waits run on during the delay, so they must advance before the return below.
    sharper.Advance(Time::Delta());
    shadier.Advance(Time::Delta());
    if (delay > 0) {
        delay -= Time::Delta();
        return;
    }
    const double time = cpuFrameTime + gpuFrameTime;
    // 8 ms and 12 ms make 20 ms and a scale of 0.8; 50 ms would give 0.32 and is held at 0.4.
    // Without a timing the scale is 1.
    float wanted = time > 0 ? static_cast<float>(std::clamp(WantedFrameTime / time, 0.4, 1.0)) : 1;
    float& scale = Painter::Quality().renderScale;
    // While a wait lasts, the scale may still fall, but rises no higher than where the last vain
    // rise ended.
    if (sharper.IsWaiting()) wanted = std::min(wanted, provenScale);
    if (wanted < scale) {
        delay = 0.25f;
        if (sharper.OnLowered()) provenScale = wanted;
    } else if (wanted > scale) {
        delay = 0.75f;
        sharper.OnRaised();
    }
    scale = wanted;
    // Nothing is known yet: shadows stay as the record wants them.
    if (time <= 0) return;
    ShadowQuality& shadows = Painter::Quality().shadows;
    // Between 20 and 50 ms nothing changes. Without this gap, the time that the shadows themselves
    // cost could switch them on and off in turns.
    if (shadows == ShadowQuality::Hard) {
        if (time < TooSlowForShadows) return;
        shadows = ShadowQuality::Off;
        shadier.OnLowered();
    } else if (time <= FastEnoughForShadows && !shadier.IsWaiting()) {
        shadows = ShadowQuality::Hard;
        shadier.OnRaised();
    }
}

// As OnFrame judges before it reads, the timing of the third frame is first used in the fourth.
void Performancer::ReadTimings() {
    // The first frames of a scene tell nothing.
    if (++frameCount < 3) return;
    const FrameTiming timing = FrameTiming::Latest();
    cpuFrameTime = timing.cpu;
    gpuFrameTime = timing.gpu;
}

}  // namespace Vrumble
