/*
 * Pins down the edge cases of the collection helpers: wrapped indices, random choice, insertion,
 * dictionaries, bit masks, a sorted stack, a converting view and prime capacities. Two constant
 * lists, one of five items and one empty, serve the helpers that only read, while tests that
 * change items use vectors of their own. Where chance is involved, a test fixes the seed or
 * repeats the call, so that its outcome does not hang on one draw.
 */
#include <gmock/gmock.h>

#include <string>

#include "core/collections/CollectionsExtensions.h"
#include "core/collections/ConvertedList.h"
#include "core/collections/HashHelper.h"
#include "core/collections/LinqExtensions.h"
#include "core/collections/RandomItem.h"
#include "core/collections/SortedStack.h"
#include "engine/base/IgnoreCase.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::Pair;
using testing::UnorderedElementsAreArray;
using namespace std::string_literals;

namespace {
const std::vector<int> five{10, 20, 30, 40, 50};
const std::vector<int> none;
bool IsFirst(int item) {
    return item == 10;
}
}  // namespace

TEST(Collections, IndicesWrapRoundAtBothEnds) {
    // With five items, -5 wraps to 0 and -6 lies one step before it, which gives 4; 7 is two past
    // the end and gives 2.
    for (const auto& [index, expected] : {std::pair(-1, 4), {-5, 0}, {-6, 4}, {0, 0}, {4, 4}, {7, 2}})
        EXPECT_EQ(LoopIndex(five, index), expected) << index;
    EXPECT_EQ(LoopIndex(none, -1), -1);
}

TEST(Collections, ARandomItemIsFoundWhereverTheSearchStarts) {
    int found = 0;
    // Only one item matches, so each of the fifty tries has to reach 10 from whatever place its
    // search begins.
    for (int i = 0; i < 50; ++i) {
        EXPECT_EQ(GetRandomItem(five, IsFirst), 10);
        EXPECT_TRUE(TryGetRandomItem(five, found, IsFirst));
        EXPECT_EQ(found, 10);
        EXPECT_EQ(GetRandomItem_WithSeed(five, IsFirst, i), 10);
    }
    const auto any = [](int) { return true; };
    EXPECT_EQ(GetRandomItem_WithSeed(five, any, 7), GetRandomItem_WithSeed(five, any, 7));

    EXPECT_FALSE(TryGetRandomItem(five, found, [](int item) { return item > 50; }));
    // A failed search overwrites the 10 left by the earlier success with 0.
    EXPECT_EQ(found, 0);
    EXPECT_FALSE(TryGetRandomItem(none, found, any));
    // The error for an empty list depends on the call: an IndexError without a condition, an
    // ArgumentError with one.
    EXPECT_THROW(GetRandomItem(none), IndexError);
    EXPECT_THROW(GetRandomItem(none, any), ArgumentError);
    EXPECT_THROW(GetRandomItem_WithSeed(none, any, 1), ArgumentError);
}

TEST(Collections, ShufflingKeepsEveryItem) {
    // Without a fixed seed a fair shuffle of five items would return the old order once in 120
    // runs, and the last check would fail.
    Random::Shared() = Random(1);
    std::vector<int> items = five;
    Shuffle(items);
    EXPECT_THAT(items, UnorderedElementsAreArray(five));
    EXPECT_NE(items, five);
}

TEST(Collections, InsertingMakesALongerCopy) {
    const std::vector letters{"a"s, "b"s, "c"s};
    EXPECT_THAT(Insert(letters, "x"), ElementsAre("a", "b", "c", "x"));
    EXPECT_THAT(Insert(letters, "x"s, 0), ElementsAre("x", "a", "b", "c"));
    // An index equal to the length appends; one more is out of range.
    EXPECT_THAT(Insert(letters, "x"s, 3), ElementsAre("a", "b", "c", "x"));
    EXPECT_THROW(Insert(letters, "x"s, 4), OutOfRangeError);
}

TEST(Collections, LaterItemsReplaceEarlierOnesOfTheSameKey) {
    const std::vector words{"apple"s, "Bean"s, "avocado"s, "banana"s};
    const auto initial = [](const std::string& word) { return word.substr(0, 1); };
    EXPECT_THAT(ToTupleArray(ToDictionaryIgnoreDublicates(words, initial)),
                ElementsAre(Pair("a", "avocado"), Pair("B", "Bean"), Pair("b", "banana")));
    // With case ignored, Bean and banana share a key. The first spelling, B, stays as the key, and
    // the value becomes 6, the length of banana.
    const auto ignoringCase =
        ToDictionaryIgnoreDublicates<HashIgnoringCase, EqualIgnoringCase>(words, initial, &std::string::size);
    EXPECT_THAT(ToTupleArray(ignoringCase), ElementsAre(Pair("a", 7), Pair("B", 6)));
}

TEST(Collections, MasksChooseItemsByPlaceAndStartAnewAfterTheirLastBit) {
    const auto list = [](auto items) { return std::vector<int>(items.begin(), items.end()); };
    for (const bool wide : {false, true}) {
        SCOPED_TRACE(wide);
        const auto filter = [&](auto mask) {
            return std::pair(list(FilterByMask(five, mask)), list(FilterByMask_Inversed(five, mask)));
        };
        // 5 is binary 101, so bits 0 and 2 choose 10 and 30, and the inverse takes the rest.
        const auto [chosen, others] = wide ? filter(std::int64_t(5)) : filter(std::int32_t(5));
        EXPECT_THAT(chosen, ElementsAre(10, 30));
        EXPECT_THAT(others, ElementsAre(20, 40, 50));
    }
    std::vector<int> places(70);
    for (int i = 0; i < 70; ++i) places[i] = i;
    // Only bit 1 is set. A 32-bit mask repeats after 32 places and takes 1, 33 and 65; a 64-bit
    // one takes 1 and 65.
    EXPECT_THAT(list(FilterByMask(places, std::int32_t(2))), ElementsAre(1, 33, 65));
    EXPECT_THAT(list(FilterByMask(places, std::int64_t(2))), ElementsAre(1, 65));
}

TEST(Collections, ListsCombineWithoutACopy) {
    std::vector<int> items;
    for (const int item : Combine(five, none, five)) items.push_back(item);
    EXPECT_EQ(items.size(), 10u);
}

TEST(SortedStack, TheGreatestItemIsOnTopAndEqualOnesFollowTheOneFoundFirst) {
    SortedStack<int> stack{5, 1, 3};
    EXPECT_EQ(stack.Peek(), 5);
    for (const int expected : {5, 3, 1}) EXPECT_EQ(stack.ExtractLast(), expected);
    EXPECT_THROW(stack.ExtractLast(), InvalidOperationError);
    EXPECT_THROW(stack.Peek(), InvalidOperationError);

    using Entry = std::pair<int, char>;
    // The comparer is reversed, so the smaller number counts as greater and d sinks to the bottom.
    // Among the equal entries c was put directly above a, not above b, so they pop as b, c, a.
    SortedStack<Entry, FunctorComparer<Entry>> entries(
        FunctorComparer<Entry>{[](const Entry& x, const Entry& y) { return y.first - x.first; }});
    for (const Entry& entry : {Entry(1, 'a'), {1, 'b'}, {1, 'c'}, {2, 'd'}}) entries.Add(entry);
    std::string order;
    while (entries.Count() > 0) order += entries.Pop().second;
    EXPECT_EQ(order, "bcad");
}

TEST(ConvertedList, ReadsOneWayAndWritesOnlyWhereThereIsAWayBack) {
    std::vector<int> numbers{1, 2, 3};
    const auto toText = [](int number) { return std::to_string(number); };
    ConvertedList<std::string, int> texts(numbers, toText, [](const std::string& text) { return std::stoi(text); });
    texts.Set(1, "20");
    EXPECT_EQ(numbers[1], 20);
    EXPECT_EQ(texts.IndexOf("20"), 1);
    EXPECT_FALSE(texts.Contains("2"));
    std::string all;
    for (const std::string& text : texts.Items()) all += text;
    EXPECT_EQ(all, "1203");

    ConvertedList<std::string, int> readable(numbers, toText);
    EXPECT_THROW(readable.Set(0, "5"), InvalidOperationError);
    // The first number still reads as "1", but finding a text needs the way back, so without one
    // the answer is -1.
    EXPECT_EQ(readable.IndexOf("1"), -1);
}

TEST(HashHelper, CapacitiesArePrime) {
    for (const int min : {0, 4, 7199369, 7199370, 20000000}) {
        const int prime = HashHelper::GetPrime(min);
        EXPECT_GE(prime, min);
        EXPECT_TRUE(HashHelper::IsPrime(prime)) << prime;
    }
    EXPECT_FALSE(HashHelper::IsPrime(7199369 * 3));
}
