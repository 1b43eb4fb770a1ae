/*
 * Shows the presets as rows: those of the game come from the config asset and change with the
 * version in the drop-down, those of testers come from the preferences. Both kinds share `_slots`,
 * and the `Runtime` flag tells them apart when rows are removed or stored. A new tester preset
 * goes through `Keep`, which makes the row first and then stores all tester rows, because `Save`
 * collects its data from the rows.
 */
#include "ui/presets/UISavePresets.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/platform/Clipboard.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "save/SaveService.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "ui/presets/SavePresetsConfig.hpp"
#include "ui/presets/UISavePresetSlot.hpp"
#include <algorithm>

DESCRIBE(UISavePresets::SaveData) { FIELDS(ConfigsNames, GlobalConfigsDataJson); }
DESCRIBE(UISavePresets)
{
    FIELDS(_savePath, _savePresetsConfigReference, _slotTemplate, _presetsPanel, _saveFilePanel, _saveFileName,
           _presetsVersions);
    OPERATIONS(SaveCurrent, SaveCurrentFromCopyBuffer);
}

static constexpr std::string_view runtimePresetsKey = "save_presets_runtime";

void UISavePresets::OnWake()
{
    Log::Info("Load save presets");
    _slotsConfig = _savePresetsConfigReference.LoadAsset<SavePresetsConfig>();
    std::vector<std::string> versions;
    if (_slotsConfig)
        for (const auto& listed : _slotsConfig->GameSavesVersion()) versions.push_back(listed.Version);
    // Without the config asset the drop-down gets no options, and only the testers' presets are
    // listed.
    _presetsVersions->SetOptions(std::move(versions));
    _presetsVersions->onValueChanged.Add(this, &UISavePresets::UpdateSlots);
    UpdateSlots();
    // The testers' presets are stored again whenever the player's data is saved.
    User::GetData().onDataSaved.Add(this, [this] { Save(); });
    Load();
}

// ---- The list

void UISavePresets::UpdateSlots()
{
    RemoveSlots();
    const auto* const chosen = _slotsConfig ? _slotsConfig->FindVersion(_presetsVersions->GetCaption()) : nullptr;
    if (!chosen) return;
    int place = 0;
    // Places the new rows above those of testers. With two game saves and one tester row, the game
    // saves take places 0 and 1, and the tester row moves to 2.
    for (const auto& preset : chosen->GameSavesReferences)
        CreateSlotFromResources(preset.Name, preset.AssetReference).Owner().SetSiblingIndex(place++);
}

void UISavePresets::RemoveSlots()
{
    // Must destroy at once: the next step finds the removed rows by their references having become
    // empty.
    for (const auto& slot : _slots)
        if (!slot->Runtime) slot->Owner().DestroyNow();
    // Other methods use the entries without a null check, so no empty reference may stay in the
    // list.
    std::erase_if(_slots, [](const auto& slot) { return !slot; });
}

UISavePresetSlot& UISavePresets::CreateSlotFromResources(const std::string& name,
                                                         const ResourcesAssetReference& assetReference)
{
    UISavePresetSlot& slot = AddSlot();
    slot.Init(false, name, nullptr, assetReference);
    return slot;
}

void UISavePresets::CreateSlot(const GlobalSaveConfig& saveConfig, bool runtime)
{
    // The slot gets its own document, independent of the one passed in.
    const auto copy = saveConfig.Copy();
    // A copied asset carries the ending in its name: "Base(Clone)" is listed as "Base".
    copy->name = StringUtilities::Replace(saveConfig.name, "(Clone)", "");
    AddSlot().Init(runtime, copy->name, copy, {});
}

UISavePresetSlot& UISavePresets::AddSlot()
{
    SceneObject& row = _slotTemplate->Owner().Copy(_presetsPanel.Get());
    UISavePresetSlot* const slot = row.GetComponent<UISavePresetSlot>();
    row.RequireInChildren<Button>(SceneObject::Search::All).onClick.Add(slot, &UISavePresetSlot::LoadSave);
    _slots.emplace_back(slot);
    return *slot;
}

// ---- A tester's own

void UISavePresets::SaveCurrent()
{
    // Checked before `SaveData`, so a taken name leaves the player's save untouched too.
    if (IsNameTaken()) return;
    // Brings the global save up to date, so that the preset holds the game as it is now.
    User::GetData().SaveData();
    Keep(SaveService::GlobalSave()->Save);
}

void UISavePresets::SaveCurrentFromCopyBuffer()
{
    const std::string text = Clipboard::GetText();
    if (text.empty() || IsNameTaken()) return;
    try {
        // The text is read before `Keep` starts, so a wrong format adds no row and stores nothing.
        Keep(GlobalSave::Read(text));
    } catch (const JsonError&) {
        Log::Error("Wrong format from copy buffer", this);
    }
}

bool UISavePresets::IsNameTaken() const
{
    // Compares with testers' presets and with the game's saves for the chosen version. Names in
    // other versions do not count, as they have no rows.
    return std::ranges::any_of(_slots, [this](const auto& slot) { return slot->Name == _saveFileName->GetText(); });
}

/// Stores it at once: another preset may be loaded before the game saves again.
void UISavePresets::Keep(GlobalSave document)
{
    const auto preset = MakeOwned<GlobalSaveConfig>();
    preset->name = _saveFileName->GetText();
    preset->Save = std::move(document);
    CreateSlot(*preset, true);
    Save();
    Preferences::Flush();
}

// Writes the whole list anew each time. With the rows A (game), B and C (testers), it stores the
// names B and C and their two documents in the same order. Without tester rows it stores empty
// lists.
void UISavePresets::Save() const
{
    SaveData data;
    for (const auto& slot : _slots) {
        if (!slot->Runtime) continue;
        data.ConfigsNames.push_back(slot->Name);
        data.GlobalConfigsDataJson.push_back(slot->ConfigJsonRuntime());
    }
    Preferences::SetText(runtimePresetsKey, WriteRecord(data));
}

void UISavePresets::Load()
{
    const std::string text = Preferences::GetText(runtimePresetsKey);
    // Nothing has been stored yet, which is no error.
    if (text.empty()) return;
    SaveData data;
    const RecordFit fit = FitRecord(TypeInfo::Of(typeid(SaveData)), &data, text);
    if (fit != RecordFit::Whole) Log::Error("The stored save presets cannot be read", this);
    // A partly readable text is reported but still used; only one that gives nothing ends here.
    if (fit == RecordFit::None) return;
    for (std::size_t i = 0; i < data.GlobalConfigsDataJson.size(); ++i) {
        const auto preset = MakeOwned<GlobalSaveConfig>();
        // The index is checked first, as the two lists may differ in length. With three documents
        // and two names, the third is reported as preset 3 and skipped, while the others are still
        // loaded.
        if (i >= data.ConfigsNames.size() ||
            FitRecord(preset->GetType(), preset.get(), data.GlobalConfigsDataJson[i]) != RecordFit::Whole) {
            Log::Error("The stored save preset " + std::to_string(i + 1) + " cannot be read", this);
            continue;
        }
        preset->name = data.ConfigsNames[i];
        CreateSlot(*preset, true);
    }
}
