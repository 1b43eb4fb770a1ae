#pragma once
#include "engine/render/Bitmap.hpp"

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
