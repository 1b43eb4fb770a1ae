/*
 * Tests whether one kind of upgrade place has reached a level, from the scene's panels if there
 * are some and from `UpgradePanelInfos` otherwise. `OnInit` collects the panels once, and
 * `ChoosePanel` picks the most advanced of them. The level, name, icon and link all start from
 * that choice, so they describe the same panel.
 */
#include "upgrades/conditions/CheckUpgradePanelLevel.hpp"
#include "config/tables/CellText.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Assets.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/UpgradePanelFinder.hpp"
#include "upgrades/UpgradePanelInfos.hpp"
#include "upgrades/conditions/UPSMHLinkSearch.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "world/World.hpp"

DESCRIBE(CheckUpgradePanelLevel) { FIELDS(_type, _lvl); }

bool CheckUpgradePanelLevel::IsErrorValidation() const
{
    return ReportIf(_type == UPEnumType::None, "Ошибка валидации CheckUpgradePanelLevel: panel type = none");
}

void CheckUpgradePanelLevel::OnInit()
{
    _upgradePanelInfos = DiNodeExternal::TryGet<UpgradePanelInfos>();
    // Without a world the panel search is skipped. The infos are fetched before this, so they can
    // still answer.
    if (!World::GetActualWorld()) return Log::Error("World не найден!");
    _panels = UpgradePanelFinder::GetPanels(_type);
    ChoosePanel();
}

void CheckUpgradePanelLevel::ChoosePanel()
{
    // Pairs compare the level first and the offset only on a tie. A panel at level 0 with offset 3
    // thus ranks below one at level 1 with offset 0, though its sum is higher. Among equals the
    // earlier panel stays.
    const auto rank = [](const UpgradePanel& panel) { return std::pair(panel.CurrentLevel(), panel.LevelInfoAdd()); };
    _upgradePanel = nullptr;
    for (const Ref<UpgradePanel>& panel : _panels)
        if (panel && (!_upgradePanel || rank(*panel) > rank(*_upgradePanel))) _upgradePanel = panel;
}

Ref<Object> CheckUpgradePanelLevel::linkObject() const
{
    if (_upgradePanel) return _upgradePanel;
    const Ref links = RootDatabase::Get<UPSMHLinkSearch>();
    return links ? links->GetUPLink(_type) : nullptr;
}

bool CheckUpgradePanelLevel::IsMet()
{
    // Chosen anew for each test, because another panel may have overtaken the last choice.
    ChoosePanel();
    // The offset stands for levels that the place has once it is built, which the panel alone does not prove.
    const int level = _upgradePanel && _upgradePanel->CurrentLevel() < 1 ? 0 : GetLevel();
    // With an offset of 2, a panel at level 0 counts as 0 and one at level 1 as 3. With neither a
    // panel nor infos the result is false, whatever `_lvl` is.
    return (_upgradePanel || _upgradePanelInfos) && level >= _lvl;
}

int CheckUpgradePanelLevel::GetLevel() const
{
    if (_upgradePanel) return _upgradePanel->CurrentLevel() + _upgradePanel->LevelInfoAdd();
    return _upgradePanelInfos ? _upgradePanelInfos->GetData(_type).level : -1;
}

std::string CheckUpgradePanelLevel::nameCondition() const
{
    // Labels are indexed from 0, so a condition for level 3 asks for label 2.
    if (_upgradePanel)
        return Localized(_upgradePanel->Settings().labelLocalizationKey, _upgradePanel->GetLabelName(_lvl - 1));
    return _upgradePanelInfos ? _upgradePanelInfos->GetData(_type).label : "???";
}

Ref<Sprite> CheckUpgradePanelLevel::icon() const
{
    // A place that is not there yet knows no levels.
    if (const Ref ofLevel = _upgradePanel ? _upgradePanel->GetLevelIcon(_lvl - 1) : nullptr) return ofLevel;
    return _upgradePanelInfos ? _upgradePanelInfos->GetData(_type).sprite : Assets::Find<Sprite>("Blank");
}

IUP_Condition::ConditionJson CheckUpgradePanelLevel::ToCell() const
{
    // The first text must be a kind that `IUP_Condition::FromCell` knows, or the cell could not be
    // read back.
    return {"CheckUpgradePanelLevel", TextOfKey(_type), _lvl};
}

void CheckUpgradePanelLevel::ReadCell(const std::string& type, const std::string& value)
{
    CellText::Read(type, _type);
    CellText::Read(value, _lvl);
}
