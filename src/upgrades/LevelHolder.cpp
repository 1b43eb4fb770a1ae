#include "upgrades/LevelHolder.hpp"
#include "engine/data/Record.hpp"
#include "save/SaveDamage.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(LevelHolder::SaveStruct) { FIELDS(level); }
DESCRIBE(LevelHolder) { FIELDS(_upgradePanel, _recipe); }

std::string LevelHolder::Save() { return _isLoaded ? WriteRecord(SaveStruct{_upgradePanel->CurrentLevel()}) : ""; }

int LevelHolder::LoadLevel()
{
    _isLoaded = true;
    SaveStruct saved;
    SaveableExtension::LoadData(*this, saved);
    const int last = int(_recipe->Slots().size());
    if (saved.level > last) SaveDamage::Report(SaveableExtension::GetKey(*this, ""));
    return std::min(std::max(saved.level, _leastLevel), last);
}

void LevelHolder::RunRecipeActions() const
{
    if (!LevelReplay::IsUnderWay()) _recipe->OnRecipeActions(Owner(), _upgradePanel->CurrentLevel() - 1);
}
