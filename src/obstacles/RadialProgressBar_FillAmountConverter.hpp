#pragma once
#include "engine/math/Interpolation.hpp"
#include "engine/object/Describe.hpp"

/// Maps a share from 0 to 1 onto the arc of a round image that a bar uses, and back.
class RadialProgressBar_FillAmountConverter {
public:
    DESCRIBED(RadialProgressBar_FillAmountConverter);
    float Apply(float share) const { return Lerp(_min, _max, Clamp01(share)); }
    float ApplyInverse(float fill) const { return InverseLerp(_min, _max, fill); }

private:
    float _min = 0, _max = 1;
};
