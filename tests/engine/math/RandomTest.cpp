/*
 * Checks that a seed repeats its numbers and that ranges and the circle keep their limits. An
 * engine is created before Random is used.
 */
#include "engine/math/Random.hpp"
#include "engine/Engine.hpp"
#include <gtest/gtest.h>

TEST(RandomTest, ASeedGivesTheSameNumbersAgain)
{
    const auto draw = [] {
        Random::Seed(7);
        return std::array{Random::Range(0.0f, 1.0f), float(Random::Range(0, 1000)), Random::InsideCircle().x};
    };
    Engine engine;
    const auto first = draw();
    EXPECT_EQ(draw(), first);
}

TEST(RandomTest, RangesKeepTheirLimits)
{
    Engine engine;
    Random::Seed(1);
    std::array<int, 3> counts{};
    Vector2 middle;
    for (int i = 0; i < 30000; ++i) {
        // The upper limit 2 is left out: -1, 0 and 1 become the indices 0 to 2, and at() throws
        // for others.
        ++counts.at(Random::Range(-1, 2) + 1);
        const float value = Random::Range(2.0f, 3.0f);
        ASSERT_TRUE(value >= 2 && value <= 3);
        const Vector2 point = Random::InsideCircle();
        ASSERT_LE(point.Length(), 1);
        // Sums up the average point, which must lie near the centre.
        middle += point / 30000;
    }
    for (const int count : counts) EXPECT_NEAR(count, 10000, 500);
    EXPECT_LT(middle.Length(), 0.02f);
    EXPECT_EQ(Random::Range(5, 5), 5);
}
