/*
 * Builds the name of a placement from a panel's type, whose key is split into words, put in lower
 * case and joined by underscores.
 */
#include "upgrades/timer/UP_ADTags.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "kernel/utilities/StringUtilities.hpp"

std::string UP_ADTags::GetRewardPlacement(UPEnumType type)
{
    return type == UPEnumType::None ? "" : "ad_rewarded_upgrade_panel_skip_" + GetFormatType(type);
}

std::string UP_ADTags::GetFormatType(UPEnumType type)
{
    return StringUtilities::ToLowerAndUnderscore(StringUtilities::AddSpacesToSentence(TextOfKey(type), false));
}
