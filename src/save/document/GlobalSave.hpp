#pragma once
#include "engine/data/Dictionary.hpp"
#include <optional>

/// One part of the save document.
struct SceneSave {
    std::optional<std::string> saveVersion; ///< version of the game that saved this part last
    /// Most entries are records. An entry has no text when there was nothing to store.
    Dictionary<std::optional<std::string>> saveDatas;
};

/// Everything that the game remembers: entries of each scene, and entries that all scenes share. Other threads may work
/// on copies of it.
class GlobalSave {
public:
    const Dictionary<SceneSave>& ScenesSaves() const { return _scenesSaves; }
    const SceneSave& ExternalSaves() const { return _externalSaves; }
    SceneSave& ExternalSaves() { return _externalSaves; }
    bool IsEmpty() const { return _scenesSaves.Members().empty() && _externalSaves.saveDatas.Members().empty(); }

    /// Adds the part, or replaces the old one.
    void SaveScene(SceneSave save, std::string_view key) { _scenesSaves[key] = std::move(save); }
    /// None when nothing was saved under this key.
    SceneSave* GetSceneSave(std::string_view saveKey) { return _scenesSaves.Find(saveKey); }

    // The text of the save file: indented JSON. Each entry is a JSON string, even if its text is JSON itself.
    std::string Write() const;
    static GlobalSave Read(std::string_view text); ///< throws JsonError

private:
    Dictionary<SceneSave> _scenesSaves;
    SceneSave _externalSaves;
};
