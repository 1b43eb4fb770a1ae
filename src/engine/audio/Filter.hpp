#pragma once
#include <algorithm>
#include <cmath>
#include <numbers>

/// Added to the samples in feedback loops. Without it they would fade into denormal numbers, with which processors are
/// slow.
inline constexpr float inaudible = 1e-18f;

/// Splits a sound at one frequency into a low and a high part, with slopes of 12 dB an octave.
class Filter {
public:
    /// May be called while the filter runs.
    void Set(float hertz, float rate)
    {
        const float g = std::tan(std::numbers::pi_v<float> * std::min(hertz / rate, 0.45f));
        _a = 1 / (1 + g * (g + damping));
        _b = g * _a;
        _c = g * _b;
    }
    float Below(float sample)
    {
        Step(sample);
        return _low;
    }
    float Above(float sample)
    {
        Step(sample);
        return sample - damping * _band - _low;
    }

private:
    static constexpr float damping = std::numbers::sqrt2_v<float>;
    void Step(float sample)
    {
        const float rest = sample + inaudible - _second;
        _band = _a * _first + _b * rest;
        _low = _second + _b * _first + _c * rest;
        _first = 2 * _band - _first;
        _second = 2 * _low - _second;
    }
    float _a = 0, _b = 0, _c = 0;
    float _first = 0, _second = 0, _band = 0, _low = 0;
};
