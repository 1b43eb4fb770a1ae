#pragma once
#include "save/storage/SaveMethod.hpp"

/// Keeps the save document among the device's preferences.
class PreferencesSave final : public SaveMethod {
public:
    DESCRIBED(PreferencesSave);

    void ResetSceneSaves(GlobalSave& document, std::string_view sceneKey) override;
    void ForceSave(GlobalSave& document, std::string_view sceneKey) override;
    /// Deletes all preferences, not only the save.
    void ClearAllSaves() override;

protected:
    std::optional<GlobalSave> Read() override;
    void Write(const GlobalSave& document) override;
};
