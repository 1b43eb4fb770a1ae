#pragma once
#include <array>
#include <vector>

/// The echo of a small room, as one ear hears it.
class Echo {
public:
    /// The two ears hear it at slightly different moments.
    Echo(float rate, bool isRightEar);
    float Hear(float sample);

private:
    struct Line {
        std::vector<float> samples;
        std::size_t now = 0;
        float damped = 0;
    };
    std::array<Line, 6> _walls; ///< throw the sound back again and again
    std::array<Line, 3> _blurs; ///< blur each echo, so that none is heard by itself
};
