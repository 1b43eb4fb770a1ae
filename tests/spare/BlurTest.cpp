/*
 * Checks the blur on pictures small enough to work out by hand.
 */
#include "engine/Engine.hpp"
#include "spare/kernel/tools/ParallelGaussianBlur.hpp"
#include <gtest/gtest.h>

TEST(Blur, AWhitePixelSpreadsOverNineAndATinyPictureStays)
{
    Engine engine;
    Bitmap picture{5, 5, std::vector<Bitmap::Pixel>(25)};
    picture.pixels[12] = {255, 255, 255, 255};
    ParallelGaussianBlur::GaussianBlur(picture);
    // The white pixel is spread over a 3 by 3 square: 255 / 9 = 28.3, stored as 28.
    for (int i = 0; i < 25; ++i)
        EXPECT_EQ(picture.pixels[i][2], std::abs(i % 5 - 2) <= 1 && std::abs(i / 5 - 2) <= 1 ? 28 : 0) << i;

    Bitmap tiny{1, 1, {{1, 50, 200, 255}}};
    ParallelGaussianBlur::GaussianBlur(tiny, 3);
    EXPECT_EQ(tiny.pixels[0], (Bitmap::Pixel{1, 50, 200, 255}));
    // Box variances, (w² - 1) / 12, add up: 2 + 2 + 4 = 8, close to the wanted 3² = 9.
    EXPECT_EQ(ParallelGaussianBlur::boxesForGauss(3, 3), (std::vector{5, 5, 7}));
}
