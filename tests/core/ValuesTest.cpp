/*
 * Checks small value types and helpers: enumerations made of objects, spans, weighted draws,
 * transactions, packed integers, bits and strings. Metal's instances are registered by static
 * initialisers before any test runs, and the enumeration tests share them. Most other tests build
 * their own values, but the weighted draws replace the shared random generator.
 */
#include <gmock/gmock.h>

#include "core/names/Literals.h"
#include "core/values/EnumerationEx.h"
#include "core/values/FloatSpan.h"
#include "core/values/NumericExtensions.h"
#include "core/values/SplitedInt32.h"
#include "core/values/StringExtensions.h"
#include "core/values/Transaction.h"
#include "core/values/WeightedExtensions.h"
#include "engine/base/Error.h"
#include "engine/math/Random.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::ThrowsMessage;

namespace {

class Metal : public HierarchedEnumeration {
    REFLECT_RECORD(Metal)
    using HierarchedEnumeration::HierarchedEnumeration;
    static Metal& RedGold;
    static Metal& Iron;
};
// The arguments are the id, the display name, a prefix for the full name and an offset for the
// global id. Instances are listed in the order of declaration, so this one comes before Iron
// despite its higher id.
Metal& Metal::RedGold = Enumeration::Declare<Metal>(3, "Red_Gold", "Noble", 100);
Metal& Metal::Iron = Enumeration::Declare<Metal>(1, "Iron");

// Declares no instances of its own: those of Metal must not show up in its list, and an equal id
// must not make it equal to one of them.
class Alloy : public Metal {
    REFLECT_RECORD(Alloy)
    using Metal::Metal;
};

struct Prize : IWeighted {
    explicit Prize(float weight) : weight(weight) {}
    float Weight() const override { return weight; }
    float weight;
};

}  // namespace

TEST(Enumeration, InstancesAreListedAndFound) {
    EXPECT_THAT(Enumeration::GetAll<Metal>(), ElementsAre(&Metal::RedGold, &Metal::Iron));
    EXPECT_THAT(Enumeration::GetAll<Alloy>(), IsEmpty());
    EXPECT_EQ(&Enumeration::FromValue<Metal>(1), &Metal::Iron);
    EXPECT_EQ(&Enumeration::FromDisplayName<Metal>("Iron"), &Metal::Iron);
    EXPECT_THAT([] { Enumeration::FromDisplayName<Metal>("iron"); },
                ThrowsMessage<InvalidOperationError>("'iron' is not a valid display name in Metal"));
}

TEST(Enumeration, TheSameClassAndIdMakeTwoEqual) {
    // Names don't count in the comparison, and the hash has to agree with that.
    EXPECT_EQ(Metal(3, "other"), Metal::RedGold);
    EXPECT_EQ(Metal(3, "other").GetHashCode(), Metal::RedGold.GetHashCode());
    // Class and id both count: here id and name are the same, but the classes differ.
    EXPECT_FALSE(static_cast<const Enumeration&>(Alloy(3, "Red_Gold")) == Metal::RedGold);
}

TEST(HierarchedEnumeration, FullNamesHaveOneDot) {
    // A prefix that already ends in a dot doesn't get a second one, and a blank prefix adds none.
    for (const char* prefix : {"earn", "earn."})
        EXPECT_EQ(HierarchedEnumeration::CombineFullName(prefix, "vrumble_points"), "earn.vrumble_points");
    EXPECT_EQ(HierarchedEnumeration::CombineFullName("  ", "vrumble_points"), "vrumble_points");
    // The offset 100 plus the id 3.
    EXPECT_EQ(Metal::RedGold.GlobalId(), 103);
}

TEST(EnumerationEx, WhatAPersonTypesFindsAKind) {
    struct Case {
        const char* typed;
        bool quick, slow;
    };
    // The quick search also takes the display name in lower case, but the full name only as
    // declared. The slow one adds lower-case texts without the underscore, with or without the
    // prefix. `RedGold` is found by neither, because its capitals don't fit that form.
    for (const Case& c : {Case{"Red_Gold", true, true},
                          {"red_gold", true, true},
                          {"Noble.Red_Gold", true, true},
                          {"noble.red_gold", false, false},
                          {"redgold", false, true},
                          {"noble.redgold", false, true},
                          {"RedGold", false, false}}) {
        SCOPED_TRACE(c.typed);
        const auto& all = Enumeration::GetAll<Metal>();
        EXPECT_EQ(EnumerationEx::FirstMatchOrNull(all, c.typed), c.quick ? &Metal::RedGold : nullptr);
        EXPECT_EQ(EnumerationEx::FirstMatchOrNull_Slowest(all, c.typed), c.slow ? &Metal::RedGold : nullptr);
    }
}

TEST(Spans, EndsComeInAnyOrderAndBelongToTheRange) {
    const FloatSpan span = std::pair(5.f, 2.f);
    EXPECT_EQ(span.Min(), 2);
    EXPECT_EQ(span.Max(), 5);
    // (6.5 - 2) / (5 - 2) = 1.5: the fraction isn't limited to 1 outside the span.
    EXPECT_EQ(span.FractionOf(6.5f), 1.5f);
    EXPECT_EQ(span.Clamp(9), 5);

    std::set<int> rolled;
    // 200 rolls are enough to practically rule out that one of three numbers is missing. Both ends
    // can be rolled.
    for (int i = 0; i < 200; ++i) rolled.insert(IntSpan::Create(3, 1).RollRandom());
    EXPECT_THAT(rolled, ElementsAre(1, 2, 3));
    // The length is kept in 16 bits and wraps: 70000 - 65536 = 4464. The start keeps its full
    // range, as the next line shows.
    EXPECT_EQ(IntSpan::Create(0, 70000).Max(), 4464);
    EXPECT_EQ(IntSpan::Create(INT32_MIN, INT32_MIN + 2).Max(), INT32_MIN + 2);
}

TEST(WeightedExtensions, HeavyItemsComeMoreOften) {
    // A fixed seed makes the counts below the same on each run.
    Random::Shared() = Random(1);
    const std::vector<Prize> prizes{Prize(0), Prize(1), Prize(3)};
    int counts[3] = {};
    for (int i = 0; i < 4000; ++i) ++counts[GetRandomIndex(prizes)];
    // The weights add up to 4, so 4000 draws give the item of weight 1 about 1000. Weight 0 can
    // win only when a draw falls exactly on the boundary.
    EXPECT_LT(counts[0], 5);
    EXPECT_NEAR(counts[1], 1000, 150);
    const std::vector<const IWeighted*> pointers{&prizes[0], &prizes[1]};
    EXPECT_EQ(GetRandomIndex(pointers, 0), 0) << "a draw on the boundary belongs to the earlier item";
    // An empty list gives -1, so callers must check before they use the index.
    EXPECT_EQ(GetRandomIndex(std::vector<Prize>()), -1);
}

TEST(Transaction, TheCallbackTakesTheResultOrWhetherItSucceeded) {
    struct Refusal : ITransaction {
        void Provide(Observer<TransactionResult> observer) override { observer.next(TransactionResult::Failed); }
    } refusal;
    // Both variables start with the opposite of the expected answer, so a callback that isn't
    // called fails the test.
    auto result = TransactionResult::Succeed;
    bool succeeded = true;
    // The parameter type of the lambda decides whether it gets the result itself or just whether
    // it succeeded.
    Provide(refusal, [&](TransactionResult value) { result = value; });
    Provide(refusal, [&](bool value) { succeeded = value; });
    EXPECT_EQ(result, TransactionResult::Failed);
    EXPECT_FALSE(succeeded);
}

TEST(SplitedInt32, EachHalfKeepsTheOther) {
    SplitedInt32 value(3, 2);
    // 2 * 65536 + 3 = 131075: the first half lies in the low 16 bits.
    EXPECT_EQ(value.AsInt32(), 131075);
    value.SetSecond(5);
    // A negative number sets the sign bit of the low half, which must not spread into the upper
    // one.
    value.SetFirst(-1);
    EXPECT_EQ(value.First(), -1);
    EXPECT_EQ(value.Second(), 5);
}

TEST(NumericExtensions, AByteHasEightBits) {
    EXPECT_TRUE(HasBitAt(0x80, 7));
    // Bits count from 0 to 7. Position 8 reads as false and can't be set, rather than wrapping
    // round to bit 0.
    EXPECT_FALSE(HasBitAt(0xff, 8));
    EXPECT_EQ(SetBitAt(0xff, 7, false), 0x7f);
    EXPECT_EQ(SetBitAt(0, 8, true), 0);
}

TEST(StringExtensions, PartsBetweenMarkers) {
    const std::string reply = R"({"response":[1,2]},{"response":[3]})";
    // The text ends at the first end marker after the start. The flag decides whether the start
    // marker is left out; the end marker is left out either way.
    EXPECT_EQ(Substring(reply, "response\":", "]}", true), "[1,2");
    EXPECT_EQ(Substring(reply, "response\":", "]}", false), "response\":[1,2");
    // With a single marker the first one counts, and the rest runs to the end of the text.
    EXPECT_EQ(Substring("Mamba_red_2", "_", true), "red_2");
    EXPECT_EQ(Substring("Mamba", "_", true), std::nullopt);
    EXPECT_EQ(Substring("[1", "[", "]", true), std::nullopt);
    EXPECT_EQ(Substring("a|b", "|", "|", true), std::nullopt) << "one marker can't be both ends";
    EXPECT_EQ(LastIndexOf("_x", [](char c) { return c == '_'; }), 0);
    EXPECT_EQ(LastIndexOf("x", [](char c) { return c == '_'; }), -1);
}

TEST(StringExtensions, ColouredTextsCarryAllFourChannels) {
    // Alpha is full unless given: FF here, 00 in the next line.
    EXPECT_EQ(Colored("hot", Color(1, 0, 0)), "<color=#FF0000FF>hot</color>");
    EXPECT_EQ(Colored("hot", 1, 0, 0, 0), "<color=#FF000000>hot</color>");
}

TEST(Literals, MutedMeansTheLowestVolume) {
    // Empty parts keep their place, so two dots follow each other.
    EXPECT_EQ(Literals::DotCombine(std::vector<std::string>{"a", "", "c"}), "a..c");
    EXPECT_TRUE(Literals::AUDIO::IsMute(Literals::AUDIO::Mute(true)));
    EXPECT_FALSE(Literals::AUDIO::IsMute(-79));
}
