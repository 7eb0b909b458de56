/*
 * Keeps a source and a toggle in step with a state that outlives the scene, and watches the toggle
 * for a quick series of changes that sends the logs. A change of the toggle goes through
 * SetPlaying, which drives the source, stores the state and tells the listeners; the same change
 * is then timed for the gesture. The toggle shows silence, so its value is the inverse of the
 * state.
 */
#include "core/sound/AudioSourceSwitcher.h"

#include "core/logs/Log.h"
#include "core/logs/LogUpload.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Toggle.h"

namespace Vrumble {
namespace {

constexpr std::size_t LongestGesture = 5;
constexpr double NoticeSeconds = 5;

}  // namespace

DEFINE_TYPE(AudioSourceSwitcher,
            BASES(Component) FIELDS(source, toggle, logsNoticePlank, OnSourceSwithed, maxInterval, clickCount,
                                    logSendingAvailable) CALLS(SetPlaying, InversedSetPlaying, SwitchSound))

void AudioSourceSwitcher::OnCreate() {
    Log::Console(Format("audio source started with {0}", isOn), true);
    if (!toggle) return;
    // Connected before SetOn, so that a change raised by setting the toggle reaches the source as
    // well.
    Own(toggle->Changed().Add([this](bool value) { InversedSetPlaying(value); }));
    toggle->SetOn(!isOn);
    // Connected after SetOn, so that the initial setting doesn't count towards the gesture.
    Own(toggle->Changed().Add([this](bool) { WatchGesture(); }));
}

void AudioSourceSwitcher::OnStart() {
    // A source that plays by itself began after the toggle was set.
    if (source && !isOn) source->Stop();
}

bool AudioSourceSwitcher::Playing() const {
    return source && source->IsPlaying();
}

// Also stores the state and tells the listeners when there is no source. Only this switcher's
// source is changed; others take up the shared state when they are created and started.
void AudioSourceSwitcher::SetPlaying(bool value) {
    if (source) value ? source->Play() : source->Stop();
    isOn = value;
    Log::Console(Format("audio source changed to {0}", value), true);
    OnSourceSwithed.Invoke(value);
}

// With 4 changes in 1 second, those at 0, 0.3, 0.6 and 0.9 send the logs. Had the third come at
// 1.2, the one at 0 would have dropped out. At most LongestGesture times are kept, so clickCount
// must not exceed that. While the notice is visible nothing more is sent.
void AudioSourceSwitcher::WatchGesture() {
    const double now = Time::Now();
    timings.push_back(now);
    if (timings.size() > LongestGesture || now - timings.front() > maxInterval) timings.pop_front();
    const bool isNoticeShown = logsNoticePlank && logsNoticePlank->IsEnabled();
    if (!isNoticeShown && static_cast<int>(timings.size()) >= clickCount) SendLogs();
}

void AudioSourceSwitcher::SendLogs() {
    LogUpload::CreateAndUploadZip("", "");
    // The next sending needs a full new series.
    timings.clear();
    // A timer from an earlier notice would otherwise hide the new one too soon.
    cancellation.Dispose();
    if (!logsNoticePlank) return;
    logsNoticePlank->SetEnabled(true);
    cancellation = Own(Streams::Timer(NoticeSeconds).Subscribe([notice = logsNoticePlank](Unit) {
        if (notice) notice->SetEnabled(false);
    }));
}

}  // namespace Vrumble
