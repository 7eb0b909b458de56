#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/events/Disposable.h"

namespace Engine {

namespace Detail {

class Subscribers;

class Subscription : public Disposable::Target {
public:
    void End() final;
    bool HasEnded() const final { return home == nullptr; }

protected:
    /// Lets go of everything that the handler has captured.
    virtual void DropHandler() = 0;

private:
    friend class Subscribers;
    Subscribers* home = nullptr;  ///< null once it has ended
};

/// The subscriptions of one event, in the order they came. A running raise keeps it as it is: the ended leave
/// when the last raise is over, and so does the list itself when its event dies meanwhile.
class Subscribers {
public:
    /// Holds the list during one raise.
    class Raise {
    public:
        explicit Raise(Subscribers& list) : list(list), count(list.members.size()) { ++list.raises; }
        Raise(const Raise&) = delete;
        ~Raise() { list.EndRaise(); }

        std::size_t Count() const { return count; }
        Subscription& operator[](std::size_t index) const { return *list.members[index]; }

    private:
        Subscribers& list;
        std::size_t count;
    };

    Disposable Add(std::shared_ptr<Subscription> subscription);
    void EndAll();
    std::size_t Count() const { return living; }
    /// Called when the event is gone.
    void Abandon();

private:
    friend class Subscription;

    void EndRaise();
    void Remove(Subscription& subscription);
    void DropEnded();

    std::vector<std::shared_ptr<Subscription>> members;
    std::size_t living = 0;
    int raises = 0;
    bool abandoned = false;
};

void ReportToConsole(const std::exception_ptr& error);

}  // namespace Detail

/// Calls its subscribers at once, in the order they came. Subscribing and unsubscribing inside a raise is safe:
/// a raise reaches those that were there when it began, less the ones that have left since. An exception stops
/// it and reaches whoever raised. An event without subscribers costs a pointer.
template <class... Args>
class Event {
public:
    using Handler = std::function<void(Args...)>;

    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;
    /// Ends a raise that is under way after the current subscriber.
    ~Event() {
        if (subscribers) subscribers->Abandon();
    }

    /// The subscription may outlive the event.
    Disposable Subscribe(Handler handler) {
        if (!subscribers) subscribers = new Detail::Subscribers();
        return subscribers->Add(std::make_shared<Subscription>(std::move(handler)));
    }

    void Raise(Args... args) const {
        if (!subscribers) return;
        const Detail::Subscribers::Raise raise(*subscribers);
        for (std::size_t i = 0; i < raise.Count(); ++i)
            if (!raise[i].HasEnded()) static_cast<Subscription&>(raise[i]).handler(args...);
    }

    /// For loops that have to go on: reaches everybody, and what a subscriber throws goes to the console.
    void RaiseGuarded(Args... args) const {
        if (!subscribers) return;
        const Detail::Subscribers::Raise raise(*subscribers);
        for (std::size_t i = 0; i < raise.Count(); ++i) {
            if (raise[i].HasEnded()) continue;
            try {
                static_cast<Subscription&>(raise[i]).handler(args...);
            } catch (...) {
                Detail::ReportToConsole(std::current_exception());
            }
        }
    }

    void RemoveAll() {
        if (subscribers) subscribers->EndAll();
    }

    std::size_t Count() const { return subscribers ? subscribers->Count() : 0; }

private:
    class Subscription final : public Detail::Subscription {
    public:
        explicit Subscription(Handler handler) : handler(std::move(handler)) {}
        Handler handler;

    private:
        void DropHandler() override { const Handler dropped = std::exchange(handler, nullptr); }
    };

    Detail::Subscribers* subscribers = nullptr;
};

}  // namespace Engine
