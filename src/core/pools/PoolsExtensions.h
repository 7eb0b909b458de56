#pragma once

#include "core/pools/Pool.h"
#include "engine/events/Streams.h"

namespace Vrumble {

/// Takes an item that goes back by itself after so many seconds of game time.
template <class TItem>
TItem* Extract(const std::shared_ptr<Pool<TItem>>& pool, float timerSeconds) {
    TItem* item = pool->GetItem();
    Streams::Timer(timerSeconds)
        .Subscribe([pool = std::weak_ptr(pool), item = Handle<TItem>(item)](Unit) {
            if (const auto home = pool.lock(); home && item) home->PutBack(item);
        })
        .KeepForever();
    return item;
}

}  // namespace Vrumble
