/*
 * Turns C++ types into runtime descriptions: TypeOf<T> chooses where a description comes from, and
 * the TypeInfo it returns carries functions that work on values through void pointers.
 * TypeBuilder's templates fill in what a class, its properties and its operations can do, while
 * the TypeTraits specialisations cover numbers, unnamed enumerations and standard containers
 * through tables of access functions. Container descriptions are static locals, made on first use
 * and then kept, so references and pointers to them stay good. Element types are stored as the
 * address of a TypeOf function, so a nested description isn't made until that function is called.
 */
#pragma once

#include <array>
#include <concepts>
#include <cstddef>
#include <map>
#include <optional>
#include <string>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/types/Reflect.h"

namespace Engine {

// A declaration is enough, since the specialisations below just name these types as template
// arguments.
struct DateTime;
struct TimeSpan;

/// Describes types that can't hold a REFLECT macro. Specialise it with `static const TypeInfo& Get()` for a
/// type from a library or for a template of values.
template <class T>
struct TypeTraits;

namespace Detail {

// A derived class inherits both names and so passes this test without a macro of its own; TypeOf
// compares ThisType with T to catch that.
template <class T>
concept Reflected = requires {
    typename T::ThisType;
    T::StaticType();
};

// The null pointer carries nothing but the type: through it, argument-dependent lookup finds the
// EnumerationType overload in the enumeration's own namespace.
template <class T>
concept NamedEnumeration = std::is_enum_v<T> && requires {
    EnumerationType(static_cast<T*>(nullptr));
};

/// Whether `TypeOf<T>` knows the type.
template <class T>
concept Described = Reflected<T> || NamedEnumeration<T> || requires {
    TypeTraits<T>::Get();
};

/// A container's or builtin's own description, filled on first use.
template <class T, class Fill>
TypeInfo MakeType(std::string_view name, TypeKind kind, Fill&& fill) {
    // Of() sets a kind for enumerations alone, so the kind is given here. The fill function comes
    // last and can replace whatever was set before it.
    TypeInfo type = TypeBuilder::Of<T>(name).Done();
    type.kind = kind;
    fill(type);
    return type;
}

// Left undefined, so that an operation with two or more parameters fails to compile.
template <class M>
struct MemberOperation;
template <class T, class R>
struct MemberOperation<R (T::*)()> {
    using Argument = void;
};
template <class T, class R>
struct MemberOperation<R (T::*)() const> {
    using Argument = void;
};
// A parameter `const std::string&` gives std::string, the type that Operation both describes and
// casts the argument to. The argument is passed on as const, so a parameter that is a non-const
// reference won't compile there.
template <class T, class R, class A>
struct MemberOperation<R (T::*)(A)> {
    using Argument = std::remove_cvref_t<A>;
};
template <class T, class R, class A>
struct MemberOperation<R (T::*)(A) const> {
    using Argument = std::remove_cvref_t<A>;
};
// Static functions have plain pointers without a class, which is also how Operation tells them
// apart.
template <class R>
struct MemberOperation<R (*)()> {
    using Argument = void;
};
template <class R, class A>
struct MemberOperation<R (*)(A)> {
    using Argument = std::remove_cvref_t<A>;
};

}  // namespace Detail

// The order of the branches matters: a macro or a list of names wins over TypeTraits, which would
// describe a named enumeration as a plain one.
template <class T>
const TypeInfo& TypeOf() {
    if constexpr (Detail::Reflected<T>) {
        // With the macro in Base alone, Derived::ThisType is Base. Without this check Derived
        // would be described with the size and constructor of Base.
        static_assert(std::is_same_v<typename T::ThisType, T>, "this class needs a REFLECT macro of its own");
        return T::StaticType();
    } else if constexpr (Detail::NamedEnumeration<T>) {
        return EnumerationType(static_cast<T*>(nullptr));
    } else {
        // Numbers, strings, containers and enumerations without names end here. A type with no
        // specialisation fails to compile, because the primary template has no definition.
        return TypeTraits<T>::Get();
    }
}

template <class T>
TypeBuilder TypeBuilder::Of(std::string_view name) {
    TypeBuilder builder;
    TypeInfo& type = builder.type;
    type.name = name;
    type.size = sizeof(T);
    if constexpr (std::is_enum_v<T>) {
        type.kind = TypeKind::Enumeration;
        // An enumeration over std::uint8_t gives false; a plain `enum class`, which is an int
        // underneath, gives true.
        type.isSigned = std::is_signed_v<std::underlying_type_t<T>>;
    }
    type.isPlainData = std::is_trivially_copyable_v<T>;
    // A function is set just where T supports it, as the discarded branch isn't instantiated. The
    // place must be raw storage with the size and alignment of T; T() value-initialises, so an int
    // starts as 0.
    if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>)
        type.construct = [](void* place) { new (place) T(); };
    // Counterpart of construct: it ends the value's life but doesn't free the storage.
    if constexpr (std::is_destructible_v<T>) type.destroy = [](void* value) { static_cast<T*>(value)->~T(); };
    // This assigns and doesn't construct, so the target must already be a living T.
    if constexpr (std::is_copy_assignable_v<T>)
        type.copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
    if constexpr (std::is_base_of_v<Object, T>) {
        // The cast moves the address where Object doesn't lie at the start of T, so the void
        // pointer holds the address of T itself. Nothing is checked: the object must really be a
        // T.
        type.fromObject = [](Object* object) -> void* { return static_cast<T*>(object); };
        type.toObject = [](void* value) -> Object* { return static_cast<T*>(value); };
        // Unlike construct, create allocates the memory itself.
        if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>)
            type.create = []() -> Object* { return new T(); };
    }
    return builder;
}

// Write and Parse are template arguments, so the lambdas below can name them without capturing
// anything.
template <class T, auto Write, auto Parse>
TypeBuilder&& TypeBuilder::Text() && {
    // There is one table for each combination of T, Write and Parse. Being static, it outlives the
    // builder, and the description can keep its address.
    static const TextForm form{
        .write = [](const void* value) -> std::string { return (static_cast<const T*>(value)->*Write)(); },
        .read = [](void* value, std::string_view text) { *static_cast<T*>(value) = Parse(text); },
    };
    type.textForm = &form;
    return std::move(*this);
}

template <auto Reader, auto Writer>
TypeBuilder&& TypeBuilder::Property(std::string_view name) && {
    // The lambda is called on the spot and yields the finished field.
    return std::move(*this).AddField([&] {
        using Read = decltype(Reader);
        FieldInfo field;
        field.name = name;
        // Called with an empty pointer of Reader's type, just to deduce T and R from it. The real
        // calls go through the template argument Reader.
        [&]<class T, class R>(R (T::*)() const) {
            using Value = std::remove_cvref_t<R>;
            // A getter that returns `const std::string&` has the Value std::string. Get assigns
            // the result, so it must be given a living Value to write to.
            field.type = &TypeOf<Value>;
            field.get = [](const void* object, void* value) {
                *static_cast<Value*>(value) = (static_cast<const T*>(object)->*Reader)();
            };
            // Passing nullptr as the Writer makes the property read-only, and no set function is
            // given.
            if constexpr (std::is_null_pointer_v<decltype(Writer)>) {
                field.readOnly = true;
            } else {
                field.set = [](void* object, const void* value) {
                    (static_cast<T*>(object)->*Writer)(*static_cast<const Value*>(value));
                };
            }
        }(Read{});
        return field;
    }());
}

template <class T, auto Member>
TypeBuilder&& TypeBuilder::Operation(std::string_view name) && {
    using M = decltype(Member);
    using Argument = typename Detail::MemberOperation<M>::Argument;
    OperationInfo operation;
    operation.name = name;
    // For a static function the target pointer is ignored when the operation is invoked.
    operation.isStatic = !std::is_member_function_pointer_v<M>;
    if constexpr (!std::is_void_v<Argument>) operation.argument = &TypeOf<Argument>;
    operation.invoke = [](void* target, const void* argument) {
        // One lambda serves both shapes: the pack holds either nothing or the single argument.
        // What the operation returns is dropped.
        const auto call = [&](auto&&... arguments) {
            if constexpr (std::is_member_function_pointer_v<M>) {
                (static_cast<T*>(target)->*Member)(arguments...);
            } else {
                Member(arguments...);
            }
        };
        // Without a parameter the argument pointer is never read.
        if constexpr (std::is_void_v<Argument>) {
            call();
        } else {
            call(*static_cast<const Argument*>(argument));
        }
    };
    return std::move(*this).AddOperation(operation);
}

template <class T>
requires std::is_arithmetic_v<T>
struct TypeTraits<T> {
    static const TypeInfo& Get() {
        // bool is tested first because it is an arithmetic type too and would otherwise pass for
        // an integer. An unsigned char becomes "integer" with isSigned false and size 1, so widths
        // differ by size and not by name.
        static const TypeInfo type = Detail::MakeType<T>(std::is_same_v<T, bool>       ? "bool"
                                                         : std::is_floating_point_v<T> ? "real"
                                                                                       : "integer",
                                                         std::is_same_v<T, bool>       ? TypeKind::Boolean
                                                         : std::is_floating_point_v<T> ? TypeKind::Real
                                                                                       : TypeKind::Integer,
                                                         [](TypeInfo& info) { info.isSigned = std::is_signed_v<T>; });
        return type;
    }
};

template <class T>
requires std::is_enum_v<T>
struct TypeTraits<T> {
    static const TypeInfo& Get() {
        // Kind and signedness are already set by Of(), so no fill step is needed.
        static const TypeInfo type = TypeBuilder::Of<T>("enumeration").Done();
        return type;
    }
};

template <>
struct TypeTraits<std::string> {
    static const TypeInfo& Get();
};

/// "2026-06-01T12:00:00+03:00": local time with its offset, and a fraction when there is one.
template <>
struct TypeTraits<DateTime> {
    static const TypeInfo& Get();
};
/// "11:59:58", as TimeSpan writes itself.
template <>
struct TypeTraits<TimeSpan> {
    static const TypeInfo& Get();
};

namespace Detail {

template <class L, class E>
const TypeInfo& ListType() {
    // True for std::array, which has no resize, and false for std::vector.
    static constexpr bool fixed = !requires(L list) {
        list.resize(1);
    };
    // The functions expect a pointer to a living L. The index given to at isn't checked and must
    // be below count. The table is static, so the lambda that fills the description can use it
    // without a capture.
    static const ListAccess access{
        .element = &TypeOf<E>,
        .count = [](const void* list) { return static_cast<const L*>(list)->size(); },
        .at = [](void* list, std::size_t index) -> void* { return &(*static_cast<L*>(list))[index]; },
        .resize =
            [](void* list, std::size_t count) {
                L& target = *static_cast<L*>(list);
                if constexpr (fixed) {
                    // A std::array of 3 accepts a count of 3 and refuses 2 or 4, staying as it
                    // was. Callers have to look at the result.
                    if (target.size() != count) return false;
                    // Old values are replaced by defaults, to match what a resizable list does
                    // below.
                    for (E& element : target) element = E();
                    return true;
                } else {
                    // Clearing first makes all elements new: {1, 2, 3} resized to 2 becomes {0,
                    // 0}, where resize alone would leave {1, 2}.
                    target.clear();
                    target.resize(count);
                    return true;
                }
            },
    };
    static const TypeInfo type = MakeType<L>("list", TypeKind::List, [](TypeInfo& info) { info.list = &access; });
    return type;
}

template <class M, class K, class V>
const TypeInfo& MapType() {
    // The context is handed to visit unchanged, as a plain function pointer can't capture state.
    static const MapAccess access{
        .key = &TypeOf<K>,
        .value = &TypeOf<V>,
        .each =
            [](const void* map, void* context, void (*visit)(void*, const void*, const void*)) {
                // Visit gets the addresses of the map's own entries. It must not add or remove
                // entries while the loop runs. A std::map goes by its key order; an unordered one
                // promises no order.
                for (const auto& [key, value] : *static_cast<const M*>(map)) visit(context, &key, &value);
            },
        .obtain = [](void* map, const void* key) -> void* {
            // A missing key is added with a default value, so the result is never null, and
            // looking a key up this way can make the map grow.
            return &(*static_cast<M*>(map))[*static_cast<const K*>(key)];
        },
        .clear = [](void* map) { static_cast<M*>(map)->clear(); },
    };
    static const TypeInfo type = MakeType<M>("map", TypeKind::Map, [](TypeInfo& info) { info.map = &access; });
    return type;
}

}  // namespace Detail

/// std::vector<bool> has no elements to point at: use std::vector<std::uint8_t> for stored flags.
template <class E, class A>
requires(!std::is_same_v<E, bool>) struct TypeTraits<std::vector<E, A>> {
    static const TypeInfo& Get() { return Detail::ListType<std::vector<E, A>, E>(); }
};

template <class E, std::size_t N>
struct TypeTraits<std::array<E, N>> {
    static const TypeInfo& Get() { return Detail::ListType<std::array<E, N>, E>(); }
};

template <class K, class V, class C, class A>
struct TypeTraits<std::map<K, V, C, A>> {
    static const TypeInfo& Get() { return Detail::MapType<std::map<K, V, C, A>, K, V>(); }
};

template <class K, class V, class H, class C, class A>
struct TypeTraits<std::unordered_map<K, V, H, C, A>> {
    static const TypeInfo& Get() { return Detail::MapType<std::unordered_map<K, V, H, C, A>, K, V>(); }
};

template <class A, class B>
struct TypeTraits<std::pair<A, B>> {
    static const TypeInfo& Get() {
        using P = std::pair<A, B>;
        // Both functions return addresses inside the pair, so they hold no longer than the pair
        // does.
        static const PairAccess access{
            .first = &TypeOf<A>,
            .second = &TypeOf<B>,
            .firstOf = [](void* pair) -> void* { return &static_cast<P*>(pair)->first; },
            .secondOf = [](void* pair) -> void* { return &static_cast<P*>(pair)->second; },
        };
        static const TypeInfo type =
            Detail::MakeType<P>("pair", TypeKind::Pair, [](TypeInfo& info) { info.pair = &access; });
        return type;
    }
};

template <class T>
struct TypeTraits<std::optional<T>> {
    static const TypeInfo& Get() {
        using O = std::optional<T>;
        // An empty optional gives null from get. Emplace puts a new default value in place of any
        // old one and returns its address, so a reader can fill it there.
        static const OptionalAccess access{
            .value = &TypeOf<T>,
            .get = [](void* optional) -> void* {
                O& value = *static_cast<O*>(optional);
                return value ? &*value : nullptr;
            },
            .emplace = [](void* optional) -> void* { return &static_cast<O*>(optional)->emplace(); },
            .reset = [](void* optional) { static_cast<O*>(optional)->reset(); },
        };
        static const TypeInfo type =
            Detail::MakeType<O>("optional", TypeKind::Optional, [](TypeInfo& info) { info.optional = &access; });
        return type;
    }
};

}  // namespace Engine
