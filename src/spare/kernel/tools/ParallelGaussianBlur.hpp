#pragma once
#include "engine/render/Bitmap.hpp"

/// Blurs a picture on all cores, in a time that does not depend on the radius: three box blurs stand for the bell.
class ParallelGaussianBlur {
public:
    /// `Radial`: the bell's standard deviation in pixels. Beyond its edge the picture goes on as its edge. Gives the
    /// milliseconds that it took.
    static double GaussianBlur(Bitmap& picture, int Radial = 1);
    /// The widths of the boxes that together spread as far as the bell.
    static std::vector<int> boxesForGauss(int sigma, int n);

private:
    using Pixel = Bitmap::Pixel;
    /// A row or a column: `length` pixels, `step` apart.
    static void BlurLine(const Pixel* source, Pixel* result, int length, int step, int radius);
};
