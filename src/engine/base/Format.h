#pragma once

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "engine/base/NumberText.h"

namespace Engine {

/// A value on its way into a text. It refers to what it was made from.
class FormatArgument {
public:
    FormatArgument(std::same_as<bool> auto value) : value(std::string_view(value ? "True" : "False")) {}
    template <class T>
    requires(std::is_arithmetic_v<T> && !std::same_as<T, bool> && !std::same_as<T, char>) FormatArgument(T value)
        : value(Number(value)) {}
    FormatArgument(const char& value) : value(std::string_view(&value, 1)) {}
    FormatArgument(const char* value) : value(std::string_view(value ? value : "")) {}
    FormatArgument(std::string_view value) : value(value) {}
    FormatArgument(const std::string& value) : value(std::string_view(value)) {}

    /// An enumeration by the name of its value, where ENUM_NAMES gives it one.
    template <class T>
    requires std::is_enum_v<T> FormatArgument(const T& value)
        : value(Writer{&value, [](const void* value, std::string_view) {
                           const T& enumeration = *static_cast<const T*>(value);
                           if constexpr (requires { EnumerationType(static_cast<T*>(nullptr)); })
                               return EnumerationType(static_cast<T*>(nullptr)).ValueName(std::int64_t(enumeration));
                           else
                               return ToText(std::int64_t(enumeration));
                       }}) {}

    /// Anything that can write itself, by a pattern where it knows some.
    template <class T>
    requires requires(const T& value) {
        { value.ToString() } -> std::convertible_to<std::string>;
    }
    FormatArgument(const T& value)
        : value(Writer{&value, [](const void* value, std::string_view pattern) -> std::string {
                           const T& object = *static_cast<const T*>(value);
                           if constexpr (requires { object.ToString(pattern); })
                               if (!pattern.empty()) return object.ToString(pattern);
                           return object.ToString();
                       }}) {}

    std::string Write(std::string_view pattern) const;

private:
    struct Writer {
        const void* object;
        std::string (*write)(const void* object, std::string_view pattern);
    };
    std::variant<std::string_view, Number, Writer> value;
};

std::string FormatList(std::string_view format, std::initializer_list<FormatArgument> arguments);

/// Fills a text: "{0}" is the first argument, "{1:0,0}" the second by a pattern (`ToText`, `DateTime` and `TimeSpan`
/// list them), "{{" and "}}" are braces. A text that asks for something else is an ArgumentError.
template <class... Arguments>
std::string Format(std::string_view format, const Arguments&... arguments) {
    return FormatList(format, {FormatArgument(arguments)...});
}

}  // namespace Engine
