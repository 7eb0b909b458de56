#pragma once

#include <new>
#include <string>
#include <type_traits>
#include <utility>

#include "engine/types/TypeInfo.h"

/// One table per type says what is stored, copied and offered to designers. A value writes it inside itself:
///
///     struct Wave {
///         REFLECT_RECORD(Wave, FIELDS(count, delay) FIELD_AS("Last Value", lastValue))
///         int count = 3;
///         float delay = 0.5f;
///         float lastValue = 0;
///     };
///
/// A class of the Object family names itself in its header and writes the table in its source file:
///
///     class Lamp : public Component {
///         DECLARE_TYPE(Lamp)
///     public:
///         void Switch(bool on);
///     private:
///         float intensity = 1;
///     };
///     DEFINE_TYPE(Lamp, BASES(Component) FIELDS(intensity) CALLS(Switch))
///
/// Fields keep the order listed. What isn't listed is run-time state. Every component and asset class needs
/// its own table, also an empty one, or the engine takes it for its base. The macros leave the access at `public`.
///
/// - REFLECT_RECORD   a plain value, or any class outside the Object family
/// - REFLECT_CLASS    a class of the Object family with its table in the header: templates, and tests
/// - DECLARE_RECORD   like DECLARE_TYPE, for a value that many files include: a table in a header is compiled with each
///
/// A table holds, in any number and without commas between them:
/// - BASES(A, B)                   reflected bases, the one with the fields first
/// - FIELDS(a, b, c)               members stored under their own name
/// - NEEDED(a, b)                  behind them: those that designers can't leave empty, or at 0 and less. The game
///                                 takes what it gets; the check of the resources tells.
/// - FIELD_AS("Stored Name", a)    a member stored under another name
/// - PROPERTY("First", First, SetFirst)   a computed member: reader and writer
/// - READ_ONLY("Total", Total)     a computed member that is written to files and never read
/// - CONVERTED("Info", a, converter)      general JSON goes through the given JsonConverter object
/// - CONVERTED_TYPE(converter)     the same for every value of this type
/// - TEXT_FORM(ToString, Parse)    lets general JSON use the type as a key of maps: `std::string ToString() const`
///                                 and a static `T Parse(std::string_view)`, which raises an Error for a bad text
/// - CALLS(Open, Close)            operations that designer data may call, with no argument or one; static ones too
/// - CREATION_ORDER(-10)           components: earlier than the usual 0 when a scene or a copy is created; derived
///                                 classes inherit it
#define REFLECT_RECORD(Name, ...)                                               \
public:                                                                         \
    using ThisType = Name;                                                      \
    static const ::Engine::TypeInfo& StaticType() {                             \
        static const ::Engine::TypeInfo type = ENGINE_TABLE(Name, __VA_ARGS__); \
        return type;                                                            \
    }                                                                           \
    inline static const ::Engine::TypeRegistration typeRegistration{&StaticType};

#define REFLECT_CLASS(Name, ...)                         \
    REFLECT_RECORD(Name, __VA_ARGS__)                    \
    const ::Engine::TypeInfo& GetType() const override { \
        return StaticType();                             \
    }

#define DECLARE_RECORD(Name) \
public:                      \
    using ThisType = Name;   \
    static const ::Engine::TypeInfo& StaticType();

#define DECLARE_TYPE(Name)                               \
    DECLARE_RECORD(Name)                                 \
    const ::Engine::TypeInfo& GetType() const override { \
        return StaticType();                             \
    }

/// Stands in the namespace of the type.
#define DEFINE_TYPE(Name, ...)                                                  \
    const ::Engine::TypeInfo& Name::StaticType() {                              \
        static const ::Engine::TypeInfo type = ENGINE_TABLE(Name, __VA_ARGS__); \
        return type;                                                            \
    }                                                                           \
    static const ::Engine::TypeRegistration ENGINE_JOIN(typeRegistration, __COUNTER__){&Name::StaticType};

#define ENGINE_TABLE(Name, ...) \
    ::Engine::TypeBuilder::Of<Name>(ENGINE_OWN_NAME(#Name)) __VA_ARGS__.Hooks(ENGINE_HOOKS(Name)).Done()
#define ENGINE_JOIN(a, b) ENGINE_JOIN_EXPANDED(a, b)
#define ENGINE_JOIN_EXPANDED(a, b) a##b
#define ENGINE_OWN_NAME(text) ::Engine::Detail::OwnName(text)

/// One bit for each hook that the component class or a base of it overrides, so that the frame loop only
/// visits components that wait for it. Evaluated inside the class, which is why hooks may be protected.
#define ENGINE_HOOKS(Name)                                                                                           \
    []<class This>() -> std::uint32_t {                                                                              \
        if constexpr (std::is_base_of_v<::Engine::Component, This>) {                                                \
            return ENGINE_HOOK(OnStart, 0) | ENGINE_HOOK(OnPhysicsStep, 1) | ENGINE_HOOK(OnFrame, 2) |               \
                   ENGINE_HOOK(OnLateFrame, 3) | ENGINE_HOOK(OnParentChanging, 4) | ENGINE_HOOK(OnParentChanged, 5); \
        } else {                                                                                                     \
            return 0;                                                                                                \
        }                                                                                                            \
    }.template operator()<Name>()
#define ENGINE_HOOK(hook, bit) (std::is_same_v<decltype(&This::hook), void (::Engine::Component::*)()> ? 0u : 1u << bit)

#define BASES(...) ENGINE_FOR_EACH(ENGINE_BASE, __VA_ARGS__)
#define FIELDS(...) ENGINE_FOR_EACH(ENGINE_FIELD, __VA_ARGS__)
#define NEEDED(...) ENGINE_FOR_EACH(ENGINE_NEEDED, __VA_ARGS__)
#define CALLS(...) ENGINE_FOR_EACH(ENGINE_CALL, __VA_ARGS__)
#define FIELD_AS(storedName, member) \
    .Field(storedName, offsetof(ThisType, member), &::Engine::TypeOf<decltype(ThisType::member)>)
#define CONVERTED(storedName, member, jsonConverter) FIELD_AS(storedName, member).Converter(&(jsonConverter))
#define CONVERTED_TYPE(jsonConverter) .TypeConverter(&(jsonConverter))
#define TEXT_FORM(writer, parser) .template Text<ThisType, &ThisType::writer, &ThisType::parser>()
#define PROPERTY(storedName, reader, writer) .template Property<&ThisType::reader, &ThisType::writer>(storedName)
#define READ_ONLY(storedName, reader) .template Property<&ThisType::reader, nullptr>(storedName)
#define CREATION_ORDER(order) .CreationOrder(order)

#define ENGINE_BASE(Type) .template Base<ThisType, Type>()
#define ENGINE_FIELD(member) FIELD_AS(#member, member)
#define ENGINE_NEEDED(member) .Needed(offsetof(ThisType, member))
#define ENGINE_CALL(operation) .template Operation<ThisType, &ThisType::operation>(#operation)

/// Names for the values of an enumeration, written beside it in its namespace. Values without a name are
/// fine; files keep numbers, designer data may use either.
///     ENUM_NAMES(Phase, Ready, Running, Over)
#define ENUM_NAMES(Enum, ...)                                                                         \
    inline const ::Engine::TypeInfo& EnumerationType(Enum*) {                                         \
        using ThisEnum = Enum;                                                                        \
        static const ::Engine::TypeInfo type =                                                        \
            ::Engine::TypeBuilder::Of<Enum>(#Enum) ENGINE_FOR_EACH(ENGINE_VALUE, __VA_ARGS__).Done(); \
        return type;                                                                                  \
    }
#define ENGINE_VALUE(value) .Value(#value, static_cast<std::int64_t>(ThisEnum::value))

#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__
#define ENGINE_FOR_EACH(macro, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_FOR_EACH_STEP(macro, __VA_ARGS__)))
#define ENGINE_FOR_EACH_STEP(macro, first, ...) \
    macro(first) __VA_OPT__(ENGINE_FOR_EACH_AGAIN ENGINE_PARENS(macro, __VA_ARGS__))
#define ENGINE_FOR_EACH_AGAIN() ENGINE_FOR_EACH_STEP

namespace Engine {

class Component;
class Object;

namespace Detail {
/// The last part of a qualified name.
constexpr std::string_view OwnName(std::string_view name) {
    const std::size_t colon = name.rfind(':');
    return colon == std::string_view::npos ? name : name.substr(colon + 1);
}
}  // namespace Detail

/// The run-time description of T. Containers and builtin types are described in TypeTraits.h.
template <class T>
const TypeInfo& TypeOf();

/// Writes one TypeInfo; used through the REFLECT macros.
class TypeBuilder {
public:
    template <class T>
    static TypeBuilder Of(std::string_view name);

    TypeBuilder&& Field(std::string_view name, std::size_t offset, TypeGetter type) &&;
    TypeBuilder&& Needed(std::size_t offset) &&;
    TypeBuilder&& Converter(const JsonConverter* converter) &&;
    TypeBuilder&& TypeConverter(const JsonConverter* converter) &&;
    TypeBuilder&& Value(std::string_view name, std::int64_t value) &&;
    TypeBuilder&& Hooks(std::uint32_t hooks) &&;
    TypeBuilder&& CreationOrder(int order) &&;
    TypeInfo Done() && { return std::move(type); }

    template <class T, class B>
    TypeBuilder&& Base() && {
        return std::move(*this).AddBase(
            {&B::StaticType, [](void* derived) -> void* { return static_cast<B*>(static_cast<T*>(derived)); }});
    }

    template <class T, auto Write, auto Parse>
    TypeBuilder&& Text() &&;

    template <auto Reader, auto Writer>
    TypeBuilder&& Property(std::string_view name) &&;

    template <class T, auto Member>
    TypeBuilder&& Operation(std::string_view name) &&;

private:
    TypeBuilder&& AddBase(BaseInfo base) &&;
    TypeBuilder&& AddOperation(OperationInfo operation) &&;
    TypeBuilder&& AddField(FieldInfo field) &&;

    TypeInfo type;
};

}  // namespace Engine

#include "engine/types/TypeTraits.h"
