/*
 * Both names stem from the enumerator's own text, so renaming a value also changes its save key.
 */
#include "crafting/shared/CraftStationEnumType.hpp"
#include "config/tables/CellText.hpp"
#include "kernel/utilities/StringUtilities.hpp"

std::string GetName(CraftStationEnumType type) { return CellText::Write(type); }

std::string GetLowerName(CraftStationEnumType type) { return StringUtilities::ToLowerAndUnderscore(GetName(type)); }
