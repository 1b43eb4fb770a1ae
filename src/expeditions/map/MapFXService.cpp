/*
 * Switches on the first effect in the list that bears the given name, remembers that in
 * `HasBeenEnabled`, and plays the same sound whichever effect it was.
 */
#include "expeditions/map/MapFXService.hpp"
#include "engine/platform/Log.hpp"
#include "sounds/UISounds.hpp"

DESCRIBE(MapFXService::MapFXObject) { FIELDS(Name, FxObject, HasBeenEnabled); }
DESCRIBE(MapFXService) { FIELDS(_mapFXObjects); }

void MapFXService::EnableMapFX(const std::string& name)
{
    const auto effect = std::ranges::find(_mapFXObjects, name, &MapFXObject::Name);
    if (effect == _mapFXObjects.end()) return Log::Warning("The map has no effect " + name, this);
    effect->HasBeenEnabled = true;
    effect->FxObject->SetActive(true);
    UISounds::Instance().PlayMapRadioTowerScaning();
}
