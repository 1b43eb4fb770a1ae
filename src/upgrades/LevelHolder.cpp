/*
 * Loads, replays and saves the level of one panel. Taking the saved level clamps it and lets
 * `Save` write from then on. The replay raises the levels one by one under a `LevelReplay`, which
 * keeps `RunRecipeActions` from running the recipe's actions again.
 */
#include "upgrades/LevelHolder.hpp"
#include "engine/data/Record.hpp"
#include "engine/object/Guard.hpp"
#include "save/SaveDamage.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(LevelHolder::SaveStruct) { FIELDS(level); }
DESCRIBE(LevelHolder) { FIELDS(_upgradePanel, _recipe); }

std::string LevelHolder::Save() { return _isLoaded ? WriteRecord(SaveStruct{_upgradePanel->LevelToSave()}) : ""; }

int LevelHolder::TakeSavedLevel(int saved)
{
    _isLoaded = true;
    const int last = _recipe ? int(_recipe->Slots().size()) : 0;
    if (saved > last) SaveDamage::Report(SaveableExtension::GetKey(*this, ""));
    // With 5 slots, a saved 7 gives 5. A saved 1 with a least level of 3 gives 3. Without a recipe
    // the result is 0.
    return std::min(std::max(saved, _leastLevel), last);
}

void LevelHolder::Replay(int level, const std::function<void()>& raise)
{
    if (level < 1) return;
    const LevelReplay replay;
    for (int i = 0; i < level; ++i) Guard(*this, raise); // whatever fails to show, the level stays his
    _upgradePanel->Restore(level);
}

void LevelHolder::RunRecipeActions() const
{
    if (!LevelReplay::IsUnderWay()) _recipe->OnRecipeActions(Owner(), _upgradePanel->CurrentLevel() - 1);
}
