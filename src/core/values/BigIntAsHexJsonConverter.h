#pragma once

#include <string_view>

#include "core/Vrumble.h"
#include "engine/types/BigInteger.h"
#include "engine/types/Json.h"

namespace Vrumble {

/// Stores a large number as hexadecimal text; plain numbers are read, too.
class BigIntAsHexJsonConverter final : public JsonConverter {
public:
    static const BigIntAsHexJsonConverter& Instance();

    JsonValue Write(const void* value) const override;
    void Read(const JsonValue& json, void* value) const override;

    /// 0 for a text that isn't hexadecimal, which is reported.
    static BigInteger FromString(std::string_view value);
};

}  // namespace Vrumble
