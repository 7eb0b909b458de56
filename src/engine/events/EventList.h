#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/events/Event.h"
#include "engine/scene/Handle.h"

namespace Engine {

class Scratch;

/// One call that a designer bound to an event: an operation of an object's type table, and its argument.
class BoundCall {
    DECLARE_RECORD(BoundCall)
public:
    BoundCall() = default;
    /// Raises DataError when the target's type has no such operation, or the argument doesn't fit it.
    /// `argumentJson` is plain JSON, "" for none. A static operation has no target and is called "Type.Operation".
    BoundCall(Object* target, std::string operation, std::string argumentJson);

    /// Does nothing when the target is gone. The event's own value serves an operation whose argument the designer
    /// left open; an event without one gives the argument's default.
    void Invoke(const TypeInfo* valueType, const void* value) const;

    Handle<Object> target;
    std::string operation;
    std::string argumentJson;
    Handle<Object> argumentObject;  ///< for an operation that takes a handle; a copied tree points to its own

private:
    /// The operation, and the part of the target that declares it. Null when the target is gone.
    const OperationInfo* Find(void*& object) const;
    /// Parses the argument unless that is done.
    const void* Argument(const TypeInfo& type) const;

    mutable std::shared_ptr<const Scratch> argument;  ///< never changed, so copies share it
};

/// The designer-bound part of an event list; what the type table copies and reads.
class EventListBase {
public:
    std::vector<BoundCall> calls;

    /// Walks the calls of any event list.
    static const ListAccess access;

protected:
    void InvokeCalls(const TypeInfo* valueType, const void* value) const;
};

/// An event that designers can bind: their calls run first, in order, then the listeners added in code.
template <class... Args>
requires(sizeof...(Args) <= 2) class EventList : public EventListBase {
public:
    EventList() = default;
    /// Copies the designer's part; listeners stay with the original.
    EventList(const EventList& other) : EventListBase(other) {}
    EventList& operator=(const EventList& other) {
        calls = other.calls;
        return *this;
    }

    Disposable Add(typename Event<Args...>::Handler listener) { return listeners.Subscribe(std::move(listener)); }
    /// Takes away the listeners added in code only.
    void RemoveAllListeners() { listeners.RemoveAll(); }

    void Invoke(Args... args) const {
        if constexpr (sizeof...(Args) == 1 && (Detail::Described<std::remove_cvref_t<Args>> && ...)) {
            (InvokeCalls(&TypeOf<std::remove_cvref_t<Args>>(), &args), ...);
        } else {
            InvokeCalls(nullptr, nullptr);
        }
        listeners.Raise(args...);
    }

private:
    Event<Args...> listeners;
};

template <class... Args>
struct TypeTraits<EventList<Args...>> {
    static const TypeInfo& Get() {
        static const TypeInfo type =
            Detail::MakeType<EventList<Args...>>("event list", TypeKind::EventList, [](TypeInfo& info) {
                info.list = &EventListBase::access;
                if constexpr (sizeof...(Args) == 1 && (Detail::Described<std::remove_cvref_t<Args>> && ...))
                    info.eventValue = (&TypeOf<std::remove_cvref_t<Args>>, ...);
            });
        return type;
    }
};

}  // namespace Engine
