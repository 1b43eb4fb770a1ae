/*
 * Turns a strength into a list of fading peaks, then gives the offset for any share of the
 * duration by running half a sine wave over each peak.
 */
#include "engine/time/Swings.hpp"
#include "engine/math/Random.hpp"

Swings Swings::Punch(Vector3 strength, int count, float elasticity)
{
    count = std::max(count, 1);
    Swings swings;
    for (int i = 0; i < count; ++i)
        swings._tops.push_back(strength * (i % 2 == 0 ? 1 : -elasticity) * (1 - float(i) / float(count)));
    return swings;
}

Swings Swings::Shake(Vector3 strength, int count)
{
    Swings swings = Punch(strength, count, 1);
    const auto chance = [] { return Random::Range(-1.0f, 1.0f); };
    for (Vector3& top : swings._tops) top = {top.x * chance(), top.y * chance(), top.z * chance()};
    return swings;
}

Vector3 Swings::At(float share) const
{
    if (share <= 0 || share >= 1) return {};
    // With 4 tops, a share of 0.375 gives place 1.5: halfway through the second swing, where the
    // sine is 1 and the offset equals the top.
    const float place = share * float(_tops.size()), swing = std::floor(place);
    return _tops[std::size_t(swing)] * std::sin((place - swing) * std::numbers::pi_v<float>);
}
