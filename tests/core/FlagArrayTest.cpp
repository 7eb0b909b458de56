/*
 * Checks a set of flags held as one large number: how it is written to JSON and read back, what
 * malformed input does, and how indices at the limits behave. Errors are counted through a console
 * subscription, because bad text is reported there and read as no flags rather than thrown.
 */
#include <gmock/gmock.h>

#include "core/values/FlagArray_BigInt.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/types/Json.h"

using namespace Vrumble;
using testing::HasSubstr;

TEST(FlagArray, IsStoredAsHexadecimalTextAndReadBack) {
    FlagArray_BigInt flags;
    EXPECT_THAT(GeneralJson::Write(flags), HasSubstr(R"("Info": "0")"));
    flags.SetBitAt(7);
    // Bit 7 is hexadecimal 80, and the text carries a zero in front of it.
    EXPECT_THAT(GeneralJson::Write(flags), HasSubstr(R"("Info": "080")"));
    flags.SetBitAt(300);
    const auto read = GeneralJson::Read<FlagArray_BigInt>(GeneralJson::Write(flags));
    // The neighbours of 7 and 300 are tested too, so a shift by one place would show.
    for (const unsigned index : {0u, 6u, 7u, 8u, 299u, 300u, 301u})
        EXPECT_EQ(read.HasBitAt(index), index == 7 || index == 300) << index;
}

TEST(FlagArray, OtherThanHexadecimalTextIsReportedAndMeansNoFlags) {
    struct Case {
        const char* json;
        const char* flags;
        int reports;
    };
    int reports = 0;
    const Disposable subscription = Console::Written().Subscribe(
        [&](const Console::Message& message) { reports += message.type == LogType::Error; });
    // A JSON number is taken as it stands, even at 2^64 - 1, and spaces around the text are
    // ignored. A 0x prefix is not accepted and gives one report, null gives two.
    for (const Case& c : {Case{R"({"Info": 5})", "5", 0},
                          {R"({"Info": 18446744073709551615})", "18446744073709551615", 0},
                          {R"({"Info": " 05 "})", "5", 0},
                          {R"({"Info": "0x5"})", "0", 1},
                          {R"({"Info": null})", "0", 2}}) {
        SCOPED_TRACE(c.json);
        reports = 0;
        EXPECT_EQ(GeneralJson::Read<FlagArray_BigInt>(c.json).ToString(), c.flags);
        EXPECT_EQ(reports, c.reports);
    }
    // A boolean is not merely reported: it makes the whole read fail.
    EXPECT_THROW(GeneralJson::Read<FlagArray_BigInt>(R"({"Info": true})"), DataError);
    subscription.Dispose();
}

TEST(FlagArray, ANegativeIndexHasNoBit) {
    FlagArray_BigInt flags;
    flags.SetBitAt(0);
    flags.SetBitAt(-1);
    EXPECT_EQ(flags.ToString(), "1");
    EXPECT_FALSE(flags.HasBitAt(-1));
    EXPECT_FALSE(flags.HasEmptyBitsUntil(-1));
}

TEST(FlagArray, FindsGapsBelowAnIndex) {
    FlagArray_BigInt flags;
    EXPECT_FALSE(flags.HasEmptyBitsUntil(0));
    // The index itself is not included. Until 0, 1 and 2 are all set there is a gap below 3;
    // afterwards the first gap is 3, which only a limit of 4 takes in.
    for (const unsigned index : {0u, 2u, 1u}) {
        EXPECT_TRUE(flags.HasEmptyBitsUntil(3));
        flags.SetBitAt(index);
    }
    EXPECT_FALSE(flags.HasEmptyBitsUntil(3));
    EXPECT_TRUE(flags.HasEmptyBitsUntil(4));
}
