#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/events/Event.h"

namespace Engine {

/// The value of a stream that only says "now".
struct Unit {};

/// Receives what a stream sends: any number of values, then at most one end or one failure. Any part may be empty;
/// a failure without a taker goes to the console.
template <class T>
struct Observer {
    std::function<void(T)> next;
    std::function<void(std::exception_ptr)> failed;
    std::function<void()> completed;
};

/// Values over time. Nothing happens before a subscription, and each subscription starts anew; disposing it ends
/// the delivery at once and drops what comes late.
///
/// What a subscriber throws reaches whoever sent the value, as with events, and the subscription goes on. What the
/// functions given to an operator throw makes the stream fail.
template <class T>
class Stream {
public:
    /// `start` begins the work for one subscriber and returns what ends it. All parts of the observer that it gets
    /// are set, and may be called at once, late or too often. What it throws makes the stream fail.
    using Start = std::function<Disposable(Observer<T>)>;

    Stream() = default;  ///< empty: completes at once
    explicit Stream(Start start) : start(std::make_shared<const Start>(std::move(start))) {}

    Disposable Subscribe(Observer<T> observer) const;
    Disposable Subscribe(std::function<void(T)> next) const { return Subscribe(Observer<T>{std::move(next), {}, {}}); }
    Disposable Subscribe() const { return Subscribe(Observer<T>{}); }

    Stream Where(std::function<bool(const T&)> test) const;
    template <class F, class U = std::remove_cvref_t<std::invoke_result_t<F, T>>>
    Stream<U> Map(F convert) const;
    /// Every value becomes a plain notice.
    Stream<Unit> AsUnit() const;
    Stream First() const { return Take(1); }
    Stream Take(int count) const;
    /// Completes at the first value that fails the test, without sending it.
    Stream TakeWhile(std::function<bool(const T&)> test) const;
    /// The next stream starts when this one has completed.
    Stream Then(Stream next) const;
    /// Each value, and the end, comes that many seconds of game time later. A failure comes at once.
    Stream Delay(double seconds) const;
    /// One subscription to this stream serves everybody who comes while it runs. It ends with the last of them.
    /// What one of them throws goes to the console.
    Stream ShareWhilePending() const;
    /// `handler` sees the failure before the subscriber does.
    Stream OnFailure(std::function<void(std::exception_ptr)> handler) const;
    /// `action` runs when a subscription is disposed before the stream has ended.
    Stream OnAbandoned(std::function<void()> action) const;

private:
    std::shared_ptr<const Start> start;
};

}  // namespace Engine

#include "engine/events/StreamOperators.h"
