/*
 * Puts a time limit on an effect: Run activates it and starts a timer that calls Terminate.
 * Running again restarts the count without deactivating the effect in between.
 */
#include "core/effects/TemporaryEffect.h"

#include <algorithm>

#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/time/Time.h"

namespace Vrumble {

TemporaryEffect& TemporaryEffect::Run() {
    // The old timer goes first, so that it can't end the new run early.
    cancelation.Dispose();
    effect->Activate();
    endTime = Time::Now() + Duration;
    cancelation = Streams::Timer(Duration).Subscribe([this](Unit) { Terminate(); });
    return *this;
}

void TemporaryEffect::Terminate() {
    cancelation.Dispose();
    effect->Deactivate();
}

float TemporaryEffect::RemainsSeconds() const {
    return cancelation.IsDisposed() ? 0 : float(std::max(0., endTime - Time::Now()));
}

}  // namespace Vrumble
