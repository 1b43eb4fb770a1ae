/*
 * Fills a Dictionary, removes members down to several sizes, refills it and checks that the keys
 * are still found.
 */
#include "engine/data/Dictionary.hpp"
#include <gtest/gtest.h>

namespace {

TEST(DictionaryTest, FindsEachValueHoweverItHasGrownAndShrunk)
{
    Dictionary<int> numbers;
    const auto fill = [&](int from, int to) {
        for (int i = from; i < to; ++i) numbers[std::to_string(i)] = i;
    };
    for (const int remaining : {20, 16, 4, 1, 0}) {
        fill(0, 40);
        for (int i = remaining; i < 40; ++i) EXPECT_TRUE(numbers.Remove(std::to_string(i)));
        // Keys below `remaining` were kept: with 20 left, adding 20 to 29 makes 30 again.
        fill(remaining, 30);
        ASSERT_EQ(numbers.Members().size(), 30) << remaining;
        for (int i = 0; i < 30; ++i) ASSERT_TRUE(numbers.Find(std::to_string(i))) << i << " of " << remaining;
    }
}

} // namespace
