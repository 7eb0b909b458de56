/*
 * Fixes the exact texts and conversions of the format helpers for numbers, times, dates, value
 * ranges and addresses. Each test feeds a helper plain values, chosen mostly at limits where
 * rounding, sign or a range bound decides the result.
 */
#include "core/formats/FormatHelper.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/base/Error.h"

using namespace Vrumble;
using namespace Vrumble::FormatHelper;

TEST(FormatHelper, NumbersAreGroupedAndKeepEveryDigit) {
    // Single digits are padded to two, and a fraction is dropped. The last number is 2^53 + 1,
    // whose final digit would be lost on the way through a double.
    EXPECT_EQ(GetPrettyNumber(5), "05");
    EXPECT_EQ(GetPrettyNumber(1234567.4f), "1,234,567");
    EXPECT_EQ(GetPrettyNumber(std::int64_t(9007199254740993)), "9,007,199,254,740,993");
}

TEST(FormatHelper, TimesAsClocksAndAsDurations) {
    // The last part is tenths of a second, cut and not rounded, so 75.37 ends in 3. Minutes are
    // not carried into hours: 6000 seconds are 100 minutes.
    for (const auto& [seconds, text] :
         {std::pair(75.37f, "01:15:3"), {5.05f, "00:05:0"}, {0.9f, "00:00:9"}, {6000.f, "100:00:0"}})
        EXPECT_EQ(GetPrettyTime(seconds), text);
    // Parts that are zero are left out unless nothing else remains, and in a negative time both
    // minutes and seconds carry the sign.
    for (const auto& [seconds, text] : {std::pair(0.9f, "0s"),
                                        {45.9f, "45s"},
                                        {60.f, "1m"},
                                        {90.f, "1m30s"},
                                        {600.f, "10m"},
                                        {-30.f, "-30s"},
                                        {-90.f, "-1m-30s"}})
        EXPECT_EQ(GetStringedTime(seconds), text);
}

TEST(FormatHelper, UnixTimeGoesBothWays) {
    EXPECT_EQ(UnixTimeStart, DateTime(1970, 1, 1));
    // -86401 lies a day and a second before the start, so negative values must survive both ways.
    for (const std::int64_t seconds : {std::int64_t(0), std::int64_t(1780315200), std::int64_t(-86401)})
        EXPECT_EQ(DateTimeToUnix(CreateDateFromUnix(seconds)), seconds);
    EXPECT_EQ(DateTimeToUnix(DateTime(2026, 6, 1, 12)), 1780315200);
    EXPECT_THROW(CreateDateFromUnix(INT64_MAX), OutOfRangeError);
}

TEST(FormatHelper, AValueOnABoundBelongsToTheRangeBelowIt) {
    // 50 therefore falls in 40-50, and only above 60 does the open range begin. Negative values
    // and NaN end up in "0".
    for (const auto& [fps, range] : {std::pair(-3.f, "0"),
                                     {0.f, "0"},
                                     {45.f, "40-50"},
                                     {50.f, "40-50"},
                                     {60.f, "50-60"},
                                     {61.f, "60+"},
                                     {NAN, "0"}})
        EXPECT_EQ(GetFPSRange(fps), range);
    for (const auto& [seconds, range] : {std::pair(3.f, "0s-5s"), {60.f, "40s-1m"}, {1000.f, "15m+"}})
        EXPECT_EQ(GetLifetimeRange_DefaultSelection(seconds), range);
    EXPECT_EQ(GetScoreRange(800), "750-1000");
    EXPECT_EQ(GetScoreRange(25000), "20000+");
}

TEST(FormatHelper, AddressesGetOneQuestionMark) {
    // The question marks already at the end are reduced to one before the parameters are joined
    // with &.
    EXPECT_EQ(BuildURL("http://host/path??", {{"a", "1"}, {"b", "2"}}), "http://host/path?a=1&b=2");
}
