#pragma once
#include "kernel/assets/ResourcesReference.hpp"
#include "ui/UIElement.hpp"

class DropDown;
class GlobalSave;
class GlobalSaveConfig;
class SavePresetsConfig;
class TextField;
class UISavePresetSlot;

/// The testers' list of prepared saves: first the game's own saves for the chosen version, then those that testers have
/// added. The testers' saves stay when the player's save is deleted.
class UISavePresets final : public UIElement {
public:
    DESCRIBED(UISavePresets);

    struct SaveData {
        DESCRIBED(SaveData);
        /// The name and the save document of a preset stand at the same index.
        std::vector<std::string> ConfigsNames, GlobalConfigsDataJson;
    };

    // These add a preset under the name in the text field. They do nothing when the name is taken.
    void SaveCurrent();
    void SaveCurrentFromCopyBuffer();

protected:
    void OnWake() override;

private:
    void UpdateSlots();
    void RemoveSlots(); ///< removes only the slots of the game's own saves; those of testers stay
    UISavePresetSlot& CreateSlotFromResources(const std::string& name, const ResourcesAssetReference& assetReference);
    void CreateSlot(const GlobalSaveConfig& saveConfig, bool runtime);
    UISavePresetSlot& AddSlot();

    bool IsNameTaken() const;
    void Keep(GlobalSave document);
    void Save() const;
    void Load();

    std::string _savePath;
    ResourcesAssetReference _savePresetsConfigReference;
    Ref<UISavePresetSlot> _slotTemplate; ///< the first button in a slot loads the preset
    Ref<SceneObject> _presetsPanel, _saveFilePanel;
    Ref<TextField> _saveFileName;
    Ref<DropDown> _presetsVersions;

    Ref<SavePresetsConfig> _slotsConfig;
    std::vector<Ref<UISavePresetSlot>> _slots;
};
