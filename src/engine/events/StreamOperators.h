#pragma once

#include "engine/events/Stream.h"
#include "engine/events/Timers.h"

namespace Engine {

namespace Detail {

/// Stands between a stream's work and one subscriber: nothing passes after the end, whichever side brought it.
template <class T>
class Delivery final : public Disposable::Target {
public:
    explicit Delivery(Observer<T> observer) : taker(std::make_shared<const Observer<T>>(std::move(observer))) {}

    void Next(T value) {
        // The taker may end the delivery, and must outlive its own call.
        const auto current = taker;
        if (!current || !current->next) return;
        try {
            current->next(std::forward<T>(value));
        } catch (...) {
            takerThrew = true;
            throw;
        }
    }

    /// Null when the stream came to its end.
    void Finish(const std::exception_ptr& failure) {
        const auto last = std::exchange(taker, nullptr);
        if (!last) return;
        std::exchange(work, {}).Dispose();
        if (failure) {
            last->failed ? last->failed(failure) : ReportToConsole(failure);
        } else if (last->completed) {
            last->completed();
        }
    }

    void End() override {
        const auto dropped = std::exchange(taker, nullptr);
        std::exchange(work, {}).Dispose();
    }
    bool HasEnded() const override { return !taker; }

    /// Whether an exception that comes out of the stream's work is the subscriber's own.
    bool HasTakerThrown() const { return takerThrew || !taker; }

    void SetWork(Disposable started) {
        if (taker) {
            work = std::move(started);
        } else {
            started.Dispose();
        }
    }

private:
    std::shared_ptr<const Observer<T>> taker;  ///< null after the end
    Disposable work;
    bool takerThrew = false;
};

/// What a stream's work sends through. When the work lets go of it, as an event does that dies, nothing can come any
/// more: the delivery ends, and with it everything that it holds.
template <class T>
struct Sender {
    explicit Sender(std::shared_ptr<Delivery<T>> to) : to(std::move(to)) {}
    ~Sender() {
        if (!to) return;
        try {
            to->End();
        } catch (...) {
            ReportToConsole(std::current_exception());
        }
    }
    std::shared_ptr<Delivery<T>> to;
};

/// The end comes also when the taker of the last value throws.
template <class T>
void SendLast(const Observer<T>& to, T value) {
    try {
        to.next(std::forward<T>(value));
    } catch (...) {
        to.completed();
        throw;
    }
    to.completed();
}

/// An operator's subscription: hands on the failure and the end, and gives each value to `next` together with
/// the subscriber.
template <class T, class U, class Next>
Disposable Relay(const Stream<T>& source, Observer<U> observer, Next next) {
    const auto to = std::make_shared<const Observer<U>>(std::move(observer));
    return source.Subscribe(Observer<T>{
        [to, next = std::move(next)](T value) mutable { next(*to, std::forward<T>(value)); },
        [to](std::exception_ptr failure) { to->failed(std::move(failure)); },
        [to] { to->completed(); },
    });
}

/// The result of a function given to an operator; nothing, and a failed stream, when it throws.
template <class T, class F, class... Args>
auto TryCall(const Observer<T>& to, F& function, Args&&... args) -> std::optional<std::invoke_result_t<F&, Args...>> {
    try {
        return function(std::forward<Args>(args)...);
    } catch (...) {
        to.failed(std::current_exception());
        return std::nullopt;
    }
}

}  // namespace Detail

template <class T>
Disposable Stream<T>::Subscribe(Observer<T> observer) const {
    const auto delivery = std::make_shared<Detail::Delivery<T>>(std::move(observer));
    const auto begin = start;  // a subscriber that is called at once may destroy the stream
    if (!begin) {
        delivery->Finish(nullptr);
        return Disposable(delivery);
    }
    const auto sender = std::make_shared<Detail::Sender<T>>(delivery);
    try {
        delivery->SetWork((*begin)(Observer<T>{
            [sender](T value) { sender->to->Next(std::forward<T>(value)); },
            [sender](std::exception_ptr failure) { sender->to->Finish(failure); },
            [sender] { sender->to->Finish(nullptr); },
        }));
        // Work that never sends anything goes on until it is disposed.
        if (sender.use_count() == 1) sender->to = nullptr;
    } catch (...) {
        if (delivery->HasTakerThrown()) {
            delivery->End();
            throw;
        }
        delivery->Finish(std::current_exception());
    }
    return Disposable(delivery);
}

template <class T>
Stream<T> Stream<T>::Where(std::function<bool(const T&)> test) const {
    return Stream([source = *this, test = std::move(test)](Observer<T> observer) {
        return Detail::Relay(source, std::move(observer), [test](const Observer<T>& to, T value) {
            if (Detail::TryCall(to, test, value).value_or(false)) to.next(std::forward<T>(value));
        });
    });
}

template <class T>
template <class F, class U>
Stream<U> Stream<T>::Map(F convert) const {
    return Stream<U>([source = *this, convert = std::move(convert)](Observer<U> observer) {
        return Detail::Relay(source, std::move(observer), [convert](const Observer<U>& to, T value) mutable {
            if (auto converted = Detail::TryCall(to, convert, std::forward<T>(value))) to.next(*std::move(converted));
        });
    });
}

template <class T>
Stream<Unit> Stream<T>::AsUnit() const {
    return Map([](const T&) { return Unit{}; });
}

template <class T>
Stream<T> Stream<T>::Take(int count) const {
    if (count <= 0) return Stream();
    return Stream([source = *this, count](Observer<T> observer) {
        return Detail::Relay(source, std::move(observer), [left = count](const Observer<T>& to, T value) mutable {
            if (left == 0) return;  // sent by the taker of the last one
            if (--left > 0) {
                to.next(std::forward<T>(value));
            } else {
                Detail::SendLast<T>(to, std::forward<T>(value));
            }
        });
    });
}

template <class T>
Stream<T> Stream<T>::TakeWhile(std::function<bool(const T&)> test) const {
    return Stream([source = *this, test = std::move(test)](Observer<T> observer) {
        return Detail::Relay(source, std::move(observer), [test](const Observer<T>& to, T value) {
            const std::optional<bool> passes = Detail::TryCall(to, test, value);
            if (!passes) return;
            if (*passes) {
                to.next(std::forward<T>(value));
            } else {
                to.completed();
            }
        });
    });
}

template <class T>
Stream<T> Stream<T>::Then(Stream next) const {
    return Stream([source = *this, next = std::move(next)](Observer<T> observer) {
        const auto parts = std::make_shared<DisposableSet>();
        const auto goOn = [parts, next, observer] { parts->Add(next.Subscribe(observer)); };
        parts->Add(source.Subscribe(Observer<T>{observer.next, observer.failed, goOn}));
        return Disposable([parts] { parts->Dispose(); });
    });
}

template <class T>
Stream<T> Stream<T>::Delay(double seconds) const {
    return Stream([source = *this, ticks = Timers::Ticks(seconds)](Observer<T> observer) {
        const auto parts = std::make_shared<DisposableSet>();
        const auto later = [parts, ticks](std::function<void()> action) {
            parts->Add(Timers::Set(TimerClock::GameTime, Timers::Now(TimerClock::GameTime) + ticks, std::move(action)));
        };
        parts->Add(source.Subscribe(Observer<T>{
            [later, next = observer.next](T value) {
                later([next, value = std::move(value)]() mutable { next(std::move(value)); });
            },
            observer.failed,
            [later, completed = observer.completed] { later(completed); },
        }));
        return Disposable([parts] { parts->Dispose(); });
    });
}

template <class T>
Stream<T> Stream<T>::ShareWhilePending() const {
    using Send = std::function<void(const Observer<T>&)>;
    struct Run {
        Event<const Send&> takers;
        Disposable source;
    };
    return Stream([source = *this, current = std::make_shared<std::shared_ptr<Run>>()](Observer<T> observer) {
        const bool isFirst = !*current;
        if (isFirst) *current = std::make_shared<Run>();
        const std::shared_ptr<Run> run = *current;
        const Disposable taker =
            run->takers.Subscribe([observer = std::move(observer)](const Send& send) { send(observer); });

        if (isFirst) {
            // Whoever comes after the end starts the stream anew, also from inside the end's own notice.
            const auto finish = [run, current](const Send& send) {
                if (*current == run) current->reset();
                run->takers.RaiseGuarded(send);
            };
            run->source = source.Subscribe(Observer<T>{
                [run](T value) { run->takers.RaiseGuarded([&](const Observer<T>& to) { to.next(value); }); },
                [finish](std::exception_ptr failure) { finish([&](const Observer<T>& to) { to.failed(failure); }); },
                [finish] { finish([](const Observer<T>& to) { to.completed(); }); },
            });
        }
        return Disposable([run, current, taker] {
            taker.Dispose();
            if (run->takers.Count() > 0) return;
            if (*current == run) current->reset();
            run->source.Dispose();
        });
    });
}

template <class T>
Stream<T> Stream<T>::OnFailure(std::function<void(std::exception_ptr)> handler) const {
    return Stream([source = *this, handler = std::move(handler)](Observer<T> observer) {
        const auto fail = [handler, failed = observer.failed](std::exception_ptr failure) {
            try {
                handler(failure);
            } catch (...) {
                Detail::ReportToConsole(std::current_exception());
            }
            failed(failure);
        };
        return source.Subscribe(Observer<T>{observer.next, fail, observer.completed});
    });
}

template <class T>
Stream<T> Stream<T>::OnAbandoned(std::function<void()> action) const {
    return Stream([source = *this, action = std::move(action)](Observer<T> observer) {
        const Disposable subscription = source.Subscribe(std::move(observer));
        return Disposable([subscription, action] {
            if (subscription.IsDisposed()) return;
            subscription.Dispose();
            action();
        });
    });
}

}  // namespace Engine
