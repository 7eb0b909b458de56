/*
 * Checks a pair of optional texts that is written as one string with a semicolon between the
 * halves. It is parsed from plain text and passed through JSON both as a map key and as a value.
 * An absent half and an empty one are different values.
 */
#include "core/values/TwiceString.h"

#include <gmock/gmock.h>

#include "engine/base/Error.h"
#include "engine/base/OrderedMap.h"

using namespace Vrumble;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

TEST(TwiceString, ATextIsSplitAtItsFirstSemicolon) {
    struct Case {
        const char* text;
        std::optional<std::string> first, second;
    };
    // Halves are trimmed, and one with nothing in it becomes absent. Later semicolons belong to
    // the second half.
    for (const Case& c : {Case{" deathmatch ; town ", "deathmatch", "town"},
                          {";town", {}, "town"},
                          {"deathmatch;", "deathmatch", {}},
                          {" deathmatch ", "deathmatch", {}},
                          {"a;b;c", "a", "b;c"}}) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(TwiceString::FromText(c.text), TwiceString(c.first, c.second));
    }
    TwiceString value("old", "old");
    // With false a text without a semicolon is refused, and the old content is cleared rather than
    // kept.
    EXPECT_FALSE(TwiceString::TryParse("alone", value, false));
    EXPECT_EQ(value, TwiceString());
    EXPECT_NE(TwiceString("a", ""), TwiceString("a", {}));
}

TEST(TwiceString, IsAKeyAndAValueInFiles) {
    const OrderedMap<TwiceString, int> crashes{{{"deathmatch", "town"}, 3}, {{{}, "port"}, 1}};
    const std::string json = GeneralJson::Write(crashes);
    // The leading semicolon shows that the first half is absent; without it `port` would be read
    // back as the first half.
    EXPECT_THAT(json, AllOf(HasSubstr(R"("deathmatch;town": 3)"), HasSubstr(R"(";port": 1)")));
    const auto read = GeneralJson::Read<OrderedMap<TwiceString, int>>(json);
    EXPECT_EQ(read.at({"deathmatch", "town"}), 3);
    EXPECT_EQ(read.at({{}, "port"}), 1);

    const std::vector<TwiceString> values{{"a", "b"}};
    EXPECT_EQ(GeneralJson::Read<std::vector<TwiceString>>(GeneralJson::Write(values)), values);
    // A string that can't be split and a null give empty pairs, while a value of another kind is
    // an error.
    EXPECT_THAT(GeneralJson::Read<std::vector<TwiceString>>(R"(["no delimiter", null])"),
                ElementsAre(TwiceString(), TwiceString()));
    EXPECT_THROW(GeneralJson::Read<std::vector<TwiceString>>("[true]"), DataError);
}
