/*
 * Checks how CSVParser cuts a text into rows and cells and turns them into numbers, strings or
 * records. The number parsers skip the first line as a header and give 0 for a cell they can't
 * read, so a bad cell never shifts its neighbours.
 */
#include <gmock/gmock.h>

#include "TemporaryFolder.h"
#include "core/tables/CSVParser.h"
#include "engine/assets/Assets.h"

using namespace Vrumble;
using testing::ElementsAre;
namespace {

struct Level : IParsable<Level> {
    // ParseData passes over rows with fewer cells than this, which keeps row[2] in Parse within
    // range.
    int RequiredLenght() const override { return 3; }
    Level Parse(const std::vector<std::string>& row) const override {
        Level level;
        level.name = row[0] + row[2];
        return level;
    }
    std::string name;
};

TEST(Tables, SplitLinesAndCells) {
    for (const char* text :
         {"a;b;c\n1;2;3\n4;;6", "a\tb\tc\r\n1\t2\t3\r\n\r\n4\t\t6\r\n", "a\n \t \n1;2\t3\n  \n4;;;6"}) {
        SCOPED_TRACE(text);
        // Semicolons and tabs both separate cells, blank lines vanish and empty cells are dropped,
        // so `4;;6` gives two numbers.
        EXPECT_THAT(CSVParser::ParseIntegers(text), ElementsAre(ElementsAre(1, 2, 3), ElementsAre(4, 6)));
    }
    // The first line is the header, whatever it holds.
    EXPECT_THAT(CSVParser::ParseIntegers(" \na;b\n1;2"), ElementsAre(ElementsAre(0, 0), ElementsAre(1, 2)));
    // With 0 the first line comes out as a row too, and with Keep `;;x;` gives four cells, the
    // last one empty.
    EXPECT_THAT(CSVParser::ParseStrings("a;b\n;;x;", 0, EmptyParts::Keep),
                ElementsAre(ElementsAre("a", "b"), ElementsAre("", "", "x", "")));
    EXPECT_TRUE(CSVParser::ParseIntegers("").empty());
}

TEST(Tables, HaveNumbersWithADecimalComma) {
    // A no-break space may group thousands, but a decimal point is not understood: `1.5` gives 0.
    EXPECT_THAT(CSVParser::ParseFloats("a\n1,5;-0,25;1\u00A0000,5;x;2e3;1.5"),
                ElementsAre(ElementsAre(1.5f, -0.25f, 1000.5f, 0, 2000, 0)));
    // 99999999999 doesn't fit into an int and gives 0, as does the fraction.
    EXPECT_THAT(CSVParser::ParseIntegers("a\n -7 ;+7;99999999999;1,5"), ElementsAre(ElementsAre(-7, 7, 0, 0)));
}

TEST(Tables, PassOverShortRows) {
    const std::vector<Level> levels = CSVParser::ParseData<Level>("name;x;y\na;b;c\nd;e\nf;g;h;i");
    ASSERT_EQ(levels.size(), 2u);
    // The row `d;e` is gone, so index 1 is the last line. Its fourth cell is ignored.
    EXPECT_EQ(levels[1].name, "fh");
}

TEST(Tables, ComeFromTheirFolder) {
    TemporaryFolder resources;
    Assets::SetRoot(resources.path);
    Files::Write(resources / "CSV/Levels.csv", "a;b\n1;2");
    EXPECT_THAT(CSVParser::ParseIntegersFromResources("Levels"), ElementsAre(ElementsAre(1, 2)));
    EXPECT_TRUE(CSVParser::ParseTextFromResources("None").empty());
}

}  // namespace
