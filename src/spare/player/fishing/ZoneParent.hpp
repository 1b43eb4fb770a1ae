#pragma once
#include "engine/object/Component.hpp"

class CatchZone;

/// Lays the arcs onto the dial of the fishing game, well apart.
class ZoneParent final : public Component {
public:
    DESCRIBED(ZoneParent);
    void CreatePosiblePositions();
    /// Adds an arc of so many segments, if there is room for it.
    void SpawnZones(int zoneLenght);
    /// A hit removes the arc.
    bool CheckArrowInZones(Vector3 arrowRightDirection);
    /// The zone counts no longer.
    void RemoveZone(const CatchZone& zone) { std::erase(_allZones, &zone); }
    void RemoveAllZones();

private:
    Ref<CatchZone> _zoneTemplate;
    float _rotateStep = 0; ///< degrees from segment to segment
    float _spawnStep = 0;  ///< degrees between the places where an arc may start

    std::vector<Ref<CatchZone>> _allZones;
    std::vector<float> _posiblePosition; ///< degrees
};
