#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/events/Disposable.h"

namespace Engine {

/// Calls its subscribers at once, in the order they came. Subscribing and unsubscribing inside a raise is safe:
/// a raise reaches those that were there when it began, less the ones that have left since. An exception stops
/// it and reaches whoever raised.
template <class... Args>
class Event {
public:
    using Handler = std::function<void(Args...)>;

    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    /// The subscription may outlive the event.
    Disposable Subscribe(Handler handler) {
        auto entry = std::make_shared<Entry>(std::move(handler));
        if (entries.use_count() > 1) entries = std::make_shared<Entries>(*entries);
        entries->push_back(entry);
        return Disposable([weak = std::weak_ptr<Entry>(entry), home = std::weak_ptr<Event*>(self)] {
            const auto entry = weak.lock();
            if (!entry) return;
            entry->active = false;
            if (const auto event = home.lock()) (*event)->Remove(entry);
        });
    }

    void Raise(Args... args) const {
        const std::shared_ptr<Entries> snapshot = entries;
        for (const auto& entry : *snapshot)
            if (entry->active) entry->handler(args...);
    }

    void RemoveAll() {
        for (const auto& entry : *entries) entry->active = false;
        entries = std::make_shared<Entries>();
    }

    std::size_t Count() const { return entries->size(); }

private:
    struct Entry {
        explicit Entry(Handler handler) : handler(std::move(handler)) {}
        Handler handler;
        bool active = true;
    };
    using Entries = std::vector<std::shared_ptr<Entry>>;

    void Remove(const std::shared_ptr<Entry>& entry) {
        if (entries.use_count() > 1) entries = std::make_shared<Entries>(*entries);
        std::erase(*entries, entry);
    }

    std::shared_ptr<Entries> entries = std::make_shared<Entries>();
    std::shared_ptr<Event*> self = std::make_shared<Event*>(this);
};

}  // namespace Engine
