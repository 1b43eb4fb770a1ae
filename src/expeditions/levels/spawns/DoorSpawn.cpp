/*
 * Hides every view before it shows the wanted one, so `None` leaves the opening free, and a type
 * without an entry logs an error with everything hidden.
 */
#include "expeditions/levels/spawns/DoorSpawn.hpp"
#include "engine/platform/Log.hpp"
#include <algorithm>

DESCRIBE(DoorSpawn::DoorData) { FIELDS(DoorType, View); }
DESCRIBE(DoorSpawn) { FIELDS(_doorData); }

void DoorSpawn::SetType(DoorType type) const
{
    for (const DoorData& door : _doorData) door.View->SetActive(false);
    const auto chosen = std::ranges::find(_doorData, type, &DoorData::DoorType);
    if (type == DoorType::None) return;
    if (chosen == _doorData.end()) return Log::Error("It has no door of this type", this);
    chosen->View->SetActive(true);
}
