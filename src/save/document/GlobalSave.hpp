#pragma once
#include "engine/data/Dictionary.hpp"
#include <optional>

/// One part of the save document.
struct SceneSave {
    std::optional<std::string> saveVersion; ///< of the game that saved it last
    /// Most entries are records. One without a text had a writer with nothing to say.
    Dictionary<std::optional<std::string>> saveDatas;
};

/// Everything that the game remembers: entries for each scene, and those that all scenes share. What their texts mean
/// is known only to those who write them. A plain value: a worker thread may hold its own copy.
class GlobalSave {
public:
    const Dictionary<SceneSave>& ScenesSaves() const { return _scenesSaves; }
    const SceneSave& ExternalSaves() const { return _externalSaves; }
    SceneSave& ExternalSaves() { return _externalSaves; }
    bool IsEmpty() const { return _scenesSaves.Members().empty() && _externalSaves.saveDatas.Members().empty(); }

    /// Replaces the part that was there.
    void SaveScene(SceneSave save, std::string_view key) { _scenesSaves[key] = std::move(save); }
    SceneSave* GetSceneSave(std::string_view saveKey) { return _scenesSaves.Find(saveKey); } ///< or none

    // As the save file holds it: indented JSON, in which entries are texts even if they are JSON themselves.
    std::string Write() const;
    static GlobalSave Read(std::string_view text); ///< throws JsonError

private:
    Dictionary<SceneSave> _scenesSaves;
    SceneSave _externalSaves;
};
