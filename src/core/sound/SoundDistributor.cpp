/*
 * Gives each sound a source from its channel's pool and keeps track of when that source is free
 * again. Init fills the pools and must run before Play. A source moves from the available list to
 * the timed items when it is lent, and back during a later Play on the same channel once its time
 * is over.
 */
#include "core/sound/SoundDistributor.h"

#include "engine/platform/Console.h"
#include "engine/time/Time.h"

namespace Vrumble {

void SoundDistributor::Init() {
    availableSoureces.clear();
    timedItems.clear();
    // If two entries name the same channel, the later one replaces the earlier.
    for (const ChannelingSource& source : channelingSources) availableSoureces[source.Channel] = source.AudioSources;
}

void SoundDistributor::Play(AudioClip* clip, SoundChanel channel, float volume, float delay) {
    if (!clip) return Console::Error("invalid clip");
    if (!availableSoureces.contains(channel)) channel = SoundChanel::Default;
    AudioSource* source = TakeSource(channel);
    if (!source) return Console::Error("INVALID AUDIO SOURCE");

    source->SetClip(clip);
    source->SetVolume(volume);
    source->PlayDelayed(delay);

    TimedItems& busy = timedItems[channel];
    // A 3-second clip started at 10 with a delay of 1 ends at 14, and its source goes back at the
    // first Play after that. The soonest end is on top, so the loop can stop at the first item
    // still busy.
    while (busy.Count() > 0 && busy.Peek().endtime < Time::Now())
        availableSoureces[channel].push_back(busy.ExtractLast().item);
    busy.Add({source, Time::Now() + clip->Length() + delay});
}

/// Null when the channel has none. Those that were destroyed meanwhile drop out.
AudioSource* SoundDistributor::TakeSource(SoundChanel channel) {
    for (auto& available = availableSoureces[channel]; !available.empty();) {
        const Handle<AudioSource> source = available.back();
        available.pop_back();
        if (source) return source;
    }
    // Nothing is free, so the source with the soonest end is taken, even if its sound is still
    // playing.
    for (TimedItems& busy = timedItems[channel]; busy.Count() > 0;)
        if (const Handle<AudioSource> source = busy.ExtractLast().item) return source;
    return nullptr;
}

}  // namespace Vrumble
