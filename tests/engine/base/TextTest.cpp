/*
 * Checks the text helpers: changing and ignoring case in UTF-8, ordering names, splitting and
 * trimming, writing and reading numbers, and filling format texts. Number tests run over tables of
 * input and expected output, and the pattern or text is printed when a row fails. TableNumbers
 * stands for a second way of writing numbers, with a decimal comma and no-break spaces between
 * thousands, and is used in both directions.
 */
#include "engine/base/Text.h"

#include <gmock/gmock.h>

#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/base/IgnoreCase.h"
#include "engine/time/DateTime.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

TEST(Text, KnowsLatinAndCyrillicLetters) {
    // The signs × and ÷ lie as far apart in Latin-1 as a capital and its small letter, yet must
    // not turn into each other. ß has no single capital there and stays too.
    EXPECT_EQ(ToLower("ABZ-Ünal ŽŁ АЯ Ёж ЂЏ Ґ Ӂ Ӏ ×"), "abz-ünal žł ая ёж ђџ ґ ӂ ӏ ×");
    EXPECT_EQ(ToUpper("abz-ünal žł ая ёж ђџ ґ ӂ ӏ ÷ß"), "ABZ-ÜNAL ŽŁ АЯ ЁЖ ЂЏ Ґ Ӂ Ӏ ÷ß");
    // 0xFF can't occur in UTF-8, 0xD0 lacks its second byte, and C0 80 is an overlong form. The A
    // between them must still be lowered.
    EXPECT_EQ(ToLower("\xFF\xD0 A\xC0\x80"), "\xFF\xD0 a\xC0\x80") << "broken bytes stay";

    EXPECT_TRUE(EqualsIgnoringCase("Враги/EARLY", "враги/early"));
    EXPECT_FALSE(EqualsIgnoringCase("early", "earlyer"));
    EXPECT_TRUE(ContainsIgnoringCase("Снежный ЁЖ", "ёж"));

    IgnoreCaseMap<int> map{{"Ride/Ёлка", 1}};
    map["RIDE/ёлка"] = 2;
    EXPECT_EQ(map.size(), 1u);
    EXPECT_EQ(map.find(std::string_view("ride/ЁЛКА"))->second, 2);

    EXPECT_EQ(Utf16Length("aё€"), 3u);
    // The car lies beyond the first 65536 code points and takes a surrogate pair, so 2 + 1 = 3
    // units.
    EXPECT_EQ(Utf16Length("🚗!"), 3u);
}

TEST(Text, OrdersNamesAsPeopleDo) {
    std::vector<std::string> names{"жук", "Zebra", "ель", "apple", "Ёж", "еда", "Apple", "app", "10", "ж"};
    // Ё counts as a letter of its own between е and ж, which puts Ёж after ель. Case decides just
    // between names that are otherwise equal: apple, then Apple.
    std::ranges::sort(names, [](const auto& a, const auto& b) { return CompareNames(a, b) < 0; });
    EXPECT_THAT(names, ElementsAre("10", "app", "apple", "Apple", "Zebra", "еда", "ель", "Ёж", "ж", "жук"));
}

TEST(Text, SplitsAndTrims) {
    // Each character of the second argument separates by itself, and a separator at the end leaves
    // an empty part after it.
    EXPECT_THAT(Split("4;;6\t", ";\t"), ElementsAre("4", "", "6", ""));
    EXPECT_THAT(Split(";4;;6\t", ";\t", EmptyParts::Drop), ElementsAre("4", "6"));
    EXPECT_THAT(Split("", ";"), ElementsAre(""));
    EXPECT_EQ(Trim(" \t\u00A0a b\u2003\r\n"), "a b");
    EXPECT_TRUE(IsBlank(" \u00A0"));
    EXPECT_EQ(Trim("!?go!home?", "!?"), "go!home");
    EXPECT_EQ(TrimEnd("??", "?"), "");
    EXPECT_EQ(Replace("(Clone)car(Clone)", "(Clone)", ""), "car");
    EXPECT_EQ(Join(Split("a;b", ";"), ", "), "a, b");
}

struct WrittenNumber {
    Number number;
    const char* pattern;
    const char* text;
};

TEST(NumberText, WritesPatterns) {
    // Ties go to the even digit: 2.5 gives 2, 3.5 gives 4 and 0.125 gives 0.12. 9007199254740993
    // is 2^53 + 1, which a double can't hold, so integers mustn't pass through one. A value
    // rounded to zero loses its minus, as -0.04 does, and X2 takes the width of the type, so an
    // 8-bit -1 is FF.
    const WrittenNumber cases[] = {
        {5, "0,0", "05"},
        {0, "0,0", "00"},
        {1234567.f, "0,0", "1,234,567"},
        {-1234567, "0,0", "-1,234,567"},
        {std::numeric_limits<std::int64_t>::min(), "0,0", "-9,223,372,036,854,775,808"},
        {9007199254740993, "N0", "9,007,199,254,740,993"},
        {999.5, "N0", "1,000"},
        {2.5, "N0", "2"},
        {3.5, "N0", "4"},
        {0.125f, "N2", "0.12"},
        {1234.5, "N4", "1,234.5000"},
        {12, "N1", "12.0"},
        {-0.04, "N1", "0.0"},
        {7, "00", "07"},
        {-7, "D3", "-007"},
        {12345, "D2", "12345"},
        {10, "X2", "0A"},
        {std::int8_t(-1), "X2", "FF"},
        {3, "0.0", "3.0"},
        {0.96, "0.0", "1.0"},
        {0.5, "#.##", ".5"},
        {1e15f, "0", "999999986991104"},
        {0.1f, "", "0.1"},
        {16777216.f, "", "16777216"},
        {100000.f, "", "100000"},
        {1.0 / 3, "", "0.3333333333333333"},
        {-0.0, "", "0"},
        {1e-7f, "", "1e-07"},
        {std::numeric_limits<double>::infinity(), "N0", "Infinity"},
    };
    for (const auto& [number, pattern, text] : cases) EXPECT_EQ(ToText(number, pattern), text) << pattern;
    EXPECT_EQ(ToText(-1234567.25f, "N2", TableNumbers), "-1\u00A0234\u00A0567,25");
    for (const char* unknown : {"N", "Q2", "D", "0.0.0"}) EXPECT_THROW(ToText(1, unknown), ArgumentError) << unknown;
    EXPECT_THROW(ToText(1.5, "D2"), ArgumentError);
}

TEST(NumberText, ReadsTablesTolerantly) {
    // A dot is refused here, since the comma is the decimal sign. Brackets or a minus at the end
    // make a number negative, and currency signs are passed over. Too large a value for a float is
    // no number, while one too small becomes 0.
    const std::pair<const char*, std::optional<float>> cases[] = {
        {"1,5", 1.5f},
        {" -1\u00A0234,5 ", -1234.5f},
        {"1 234", 1234.f},
        {"(12,5)", -12.5f},
        {"1,5e3", 1500.f},
        {"1E-2", 0.01f},
        {"99,9 ₽", 99.9f},
        {"$5", 5.f},
        {"5-", -5.f},
        {",5", 0.5f},
        {"1.5", std::nullopt},
        {"1,5,5", std::nullopt},
        {"speed", std::nullopt},
        {"nan", std::nullopt},
        {"1e", std::nullopt},
        {"--1", std::nullopt},
        {"", std::nullopt},
        {"1e99", std::nullopt},
        {"1e-99", 0.f},
    };
    for (const auto& [text, value] : cases) EXPECT_EQ(ParseFloat(text, TableNumbers), value) << text;

    EXPECT_EQ(ParseDouble("-0.1"), -0.1);
    EXPECT_EQ(ParseDouble("1,5"), std::nullopt) << "neither 1.5 nor 15";
    EXPECT_EQ(ParseInteger(" +12 "), 12);
    EXPECT_EQ(ParseInteger("12x"), std::nullopt);
    EXPECT_EQ(ParseInteger("+-1"), std::nullopt);
    EXPECT_EQ(ParseInteger<std::uint8_t>("256"), std::nullopt);
}

TEST(Format, FillsTexts) {
    // 3 h and 65 s make 03:01:05. The pattern m\:ss shows the minutes within the hour, hence 1:05.
    const TimeSpan span = TimeSpan::FromSeconds(3 * 3600 + 65);
    // Doubled braces stand for one brace, so {{{2}}} is an opening brace, argument 2 and a closing
    // brace.
    EXPECT_EQ(Format("{1}: [{0:0,0}] {{{2}}}", 5, std::string("счёт"), 0.1f), "счёт: [05] {0.1}");
    EXPECT_EQ(Format("{0} {0:hh\\:mm\\:ss} {0:m\\:ss} {1}", span, DateTime(2026, 6, 1)),
              "03:01:05 03:01:05 1:05 2026-06-01 00:00:00");
    EXPECT_EQ(Format("{0} {1} {2}{3}", true, DayOfWeek::Friday, 'c', "!"), "True Friday c!");
    for (const char* wrong : {"{1}", "{", "}", "{x}", "{0:Q}", "{-1}"}) EXPECT_THROW(Format(wrong, 1), ArgumentError);
}

}  // namespace
