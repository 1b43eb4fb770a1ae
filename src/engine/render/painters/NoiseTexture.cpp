/*
 * Builds two cloudy patterns by adding ever finer and weaker layers of random spots, and writes
 * them with all their mipmaps into one texture. Both patterns draw from one generator with a fixed
 * seed, so each run gives the same picture, and a change in the order of calls gives another. The
 * patterns stay floats while they are halved, so rounding to bytes does not add up from mipmap to
 * mipmap.
 */
#include "engine/render/painters/NoiseTexture.hpp"
#include "engine/math/Interpolation.hpp"
#include <bit>
#include <cstdint>
#include <random>
#include <vector>

static constexpr int noiseSize = 128; ///< pixels

/// Adds random spots, of which so many fit into the width.
static void AddSpots(std::vector<float>& pattern, int count, float strength, std::minstd_rand& random)
{
    std::vector<float> spots(std::size_t(count) * count);
    for (float& spot : spots) spot = (float(random()) / float(random.max()) - 0.5f) * strength;
    // The slope is zero at both ends, so no creases show where two spots meet.
    const auto smooth = [](float share) { return share * share * (3 - 2 * share); };
    // `count` must divide `noiseSize`. With 48, the step would be 2 and x / step would reach 63,
    // beyond the last spot.
    const int step = noiseSize / count;
    for (int y = 0; y < noiseSize; ++y)
        for (int x = 0; x < noiseSize; ++x) {
            // The last spot blends into the first, which hides the seam: with 4 spots, x = 100
            // lies between spots 3 and 0.
            const int left = x / step, right = (left + 1) % count, low = y / step, high = (low + 1) % count;
            const float across = smooth(float(x % step) / float(step)), up = smooth(float(y % step) / float(step));
            pattern[std::size_t(y) * noiseSize + x] +=
                Lerp(Lerp(spots[low * count + left], spots[low * count + right], across),
                     Lerp(spots[high * count + left], spots[high * count + right], across), up);
        }
}

/// In half the size.
static std::vector<float> Halve(const std::vector<float>& pattern, int size)
{
    std::vector<float> half;
    for (int y = 0; y < size; y += 2)
        for (int x = 0; x < size; x += 2) {
            const float* corner = &pattern[std::size_t(y) * size + x];
            half.push_back((corner[0] + corner[1] + corner[size] + corner[size + 1]) / 4);
        }
    return half;
}

Texture MakeNoiseTexture()
{
    constexpr float contrast = 1.5f;
    std::minstd_rand random(1);
    std::vector<float> large(std::size_t(noiseSize) * noiseSize, 0.5f), small = large;
    for (int count = 4; count <= 32; count *= 2) {
        // The strengths are 0.78, 0.39, 0.195 and 0.0975. Half their sum is about 0.73, so values
        // around 0.5 can leave the range from 0 to 1 and are clamped below.
        AddSpots(large, count, 2.08f / float(count) * contrast, random);
        AddSpots(small, count * 2, 2.08f / float(count) * contrast, random);
    }

    // The mipmaps are made here: where the graphics card is a program, it would take a tenth of a second.
    constexpr int mipmaps = std::bit_width(unsigned(noiseSize)) - 1;
    Texture texture(noiseSize, noiseSize, Texture::Format::Color, nullptr, Texture::Edge::Repeat, mipmaps);
    for (int mipmap = 0, size = noiseSize; mipmap <= mipmaps; ++mipmap, size /= 2) {
        std::vector<std::uint8_t> pixels;
        for (std::size_t i = 0; i < large.size(); ++i)
            for (const float channel : {large[i], small[i], 0.0f, 0.0f})
                pixels.push_back(std::uint8_t(Clamp01(channel) * 255));
        texture.Write(0, 0, size, size, pixels.data(), mipmap);
        // A single pixel has no neighbours to average, and `Halve` would read past its end.
        large = size > 1 ? Halve(large, size) : large;
        small = size > 1 ? Halve(small, size) : small;
    }
    return texture;
}
