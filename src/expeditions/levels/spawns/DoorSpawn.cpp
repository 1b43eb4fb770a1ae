#include "expeditions/levels/spawns/DoorSpawn.hpp"
#include <algorithm>

DESCRIBE(DoorSpawn::DoorData) { FIELDS(DoorType, View); }
DESCRIBE(DoorSpawn) { FIELDS(_doorData); }

void DoorSpawn::SetType(DoorType type) const
{
    for (const DoorData& door : _doorData) door.View->SetActive(false);
    const auto chosen = std::ranges::find(_doorData, type, &DoorData::DoorType);
    if (type != DoorType::None && chosen != _doorData.end()) chosen->View->SetActive(true);
}
