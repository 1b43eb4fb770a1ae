#pragma once
#include "engine/data/Assets.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "support/Game.hpp"
#include "support/Shown.hpp"
#include <gtest/gtest.h>

// What he carries and wears in the real game, and what he reads of it.

inline CharacterInventoryCollection& Bag() { return DiNodeExternal::Get<CharacterInventory>()->Collection(); }
inline CharacterEquipment& Worn() { return *DiNodeExternal::Get<CharacterEquipment>(); }
inline EquipmentItem& Pickaxe() { return Assets::Require<EquipmentItem>("Pickaxe"); }
inline int CountShown(std::string_view text) { return int(std::ranges::count(ShownTexts(), text)); }
