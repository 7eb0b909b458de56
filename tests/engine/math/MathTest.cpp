/*
 * Checks the small mathematical tools: rounding and repeating, random numbers, animation curves,
 * damping and colours. Most expected values come from a formula or can be worked out by hand, and
 * the ends of each range get special care. The random numbers are the exception, as their sequence
 * is compared with a stored one.
 */
#include <gtest/gtest.h>

#include "engine/math/AnimationCurve.h"
#include "engine/math/Color.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/math/SmoothDamp.h"
#include "engine/types/Json.h"

using namespace Engine;

namespace {

TEST(Numbers, RoundsHalvesToEven) {
    // Halves go to the even neighbour, so 1.5 and 2.5 both give 2. What doesn't fit into an int
    // stops at its limit.
    const std::pair<double, int> cases[] = {{0.5, 0},   {1.5, 2},  {2.5, 2},       {-0.5, 0},
                                            {-2.5, -2}, {2.51, 3}, {1e10, INT_MAX}};
    for (const auto& [value, rounded] : cases) EXPECT_EQ(RoundToInt(value), rounded) << value;
    EXPECT_EQ(RoundToInt(NAN), 0);

    EXPECT_FLOAT_EQ(PingPong(2.5f, 1), 0.5f);
    EXPECT_FLOAT_EQ(PingPong(-0.25f, 1), 0.25f);
    // In float, -1e-9 + 1 rounds to 1 itself, which is no longer inside the range.
    EXPECT_LT(Repeat(-1e-9f, 1), 1);
}

TEST(Random, DrawsTheSameForASeed) {
    // Written down once: stored seeds have to mean the same for ever.
    Random random(42);
    std::vector<int> drawn;
    for (int i = 0; i < 6; ++i) drawn.push_back(random.Below(100));
    EXPECT_EQ(drawn, (std::vector<int>{76, 41, 44, 26, 95, 40}));

    // A copy holds the whole state, so putting it back repeats the same draw.
    const Random saved = Random::Shared();
    const float next = Random::Shared().Real(0, 1);
    Random::Shared() = saved;
    EXPECT_EQ(Random::Shared().Real(0, 1), next);
    EXPECT_NE(Random(1).Below(INT_MAX), Random(2).Below(INT_MAX));
}

TEST(Random, KeepsToItsBounds) {
    Random random(7);
    int counts[5] = {};
    for (int i = 0; i < 50'000; ++i) {
        // The upper end is left out: -2 to 2 are five values, about 10,000 draws for each.
        ++counts[random.Integer(-2, 3) + 2];
        EXPECT_LE(random.InUnitBall().Length(), 1.0001f);
    }
    for (const int count : counts) EXPECT_NEAR(count, 10'000, 500);
    EXPECT_EQ(random.Integer(4, 4), 4);
    for (int i = 0; i < 100; ++i) {
        // With the ends reversed it counts downwards and still leaves out the second one, so 0
        // never comes.
        const int down = random.Integer(2, 0);
        EXPECT_TRUE(down == 2 || down == 1);
        // The width of this range doesn't fit into an int.
        EXPECT_GE(random.Integer(INT_MIN, INT_MAX), INT_MIN);
    }

    // Both ends come, each about once in 2^24 draws.
    float lowest = 0, highest = 0;
    // The loop stops as soon as both ends were drawn. Its limit is about 12 times the 2^24 draws
    // that one end takes on average.
    for (int i = 0; i < 200'000'000 && !(lowest == -3.f && highest == 0.1f); ++i) {
        const float value = random.Real(-3, 0.1f);
        if (value < lowest) lowest = value;
        if (value > highest) highest = value;
    }
    EXPECT_EQ(lowest, -3.f);
    EXPECT_EQ(highest, 0.1f);
}

TEST(AnimationCurve, GoesSmoothlyFromKeyToKey) {
    const AnimationCurve ease = AnimationCurve::EaseInOut(0, 2, 1, 0.1f);
    // The formula runs from 2 down to 0.1 and is level at both ends; halfway it gives 2 - 1.9 *
    // 0.5 = 1.05.
    for (const float t : {0.f, 0.25f, 0.5f, 0.9f, 1.f})
        EXPECT_NEAR(ease.Evaluate(t), 2 - 1.9f * (3 * t * t - 2 * t * t * t), 1e-5f);
    EXPECT_FLOAT_EQ(ease.Evaluate(-5), 2);
    EXPECT_FLOAT_EQ(ease.Evaluate(5), 0.1f);
    EXPECT_FLOAT_EQ(AnimationCurve::Linear(10, 0, 20, 5).Evaluate(13), 1.5f);
    EXPECT_EQ(AnimationCurve().Evaluate(1), 0);

    AnimationCurve curve;
    // Keys may be added in any order, but a second one at the same time is refused and the first
    // stays.
    for (const float time : {4.f, 0.f, 2.f}) EXPECT_TRUE(curve.Add(time, time * 3));
    EXPECT_FALSE(curve.Add(2, 100));
    for (float t = 0; t <= 4; t += 0.5f) EXPECT_NEAR(curve.Evaluate(t), t * 3, 1e-5f) << "keys on a line give the line";
    // Past the last key at 4, time 5 turns back to 3 and gives 9. With Repeat it starts again at 1
    // and gives 3.
    curve.after = CurveEnd::PingPong;
    EXPECT_NEAR(curve.Evaluate(5), 9, 1e-5f);
    curve.after = CurveEnd::Repeat;
    EXPECT_NEAR(curve.Evaluate(5), 3, 1e-5f);
    // The index counts by time, not by order of adding, so this removes the key at 4.
    curve.RemoveAt(2);
    EXPECT_EQ(curve.Keys().back().time, 2);
}

TEST(AnimationCurve, IsStoredWhole) {
    AnimationCurve curve = AnimationCurve::Linear(0, 1, 2, 5);
    curve.after = CurveEnd::Repeat;
    const std::string json = PlainJson::Write(curve);
    const auto read = PlainJson::Read<AnimationCurve>(json);
    EXPECT_EQ(read.after, CurveEnd::Repeat);
    // Time 2.5 repeats as 0.5, where the value is 1 + 2 * 0.5 = 2. Without the stored end it would
    // be 5.
    EXPECT_FLOAT_EQ(read.Evaluate(2.5f), 2) << json;
}

TEST(SmoothDamp, ReachesTheTargetWithoutPassingIt) {
    // One long step and many short ones lead to the same place, that of the formula.
    float steps = 10, whole = 10, velocity = 0, wholeVelocity = 0;
    // The velocity is passed by reference and carries the motion from step to step, so each motion
    // needs its own variable.
    for (int i = 0; i < 50; ++i) steps = SmoothDamp(steps, 0, velocity, 0.5f, 0.01f);
    whole = SmoothDamp(whole, 0, wholeVelocity, 0.5f, 0.5f);
    // With a rate of 2 / 0.5 = 4, the way left after 0.5 seconds is (10 + 40 * 0.5) * exp(-2),
    // about 4.06.
    EXPECT_NEAR(whole, 10 * 3 * std::exp(-2.f), 1e-4f);
    EXPECT_NEAR(steps, whole, 1e-3f);
    EXPECT_NEAR(velocity, wholeVelocity, 1e-2f);

    // This speed would carry it far past the target within the step, so it has to stop there and
    // lose its velocity.
    Vector3 fast(0, -1000, 0);
    EXPECT_EQ(SmoothDamp(Vector3(0, 1, 0), Vector3(), fast, 0.3f, 0.1f), Vector3());
    EXPECT_EQ(fast, Vector3());
}

TEST(Color, ReadsAndWritesHtml) {
    EXPECT_EQ(Color(1, 0, 0).ToHtml(), "FF0000FF");
    // Values are held between 0 and 1 first. Then 0.5 * 255 = 127.5 rounds up to 0x80, and 0.2
    // gives 51 = 0x33.
    EXPECT_EQ(Color(0.5f, 2, -1, 0.2f).ToHtml(), "80FF0033");
    EXPECT_EQ(Color::FromHtml("#ff000033"), Color(1, 0, 0, 0.2f));
    EXPECT_EQ(Color::FromHtml("#0F0"), Color(0, 1, 0));
    // Reading needs the # that writing leaves out, and 3, 6 or 8 hexadecimal digits.
    for (const char* wrong : {"", "FF0000", "#FF000", "#GG0000", "#FF0000FF0"})
        EXPECT_FALSE(Color::FromHtml(wrong)) << wrong;

    EXPECT_EQ(Color::FromHsv(1 / 6.f, 1, 1), Color(1, 1, 0));
    // The hue is a fraction of a full turn. Here blue is highest at 0.8, green lowest at half of
    // it, and red lies midway.
    EXPECT_EQ(Color::FromHsv(0.75f, 0.5f, 0.8f), Color(0.6f, 0.4f, 0.8f));
}

}  // namespace
