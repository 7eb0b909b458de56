#pragma once

#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "engine/types/Reflect.h"

namespace Engine {

using JsonValue = nlohmann::ordered_json;

/// How the general form writes and reads one type or member. Include <nlohmann/json.hpp> where you write one.
class JsonConverter {
public:
    virtual ~JsonConverter() = default;
    virtual JsonValue Write(const void* value) const = 0;
    virtual void Read(const JsonValue& json, void* value) const = 0;
};

enum class JsonComments { Refused, Allowed };

/// The text's content as it stands. Raises DataError, with line and column, for text that isn't JSON.
JsonValue ParseJson(std::string_view json, JsonComments comments = JsonComments::Refused);
/// "line 3, column 5" of a value in a text that was parsed before: each index counts the values beside it, from the
/// outermost on.
std::string JsonPlace(std::string_view json, const std::vector<std::size_t>& indices);

/// Handles are no part of stored JSON: both forms neither write nor read them, nor event lists.
///
/// Plain JSON, for records: fields in declaration order, no maps, no converters, unset text as "", enumerations as
/// numbers. Reading keeps the default of a missing member and ignores an unknown one.
/// All reading raises DataError for text that isn't JSON or doesn't fit the type; it names the place in the text
/// and the member.
namespace PlainJson {
/// For data that a person writes, which may hold more than the plain form.
struct DesignerRules {
    /// Sees every value first, of references and event lists too; true when it has read it.
    std::function<bool(const JsonValue& json, const TypeInfo& type, void* value)> read;
    /// Raises the error for a value that doesn't fit; unknown and read-only members don't, either.
    std::function<void(const JsonValue& place, const std::string& problem)> refuse;
};
/// Reads a part of a parsed text. Without rules, errors name the member only.
void ReadValue(const JsonValue& json, const TypeInfo& type, void* value, const DesignerRules* rules = nullptr);

std::string Write(const TypeInfo& type, const void* value);
/// Overwrites the object in place; lists are replaced whole.
void Read(std::string_view json, const TypeInfo& type, void* value);
template <class T>
std::string Write(const T& value);
template <class T>
T Read(std::string_view json);
template <class T>
void ReadInto(std::string_view json, T& value) {
    Read(json, TypeOf<T>(), &value);
}
}  // namespace PlainJson

/// General JSON: indented; maps in their own order with keys as text, null, pairs, computed members, converters,
/// 64-bit and larger integers. Reading into an object joins its maps; null stands for the type's default.
namespace GeneralJson {
std::string Write(const TypeInfo& type, const void* value);
void Read(std::string_view json, const TypeInfo& type, void* value);
template <class T>
std::string Write(const T& value);
template <class T>
T Read(std::string_view json);
template <class T>
void ReadInto(std::string_view json, T& value) {
    Read(json, TypeOf<T>(), &value);
}
}  // namespace GeneralJson

namespace PlainJson {
template <class T>
std::string Write(const T& value) {
    // An object writes all it is, not only what the caller sees of it.
    if constexpr (requires { value.GetType().fromObject; }) {
        return Write(value.GetType(), value.GetType().fromObject(const_cast<T*>(&value)));
    } else {
        return Write(TypeOf<T>(), &value);
    }
}
template <class T>
T Read(std::string_view json) {
    T value{};
    Read(json, TypeOf<T>(), &value);
    return value;
}
}  // namespace PlainJson

namespace GeneralJson {
template <class T>
std::string Write(const T& value) {
    return Write(TypeOf<T>(), &value);
}
template <class T>
T Read(std::string_view json) {
    T value{};
    Read(json, TypeOf<T>(), &value);
    return value;
}
}  // namespace GeneralJson

}  // namespace Engine
