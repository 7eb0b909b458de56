#pragma once

#include <cstdint>
#include <functional>
#include <type_traits>

#include "engine/scene/Object.h"

namespace Engine {

namespace Detail {

/// The ids of the living objects; an id's low bits are its place in this table.
inline constexpr ObjectId SlotMask = 0xffffff;
extern const ObjectId* liveIds;

inline bool IsAlive(ObjectId id) {
    return id != 0 && liveIds[id & SlotMask] == id;
}

[[noreturn]] void RaiseMissing(const char* typeName);

}  // namespace Detail

/// Refers to an object without keeping it alive. Once the object is destroyed every handle to it is empty,
/// for good. T may also be an interface that objects implement.
///
/// Whatever outlives one call holds one of these, never a pointer. It is plain data, so a lambda inside a
/// `co_await` expression may capture it.
template <class T>
class Handle {
public:
    constexpr Handle() = default;
    constexpr Handle(std::nullptr_t) {}
    Handle(T* object) : pointer(object), id(IdOf(object)) {}
    template <class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Handle(const Handle<U>& other)
        : Handle(static_cast<T*>(other.Get())) {}

    /// The object, or null when it is gone.
    T* Get() const { return Detail::IsAlive(id) ? pointer : nullptr; }
    operator T*() const { return Get(); }

    /// Raises NullReferenceError when the object is gone, as `*` does.
    T* operator->() const {
        // T may be incomplete here, but its pointer has a name: a P before that of T.
        if (!Detail::IsAlive(id)) Detail::RaiseMissing(typeid(T*).name() + 1);
        return pointer;
    }
    T& operator*() const { return *operator->(); }

    /// The id it was made with, also after the object's end; 0 when it never had one.
    ObjectId Id() const { return id; }

private:
    static ObjectId IdOf(T* object) {
        if (!object) return 0;
        if constexpr (std::is_base_of_v<Object, T>) {
            return object->Id();
        } else {
            const Object* whole = dynamic_cast<const Object*>(object);
            return whole ? whole->Id() : 0;
        }
    }

    T* pointer = nullptr;
    ObjectId id = 0;
};

static_assert(std::is_trivially_copyable_v<Handle<Object>> && std::is_trivially_destructible_v<Handle<Object>>);

template <class T>
struct TypeTraits<Handle<T>> {
    static const TypeInfo& Get() {
        static const ReferenceAccess access = [] {
            ReferenceAccess result;
            if constexpr (Detail::Reflected<T>) result.target = &TypeOf<T>;
            result.get = [](const void* handle) -> Object* {
                return dynamic_cast<Object*>(static_cast<const Handle<T>*>(handle)->Get());
            };
            result.set = [](void* handle, Object* object) {
                T* target = dynamic_cast<T*>(object);
                if (object && !target) return false;
                *static_cast<Handle<T>*>(handle) = target;
                return true;
            };
            return result;
        }();
        static const TypeInfo type = Detail::MakeType<Handle<T>>("reference", TypeKind::Reference,
                                                                 [](TypeInfo& info) { info.reference = &access; });
        return type;
    }
};

}  // namespace Engine
