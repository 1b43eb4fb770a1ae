#pragma once
#include <array>
#include <cstdint>
#include <vector>

/// A picture in memory.
struct Bitmap {
    using Pixel = std::array<std::uint8_t, 4>; ///< red, green, blue, alpha
    int width = 0, height = 0;
    std::vector<Pixel> pixels; ///< row after row
};

/// Blurs a picture on all cores, in a time that does not depend on the radius: three box blurs together look almost
/// like a Gaussian blur.
class ParallelGaussianBlur {
public:
    /// `Radial`: the standard deviation in pixels. Beyond the edge of the picture the outermost pixels are repeated.
    /// Returns how many milliseconds it took.
    static double GaussianBlur(Bitmap& picture, int Radial = 1);
    /// The widths of `n` box blurs that together equal a Gaussian blur.
    static std::vector<int> boxesForGauss(int sigma, int n);

private:
    using Pixel = Bitmap::Pixel;
    /// Blurs one row or column of `length` pixels. `step`: how far its pixels are apart in memory.
    static void BlurLine(const Pixel* source, Pixel* result, int length, int step, int radius);
};
