/*
 * Pins how vectors print in failed comparisons: shortest decimals that read back as the same
 * float.
 */
#include "engine/math/Vector2.hpp"
#include "engine/math/Vector3.hpp"
#include <gtest/gtest.h>

TEST(Vector, IsReadableInAFailedComparison)
{
    EXPECT_EQ(testing::PrintToString(Vector3{1, 2, 3.5f}), "(1, 2, 3.5)");
    EXPECT_EQ(testing::PrintToString(Vector2{-0.3f, 1 / 3.0f}), "(-0.3, 0.33333334)");
}
