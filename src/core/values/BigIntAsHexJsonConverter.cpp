/*
 * Converts a BigInteger to and from JSON: Write gives hexadecimal text, while Read takes such text
 * back through FromString, or a plain integer by its decimal digits. FromString turns a
 * ConversionError into a console message and the value 0, so its callers don't have to handle that
 * error.
 */
#include "core/values/BigIntAsHexJsonConverter.h"

#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/platform/Console.h"

namespace Vrumble {

const BigIntAsHexJsonConverter& BigIntAsHexJsonConverter::Instance() {
    static FirstUse<const BigIntAsHexJsonConverter> instance;
    return instance;
}

JsonValue BigIntAsHexJsonConverter::Write(const void* value) const {
    return static_cast<const BigInteger*>(value)->ToHex();
}

void BigIntAsHexJsonConverter::Read(const JsonValue& json, void* value) const {
    BigInteger& result = *static_cast<BigInteger*>(value);
    if (json.is_number_integer()) {
        // A bare number is read in base 10 and a string in base 16: the token 10 gives ten, but
        // "10" in quotes gives sixteen.
        result = BigInteger::Parse(json.dump());
        return;
    }
    if (!json.is_string())
        Console::Error(Format("json deserialization error: unexpected token '{0}'", json.type_name()));
    result = FromString(json.is_null() ? "" : json.get<std::string>());
}

BigInteger BigIntAsHexJsonConverter::FromString(std::string_view value) {
    try {
        return BigInteger::ParseHex(Trim(value));
    } catch (const ConversionError&) {
        Console::Error(Format("BigInt deserialization error: unexpected value '{0}'", value));
        return 0;
    }
}

}  // namespace Vrumble
