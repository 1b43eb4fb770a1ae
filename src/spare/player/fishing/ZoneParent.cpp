/*
 * Two lists carry the state: the angles still free for an arc, and the segments now on the dial.
 * CreatePosiblePositions must run before SpawnZones, which draws a random angle from the first
 * list and adds its copies of the template to the second.
 */
#include "spare/player/fishing/ZoneParent.hpp"
#include "engine/math/Random.hpp"
#include "spare/player/fishing/CatchZone.hpp"

DESCRIBE(ZoneParent)
{
    FIELDS(_zoneTemplate, _rotateStep, _spawnStep);
    OPERATIONS(CreatePosiblePositions, SpawnZones, RemoveAllZones);
}

void ZoneParent::CreatePosiblePositions()
{
    constexpr int places = 10;
    _posiblePosition.clear();
    // With a _spawnStep of 36 these are 36, 72 and so on up to 360.
    for (int place = 1; place <= places; ++place) _posiblePosition.push_back(_spawnStep * float(place));
}

void ZoneParent::SpawnZones(int zoneLenght)
{
    if (_posiblePosition.empty()) return;
    const float start = _posiblePosition[std::size_t(Random::Range(0, int(_posiblePosition.size())))];
    // This takes out the chosen angle and its neighbours in the list: with a step of 36 and a
    // start of 108, the places 72, 108 and 144 go. The small margin absorbs rounding.
    std::erase_if(_posiblePosition, [&](float other) { return std::abs(other - start) <= _spawnStep + 1e-3f; });
    CatchZone* first = nullptr;
    for (int i = 0; i < zoneLenght; ++i) {
        SceneObject& object = _zoneTemplate->Owner().Copy(&Owner());
        object.SetRotation(Quaternion::Euler({0, 0, start + float(i) * _rotateStep}) * object.GetRotation());
        CatchZone* segment = object.GetComponent<CatchZone>();
        if (first)
            first->AddLenght(*segment);
        else
            first = segment;
        _allZones.push_back(segment);
    }
}

bool ZoneParent::CheckArrowInZones(Vector3 arrowRightDirection)
{
    // The search ends at the first hit, so one tap removes one arc at most.
    const auto zones = _allZones; // a hit shortens the list
    return std::ranges::any_of(zones, [&](const auto& zone) { return zone->ArrowCheck(arrowRightDirection); });
}

void ZoneParent::RemoveAllZones()
{
    // The objects go at once, without the bursting animation.
    for (const Ref<CatchZone>& zone : std::exchange(_allZones, {})) zone->Owner().Destroy();
}
