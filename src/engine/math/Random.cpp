#include "engine/math/Random.hpp"
#include "engine/Engine.hpp"

// The standard distributions give other numbers on other systems, so these are made by hand.

std::uint32_t Random::Next() { return std::uint32_t(Engine::Get().Shared<Random>()._generator()); }
void Random::Seed(std::uint32_t seed) { Engine::Get().Shared<Random>()._generator.seed(seed); }

float Random::Range(float low, float high) { return low + (high - low) * (float(Next() >> 8) / float((1 << 24) - 1)); }

int Random::Range(int low, int high)
{
    if (high <= low) return low;
    const std::uint64_t count = std::int64_t(high) - low;
    return int(low + std::int64_t(count * Next() >> 32));
}

Vector2 Random::InsideCircle()
{
    for (;;)
        if (const Vector2 point{Range(-1.0f, 1.0f), Range(-1.0f, 1.0f)}; point.SquaredLength() <= 1) return point;
}
