#pragma once
#include "engine/math/Interpolation.hpp"
#include "engine/object/Describe.hpp"

/// For round bars that use only a part of the circle. Converts a value from 0 to 1 into the fill of the image, and
/// back.
class RadialProgressBar_FillAmountConverter {
public:
    DESCRIBED(RadialProgressBar_FillAmountConverter);
    float Apply(float share) const { return Lerp(_min, _max, Clamp01(share)); }
    float ApplyInverse(float fill) const { return InverseLerp(_min, _max, fill); }

private:
    float _min = 0, _max = 1;
};
