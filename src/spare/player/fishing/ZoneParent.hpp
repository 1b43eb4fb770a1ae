#pragma once
#include "engine/object/Component.hpp"

class CatchZone;

/// Places the arcs on the dial of the fishing game, with gaps between them.
class ZoneParent final : public Component {
public:
    DESCRIBED(ZoneParent);
    void CreatePosiblePositions();
    /// Adds an arc of `zoneLenght` segments, if there is room for it.
    void SpawnZones(int zoneLenght);
    /// Whether the arrow hits an arc. If so, removes that arc.
    bool CheckArrowInZones(Vector3 arrowRightDirection);
    /// Takes the zone off the list, but does not destroy it.
    void RemoveZone(const CatchZone& zone) { std::erase(_allZones, &zone); }
    void RemoveAllZones();

private:
    Ref<CatchZone> _zoneTemplate;
    float _rotateStep = 0; ///< degrees from segment to segment
    float _spawnStep = 0;  ///< degrees between the places where an arc may start

    std::vector<Ref<CatchZone>> _allZones;
    std::vector<float> _posiblePosition; ///< angles at which another arc may start, in degrees
};
