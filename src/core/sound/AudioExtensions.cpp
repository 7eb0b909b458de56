/*
 * Moves an audio source's volume or pitch to a target over time, one step a frame. Both public
 * functions read the present value as the start and pass the matching setter to one shared glide,
 * whose end, by time or by loss of the source, runs the completion.
 */
#include "core/sound/AudioExtensions.h"

#include "engine/audio/AudioSource.h"
#include "engine/events/StreamOperators.h"
#include "engine/events/Streams.h"
#include "engine/time/Time.h"

namespace Vrumble::AudioExtensions {
namespace {

// Progress comes from the clock and not from a count of frames, so the frame rate doesn't alter
// the duration. From 1 to 0 in 2 seconds, the value after 0.5 seconds is 1 + (0 - 1) * 0.25 =
// 0.75.
Disposable Glide(Handle<AudioSource> source, float start, void (AudioSource::*set)(float), float value, float time,
                 std::function<void()> onComplete) {
    const auto isUnderWay = [source, begin = Time::RealNow(), start, set, value, time](const Unit&) {
        const double elapsed = Time::RealNow() - begin;
        // With a time of zero this ends the glide at the first frame, before the division below.
        if (!source || elapsed >= time) return false;
        (source->*set)(start + (value - start) * float(elapsed / time));
        return true;
    };
    // The last step falls short of the target, so the exact value is set here.
    const auto complete = [source, set, value, onComplete = std::move(onComplete)] {
        if (source) (source->*set)(value);
        if (onComplete) onComplete();
    };
    return Streams::EveryFrame().TakeWhile(isUnderWay).Subscribe({.next = [](Unit) {}, .completed = complete});
}

}  // namespace

// The source must exist at the call, as its volume is read at once.
Disposable LerpVolume(Handle<AudioSource> source, float value, float time, std::function<void()> onComplete) {
    return Glide(source, source->Volume(), &AudioSource::SetVolume, value, time, std::move(onComplete));
}

Disposable LerpPitch(Handle<AudioSource> source, float value, float time, std::function<void()> onComplete) {
    return Glide(source, source->Pitch(), &AudioSource::SetPitch, value, time, std::move(onComplete));
}

}  // namespace Vrumble::AudioExtensions
