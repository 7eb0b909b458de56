/*
 * Checks integers wider than 64 bits: decimal, JSON and hexadecimal texts must lead back to the
 * same value, and other texts must be refused with an exception.
 */
#include "engine/types/BigInteger.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/types/Json.h"

using namespace Engine;

TEST(BigInteger, KeepsEveryDigit) {
    const BigInteger flags = (BigInteger(1) << 200) | 5;
    const std::string digits = "1606938044258990275541962092341162602522202993782792835301381";
    EXPECT_EQ(flags.ToString(), digits);
    EXPECT_EQ(GeneralJson::Write(flags), digits);
    // INT64_MIN is the edge where negating a 64-bit number would overflow.
    for (const BigInteger& value : {flags, BigInteger() - flags, BigInteger(), BigInteger(INT64_MIN)}) {
        EXPECT_EQ(GeneralJson::Read<BigInteger>(GeneralJson::Write(value)), value) << value.ToString();
        EXPECT_EQ(BigInteger::ParseHex(value.ToHex()), value) << value.ToHex();
    }
    EXPECT_EQ(flags >> 200, 1);
    EXPECT_EQ(flags & 7, 5);
    EXPECT_GT(flags, INT64_MAX);
    EXPECT_EQ(BigInteger::Parse("-0010") * 3 + 1, -29);
}

TEST(BigInteger, HexadecimalTellsTheSign) {
    // The top bit of the first digit is the sign, as in two's complement. So 8 needs a leading
    // zero, since "8" alone reads as -8, and "f7" is 247 - 256 = -9.
    const std::pair<std::int64_t, const char*> cases[] = {{0, "0"},     {5, "5"},     {8, "08"}, {128, "080"},
                                                          {255, "0ff"}, {256, "100"}, {-1, "f"}, {-8, "8"},
                                                          {-9, "f7"},   {-128, "80"}};
    for (const auto& [value, text] : cases) {
        EXPECT_EQ(BigInteger(value).ToHex(), text);
        EXPECT_EQ(BigInteger::ParseHex(text), value) << text;
    }
}

TEST(BigInteger, RefusesOtherTexts) {
    // The million nines are well-formed digits, refused all the same.
    for (const std::string& text : {std::string(), std::string("-"), std::string("1.5"), std::string("0x1"),
                                    std::string("+1"), std::string(1'000'000, '9')}) {
        EXPECT_THROW(BigInteger::Parse(text), ConversionError);
        EXPECT_THROW(GeneralJson::Read<BigInteger>(text), DataError);
    }
    // The first digit already holds the sign, so a minus is refused.
    EXPECT_THROW(BigInteger::ParseHex("-1"), ConversionError);
    EXPECT_THROW(BigInteger::ParseHex(""), ConversionError);
}
