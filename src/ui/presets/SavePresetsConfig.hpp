#pragma once
#include "kernel/assets/ResourcesReference.hpp"

class GlobalSaveConfig;

/// The prepared saves that come with the game, sorted by the version of the game that made them.
class SavePresetsConfig final : public Asset {
public:
    DESCRIBED(SavePresetsConfig);

    struct GameSaveData {
        DESCRIBED(GameSaveData);
        std::string Name;
        ResourcesAssetReference AssetReference; ///< refers to a `GlobalSaveConfig`
    };
    struct GameSavesVersions {
        DESCRIBED(GameSavesVersions);
        void AddGameSave(const GlobalSaveConfig& saveConfig);
        void AddGameSaves(const std::vector<const GlobalSaveConfig*>& list);

        std::string Version;
        std::vector<GameSaveData> GameSavesReferences;
    };

    const std::vector<GameSavesVersions>& GameSavesVersion() const { return _gameSavesVersion; }
    /// None when the version is not listed.
    GameSavesVersions* FindVersion(std::string_view version);
    /// Throws when the version is not listed.
    void AddSave(const GlobalSaveConfig& save, const std::string& version);

private:
    std::vector<GameSavesVersions> _gameSavesVersion;
};
