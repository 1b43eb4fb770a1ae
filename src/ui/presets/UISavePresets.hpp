#pragma once
#include "kernel/assets/ResourcesReference.hpp"
#include "ui/UIElement.hpp"

class DropDown;
class GlobalSave;
class GlobalSaveConfig;
class SavePresetsConfig;
class TextField;
class UISavePresetSlot;

/// The testers' list of prepared saves: those of the chosen version of the game, then their own. Their own are kept
/// among the preferences, so they outlast the save.
class UISavePresets final : public UIElement {
public:
    DESCRIBED(UISavePresets);

    struct SaveData {
        DESCRIBED(SaveData);
        std::vector<std::string> ConfigsNames, GlobalConfigsDataJson; ///< side by side
    };

    // A new preset with the name that is written in the field. Nothing happens when that is taken.
    void SaveCurrent();
    void SaveCurrentFromCopyBuffer();

protected:
    void OnWake() override;

private:
    void UpdateSlots();
    void RemoveSlots(); ///< those of the chosen version
    UISavePresetSlot& CreateSlotFromResources(const std::string& name, const ResourcesAssetReference& assetReference);
    void CreateSlot(const GlobalSaveConfig& saveConfig, bool runtime);
    UISavePresetSlot& AddSlot();

    bool IsNameTaken() const;
    void Keep(GlobalSave document);
    void Save() const;
    void Load();

    std::string _savePath;
    ResourcesAssetReference _savePresetsConfigReference;
    Ref<UISavePresetSlot> _slotTemplate; ///< its first button loads it
    Ref<SceneObject> _presetsPanel, _saveFilePanel;
    Ref<TextField> _saveFileName;
    Ref<DropDown> _presetsVersions;

    Ref<SavePresetsConfig> _slotsConfig;
    std::vector<Ref<UISavePresetSlot>> _slots;
};
