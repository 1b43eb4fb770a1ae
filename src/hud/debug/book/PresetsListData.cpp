/*
 * Moves offers between the debug page, a list of named presets and the clipboard. Saving and
 * copying both take the page's offer through `GetPresetString`, so a stored preset and a copied
 * one have the same form. Loading parses that text and fills the page again.
 */
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "engine/platform/Clipboard.hpp"
#include "hud/debug/book/ServerOfferPresetsConfig.hpp"
#include "hud/debug/book/ServerOffersDebugPage.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include <algorithm>

/// Keeps what stands on the `ServerOffersDebugPage` under a name, and brings it back.
class PresetsListData final : public Component {
public:
    DESCRIBED(PresetsListData);

    /// The first option empties the page.
    void LoadPreset(int index)
    {
        if (index == 0) return _page->FillView({});
        // The lookup goes by caption and not by index, because the options are sorted and the
        // presets are not. A caption that matches no preset leaves the page as it is.
        const auto* const preset = _presetsConfig->GetPreset(_dropdown->GetCaption());
        if (!preset) return;
        _page->FillView(OfferData::FromJson(Json::Parse(preset->Data)));
        _presetNameField->SetText(preset->Name);
    }

    void SavePreset()
    {
        const std::string name = _presetNameField->GetText();
        // False also comes back when an existing preset was replaced. Its data are stored by then,
        // and the list of names has not changed, so the dropdown needs no refilling.
        if (!_presetsConfig->AddPreset(name, GetPresetString())) return;
        _presetNameField->SetText("");
        FillDropdown();
        const std::vector<std::string>& options = _dropdown->GetOptions();
        _dropdown->ShowValue(int(std::ranges::find(options, name) - options.begin()));
    }

    void CopyToClipboard() { Clipboard::SetText(GetPresetString()); }

protected:
    void OnWake() override { FillDropdown(); }

private:
    void FillDropdown()
    {
        std::vector<std::string> options = {"Choose Preset"};
        for (const auto& preset : _presetsConfig->Presets()) options.push_back(preset.Name);
        // The sort skips the first option, since `LoadPreset` takes index 0 as the wish to empty
        // the page.
        std::sort(options.begin() + 1, options.end());
        options.emplace_back();
        _dropdown->SetOptions(std::move(options));
    }

    std::string GetPresetString() const { return InCamelCase(_page->GenerateOfferData().ToJson()).WriteIndented(); }

    /// "ID" becomes "id", and "ProductID" "productID". The names of items, two levels down, stay.
    static Json InCamelCase(const Json& record, int levels = 2)
    {
        // Names of the offer are changed at level 2 and those of objects directly in it at level
        // 1. Deeper values, and arrays, come back as they are.
        if (levels == 0 || !record.Is(Json::Kind::Object)) return record;
        Json renamed = Json::Object();
        for (const auto& [name, value] : record.Members()) {
            // Counts the leading characters that are not lowercase letters, so "IDName" would
            // become "idname".
            const std::size_t capitals = std::ranges::find_if(name, ::islower) - name.begin();
            renamed.Set(StringUtilities::ToLower(name.substr(0, capitals)) + name.substr(capitals),
                        InCamelCase(value, levels - 1));
        }
        return renamed;
    }

    Ref<ServerOfferPresetsConfig> _presetsConfig;
    Ref<ServerOffersDebugPage> _page;
    Ref<DropDown> _dropdown;
    Ref<TextField> _presetNameField;
};

DESCRIBE(PresetsListData)
{
    FIELDS(_presetsConfig, _page, _dropdown, _presetNameField);
    OPERATIONS(LoadPreset, SavePreset, CopyToClipboard);
}
