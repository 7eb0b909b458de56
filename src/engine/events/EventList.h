#pragma once

#include <string>

#include "engine/events/Event.h"
#include "engine/scene/Handle.h"

namespace Engine {

/// One call that a designer bound to an event: an operation of an object's type table, and its argument.
class BoundCall {
public:
    BoundCall() = default;
    /// Raises DataError when the target's type has no such operation, or the argument doesn't fit it.
    /// `argumentJson` is plain JSON, "" for none. Static operations take a type name and no target.
    BoundCall(Object* target, std::string operation, std::string argumentJson);

    /// Does nothing when the target is gone. The event's own value serves an operation whose argument the designer
    /// left open.
    void Invoke(const TypeInfo* valueType, const void* value) const;

    Handle<Object> target;
    std::string operation;
    std::string argumentJson;
};

/// The designer-bound part of an event list; what the type table copies and reads.
class EventListBase {
public:
    std::vector<BoundCall> calls;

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
        if constexpr (sizeof...(Args) == 1) {
            const auto& value = std::get<0>(std::tie(args...));
            InvokeCalls(&TypeOf<std::remove_cvref_t<decltype(value)>>(), &value);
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
            Detail::MakeType<EventList<Args...>>("event list", TypeKind::EventList, [](TypeInfo&) {});
        return type;
    }
};

}  // namespace Engine
