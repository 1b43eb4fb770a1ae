/*
 * Applies three box blurs in turn, each along the rows into a second buffer and then along the
 * columns back into the picture. The columns read what the rows wrote, so the row pass must be
 * complete before they start.
 */
#include "spare/kernel/tools/ParallelGaussianBlur.hpp"
#include "engine/time/Jobs.hpp"
#include "engine/time/Stopwatch.hpp"
#include <algorithm>
#include <cmath>

double ParallelGaussianBlur::GaussianBlur(Bitmap& picture, int Radial)
{
    const Stopwatch watch;
    if (picture.pixels.empty()) return watch.Milliseconds();
    const int width = picture.width, height = picture.height;
    std::vector<Pixel>& pixels = picture.pixels;
    std::vector<Pixel> across(pixels.size());
    for (const int box : boxesForGauss(Radial, 3)) {
        const int radius = (box - 1) / 2;
        Jobs::ParallelFor(height, [&](int y) { BlurLine(&pixels[y * width], &across[y * width], width, 1, radius); });
        Jobs::ParallelFor(width, [&](int x) { BlurLine(&across[x], &pixels[x], height, width, radius); });
    }
    return watch.Milliseconds();
}

std::vector<int> ParallelGaussianBlur::boxesForGauss(int sigma, int n)
{
    const int spread = 12 * sigma * sigma;
    int small = int(std::sqrt(spread / n + 1));
    // An odd width gives the box a centre pixel. For sigma 2 and three boxes: `spread` is 48, the
    // root of 17 is cut to 4 and lowered to 3, `smallOnes` is 1.5 rounded to 2, and the widths are
    // 3, 3, 5.
    if (small % 2 == 0) --small;
    const double smallOnes =
        std::nearbyint(double(spread - n * small * small - 4 * n * small - 3 * n) / (-4 * small - 4));
    std::vector<int> boxes;
    for (int i = 0; i < n; ++i) boxes.push_back(i < smallOnes ? small : small + 2);
    return boxes;
}

void ParallelGaussianBlur::BlurLine(const Pixel* source, Pixel* result, int length, int step, int radius)
{
    const double share = 1.0 / (2 * radius + 1);
    for (std::size_t channel = 0; channel < std::tuple_size_v<Pixel>; ++channel) {
        const auto at = [&](int place) { return int(source[std::clamp(place, 0, length - 1) * step][channel]); };
        int sum = 0;
        // Starts with the window of the place before the first. With radius 1 and the values 10,
        // 20, 60 the sum is 30, then 40, 90 and 140, which gives 13, 30 and 47.
        for (int place = -radius - 1; place < radius; ++place) sum += at(place);
        for (int place = 0; place < length; ++place) {
            sum += at(place + radius) - at(place - radius - 1);
            result[place * step][channel] = std::uint8_t(std::nearbyint(sum * share));
        }
    }
}
