#pragma once

#include <type_traits>

#include "core/Vrumble.h"
#include "engine/events/Stream.h"
#include "engine/platform/Console.h"

namespace Vrumble {

// For streams written by hand: what the subscriber throws comes back to it as the stream's failure and never reaches
// the sender.

template <class T, class Delivery>
void DeliverSafely(const Observer<T>& observer, Delivery deliver) {
    try {
        deliver();
    } catch (...) {
        observer.failed ? observer.failed(std::current_exception()) : Console::Exception(std::current_exception());
    }
}

template <class T>
void OnNext_Safe(const Observer<T>& observer, std::type_identity_t<T> value) {
    DeliverSafely(observer, [&] {
        if (observer.next) observer.next(value);
    });
}

template <class T>
void OnCompleted_Safe(const Observer<T>& observer) {
    DeliverSafely(observer, [&] {
        if (observer.completed) observer.completed();
    });
}

/// The last value and the end. The end doesn't come when the value fails.
template <class T>
void OnNextCompleted_Safe(const Observer<T>& observer, std::type_identity_t<T> value) {
    DeliverSafely(observer, [&] {
        if (observer.next) observer.next(value);
        if (observer.completed) observer.completed();
    });
}

}  // namespace Vrumble
