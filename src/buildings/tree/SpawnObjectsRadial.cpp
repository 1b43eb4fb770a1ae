/*
 * Scatters copies of random templates at random angles and moves `_lastRadius` outwards a little
 * with each copy, so that the next call goes on where this one ended.
 */
#include "buildings/tree/SpawnObjectsRadial.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Tween.hpp"
#include "upgrades/LevelReplay.hpp"
#include <cmath>
#include <numbers>

DESCRIBE(SpawnObjectsRadial) { FIELDS(_density, _delay, _objects, _lastRadius); }

void SpawnObjectsRadial::Spawn(float addRadius)
{
    constexpr float growTime = 0.25f;
    if (_objects.empty()) return;
    // With density 4, `_lastRadius` 1 and `addRadius` 2 there are 12 plants, and the radius grows
    // by 1/6 for each, up to 3.
    const int count = int(std::nearbyint(float(_density) * (_lastRadius + addRadius)));
    for (int i = 0; i < count; ++i) {
        SceneObject& plant = _objects[Random::Range(0, int(_objects.size()) - 1)]->Copy(&Owner());
        const float angle = Random::Range(0.0f, 2 * std::numbers::pi_v<float>);
        plant.SetLocalPosition(Vector3{std::cos(angle), 0, std::sin(angle)} * _lastRadius);
        if (!LevelReplay::IsUnderWay()) Tween::Scale(plant, 1, growTime).From(0).Ease(OutBack).Delay(_delay * float(i));
        _lastRadius += addRadius / float(count);
    }
}
