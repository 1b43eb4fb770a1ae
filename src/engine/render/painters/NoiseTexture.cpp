#include "engine/render/painters/NoiseTexture.hpp"
#include "engine/math/Interpolation.hpp"
#include <cstdint>
#include <random>
#include <vector>

static constexpr int noiseSize = 256; ///< pixels

/// Adds random spots, of which so many fit into the width.
static void AddSpots(std::vector<float>& pattern, int count, float strength, std::minstd_rand& random)
{
    std::vector<float> spots(std::size_t(count) * count);
    for (float& spot : spots) spot = (float(random()) / float(random.max()) - 0.5f) * strength;
    const auto smooth = [](float share) { return share * share * (3 - 2 * share); };
    const int step = noiseSize / count;
    for (int y = 0; y < noiseSize; ++y)
        for (int x = 0; x < noiseSize; ++x) {
            const int left = x / step, right = (left + 1) % count, low = y / step, high = (low + 1) % count;
            const float across = smooth(float(x % step) / float(step)), up = smooth(float(y % step) / float(step));
            pattern[std::size_t(y) * noiseSize + x] +=
                Lerp(Lerp(spots[low * count + left], spots[low * count + right], across),
                     Lerp(spots[high * count + left], spots[high * count + right], across), up);
        }
}

Texture MakeNoiseTexture()
{
    constexpr float contrast = 1.5f;
    std::minstd_rand random(1);
    std::vector<std::uint8_t> pixels(std::size_t(noiseSize) * noiseSize * 4);
    for (const int channel : {0, 1}) {
        std::vector<float> pattern(std::size_t(noiseSize) * noiseSize, 0.5f);
        int count = channel == 0 ? 4 : 8;
        for (float strength = 0.52f; strength > 0.03f; strength /= 2, count *= 2)
            AddSpots(pattern, count, strength * contrast, random);
        for (std::size_t i = 0; i < pattern.size(); ++i)
            pixels[i * 4 + channel] = std::uint8_t(Clamp01(pattern[i]) * 255);
    }
    Texture texture(noiseSize, noiseSize, Texture::Format::Color, pixels.data(), Texture::Edge::Repeat);
    texture.MakeMipmaps();
    return texture;
}
