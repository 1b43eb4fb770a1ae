/*
 * Keeps lists of prepared saves, one list for each game version, and adds entries to them. An
 * entry stores a name and a reference to the save's asset, not the save document itself.
 */
#include "ui/presets/SavePresetsConfig.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include <algorithm>

DESCRIBE(SavePresetsConfig::GameSaveData) { FIELDS(Name, AssetReference); }
DESCRIBE(SavePresetsConfig::GameSavesVersions) { FIELDS(Version, GameSavesReferences); }
DESCRIBE(SavePresetsConfig) { FIELDS(_gameSavesVersion); }

void SavePresetsConfig::GameSavesVersions::AddGameSave(const GlobalSaveConfig& saveConfig)
{
    // The name serves twice, as the entry's label and as the reference to the asset. Nothing
    // checks for duplicates: adding a save twice gives two entries.
    GameSavesReferences.push_back({saveConfig.name, ResourcesAssetReference(saveConfig.name)});
}

void SavePresetsConfig::GameSavesVersions::AddGameSaves(const std::vector<const GlobalSaveConfig*>& list)
{
    for (const GlobalSaveConfig* saveConfig : list) AddGameSave(*saveConfig);
}

SavePresetsConfig::GameSavesVersions* SavePresetsConfig::FindVersion(std::string_view version)
{
    const auto found = std::ranges::find(_gameSavesVersion, version, &GameSavesVersions::Version);
    // Points into the vector, so it must not be kept while versions are added or removed.
    return found == _gameSavesVersion.end() ? nullptr : &*found;
}

void SavePresetsConfig::AddSave(const GlobalSaveConfig& save, const std::string& version)
{
    GameSavesVersions* const listed = FindVersion(version);
    if (!listed) throw std::invalid_argument("The save presets have no version " + version);
    listed->AddGameSave(save);
}
