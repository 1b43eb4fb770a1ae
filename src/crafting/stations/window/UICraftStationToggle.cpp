/*
 * Draws one tab from the preset of its type and reports clicks. The tab does not choose itself:
 * onClick goes to the listener, which has to call SetEnable on each tab. SetType leaves the tab
 * with its unselected background.
 */
#include "crafting/stations/window/UICraftStationToggle.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/platform/Log.hpp"
#include <algorithm>

DESCRIBE(UICraftStationToggle::TogglePreset) { FIELDS(type, icon, enableBackground, disableBackground); }
DESCRIBE(UICraftStationToggle)
{
    FIELDS(_typeToggle, _content, _icon, _back, _enableContentY, _disableContentY, _toggleSwitchSound, _presets);
    OPERATIONS(OnClick);
}

const UICraftStationToggle::TogglePreset* UICraftStationToggle::FindPreset(CraftStationConfig::ToggleType type) const
{
    // The pointer leads into _presets, so it holds only while that list is unchanged. If a type
    // occurs twice, the first preset wins.
    const auto preset = std::ranges::find(_presets, type, &TogglePreset::type);
    return preset != _presets.end() ? &*preset : nullptr;
}

void UICraftStationToggle::SetType(CraftStationConfig::ToggleType type)
{
    const TogglePreset* const preset = FindPreset(type);
    if (!preset) return Log::Error("Toggle Preset = null, " + CellText::Write(type), this);
    _typeToggle = type;
    _icon->SetSprite(preset->icon);
    _back->SetSprite(preset->disableBackground);
}

void UICraftStationToggle::SetEnable(bool selected)
{
    if (const TogglePreset* const preset = FindPreset(_typeToggle))
        _back->SetSprite(selected ? preset->enableBackground : preset->disableBackground);
    // Runs even if the type has no preset; the default height is 0 when selected and -5 otherwise.
    CraftViews::ShowTab(Owner(), *_content, selected, selected ? _enableContentY : _disableContentY);
}

void UICraftStationToggle::OnClick()
{
    _toggleSwitchSound->Play();
    onClick(*this);
}
