/*
 * Components that mark scene objects for villagers. VillagePlace also acts: it adds its places
 * when enabled and subtracts the same number when disabled, so switching it repeatedly leaves no
 * remainder in the village's capacity.
 */
#include "villagers/village/VillageMarkers.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/village/VillageManager.hpp"

DESCRIBE(VillageCargo) { FIELDS(_typeVillageCargo); }
DESCRIBE(VillagePlace) { FIELDS(_places); }
DESCRIBE(VillageMovePoint) { FIELDS(_type, _movePoint); }

ResourcesCargo* VillageCargo::Cargo() const { return GetComponent<ResourcesCargo>(); }

void VillagePlace::OnWake() { _village = DiNodeExternal::Get<VillageManager>(); }
void VillagePlace::OnEnabled() { _village->AddAdditionalPlace(_places); }
void VillagePlace::OnDisabled() { _village->AddAdditionalPlace(-_places); }
