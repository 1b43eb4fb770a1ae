/*
 * Keeps the highest level and the latest title for kinds of panel, and carries them between scenes
 * in a preferences record. `OnEnabled` merges the record into the list, then subscribes `Save` to
 * the saving of the user data. Panels report through `SetData`, which also saves at once after a
 * load. Neither a report nor the record can lower a level or add a kind that the list lacks.
 */
#include "upgrades/UpgradePanelInfos.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <algorithm>

DESCRIBE(UpgradePanelInfos::UpgradePanelInstanceData) { FIELDS(type, sprite, label, level); }
DESCRIBE(UpgradePanelInfos::SaveData) { FIELDS(data); }
DESCRIBE(UpgradePanelInfos) { FIELDS(_excludeTypes, _data); }

void UpgradePanelInfos::OnValidation() const
{
    for (const EnumName& kind : NamesOf(UPEnumType())) {
        const auto type = UPEnumType(kind.value);
        const bool isKnown = type == UPEnumType::None || std::ranges::count(_excludeTypes, type) > 0 ||
                             std::ranges::count(_data, type, &UpgradePanelInstanceData::type) > 0;
        if (!isKnown)
            Log::Error("Не найдена информация для сохранения данных о UpgradePanel между сцен: " + TextOfKey(type),
                       this);
    }
}

void UpgradePanelInfos::OnEnabled()
{
    Load();
    _saving = User::GetData().onDataSaved.Add(this, &UpgradePanelInfos::Save);
}

void UpgradePanelInfos::OnDisabled() { User::GetData().onDataSaved.Remove(_saving); }

void UpgradePanelInfos::SetData(const UpgradePanel& upgradePanel)
{
    const auto record = std::ranges::find(_data, upgradePanel.UPType(), &UpgradePanelInstanceData::type);
    if (record == _data.end())
        return Log::Warning("Не найдена информации о панели " + TextOfKey(upgradePanel.UPType()), this);

    // A panel at level 2 with a `LevelInfoAdd` of 1 reports 3. If the entry already holds 4, it
    // stays at 4, but the title of level 3 still replaces the old one.
    const int level = upgradePanel.CurrentLevel() + upgradePanel.LevelInfoAdd();
    record->level = std::max(record->level, level);
    if (std::string label = upgradePanel.GetLabelName(level); !label.empty()) record->label = std::move(label);
    // Before the load, a save would overwrite the stored levels with a list that has not taken
    // them in yet.
    if (_isLoaded) Save();
    onSetData();
}

UpgradePanelInfos::UpgradePanelInstanceData UpgradePanelInfos::GetData(UPEnumType type) const
{
    const auto record = std::ranges::find(_data, type, &UpgradePanelInstanceData::type);
    if (record != _data.end()) return *record;
    Log::Warning("Не найдена информация о панели: " + TextOfKey(type), this);
    return {};
}

// ---- The record

void UpgradePanelInfos::Save() { SaveServicePrefs::SetString(SaveKey, WriteRecord(SaveData{_data})); }

void UpgradePanelInfos::Load()
{
    // Set even when no record is found, so that reports in a new game are saved too.
    _isLoaded = true;
    SaveData saved;
    if (!SaveService::GetExternalSaveData(SaveKey, saved) || saved.data.empty()) return;
    for (const UpgradePanelInstanceData& stored : saved.data) {
        const auto record = std::ranges::find(_data, stored.type, &UpgradePanelInstanceData::type);
        if (record == _data.end()) continue;
        // Merges instead of replacing, as a panel may have reported before the load: a stored 3
        // leaves a known 5 as it is.
        record->level = std::max(record->level, stored.level);
        if (!stored.label.empty()) record->label = stored.label;
    }
    onLoad();
}
