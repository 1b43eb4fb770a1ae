/*
 * Switches `_content` by the sequence's `Enable` and, unless `_checkOnlyEnable` is set, by the
 * popup service's switch, both read only when `UpdateEnable` runs.
 */
#include "shop/packs/craft/UpdateStateCraftPack.hpp"
#include "shop/packs/craft/CraftPackConfig.hpp"
#include "shop/window/IAPPopupsShowService.hpp"

DESCRIBE(UpdateStateCraftPack) { FIELDS(_checkOnlyEnable, _config, _content); }

void UpdateStateCraftPack::UpdateEnable()
{
    _content->SetActive(_config->Enable && (_checkOnlyEnable || IAPPopupsShowService::CraftPackEnable()));
}
