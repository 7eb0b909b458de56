#pragma once

#include <map>
#include <utility>
#include <vector>

#include "core/collections/SortedStack.h"
#include "core/sound/SoundChanel.h"
#include "engine/audio/AudioSource.h"

namespace Vrumble {

/// Lends audio sources to sounds, from a small pool for each channel. When a pool is empty, the sound that ends soonest
/// makes room.
class SoundDistributor {
public:
    /// A channel's pool, as the scene sets it up.
    struct ChannelingSource {
        REFLECT_RECORD(ChannelingSource, FIELDS(Channel, AudioSources))

        SoundChanel Channel = SoundChanel::Default;
        std::vector<Handle<AudioSource>> AudioSources;
    };

    /// A source that was lent, and the game time at which it is free again.
    struct TimedItem {
        Handle<AudioSource> item;
        double endtime = 0;  ///< seconds

        TimedItem(Handle<AudioSource> item, double endtime) : item(item), endtime(endtime) {}
        TimedItem(const std::pair<Handle<AudioSource>, double>& pair) : TimedItem(pair.first, pair.second) {}
        operator std::pair<Handle<AudioSource>, double>() const { return {item, endtime}; }
    };

    REFLECT_RECORD(SoundDistributor, FIELDS(channelingSources))

    /// Makes all sources of the scene available.
    void Init();
    /// Channels without a pool use that of the default channel.
    void Play(AudioClip* clip, SoundChanel channel, float volume, float delay);

    std::vector<ChannelingSource> channelingSources;

private:
    /// The item that ends soonest is the top.
    struct TimeReverseComparer {
        auto operator()(const TimedItem& x, const TimedItem& y) const { return y.endtime <=> x.endtime; }
    };
    using TimedItems = SortedStack<TimedItem, TimeReverseComparer>;

    AudioSource* TakeSource(SoundChanel channel);

    std::map<SoundChanel, std::vector<Handle<AudioSource>>> availableSoureces;
    std::map<SoundChanel, TimedItems> timedItems;
};

}  // namespace Vrumble
