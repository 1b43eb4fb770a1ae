#pragma once
#include "crafting/stations/CraftStationConfig.hpp"
#include "engine/object/Component.hpp"

class AudioSource;
class Image;
class Sprite;

/// One tab over a station's list of recipes.
class UICraftStationToggle final : public Component {
public:
    DESCRIBED(UICraftStationToggle);

    struct TogglePreset {
        CraftStationConfig::ToggleType type{};
        Ref<Sprite> icon, enableBackground, disableBackground;
        DESCRIBED(TogglePreset);
    };

    Event<UICraftStationToggle&> onClick;

    /// If there is no preset for this type, logs that and changes nothing.
    void SetType(CraftStationConfig::ToggleType type);
    CraftStationConfig::ToggleType TypeToggle() const { return _typeToggle; }
    void SetEnable(bool selected);
    void OnClick();

private:
    const TogglePreset* FindPreset(CraftStationConfig::ToggleType type) const;

    CraftStationConfig::ToggleType _typeToggle{};
    Ref<SceneObject> _content;
    Ref<Image> _icon, _back;
    /// The height of `_content` in units: while the tab is chosen, and while it is not.
    float _enableContentY = 0, _disableContentY = -5;
    Ref<AudioSource> _toggleSwitchSound;
    std::vector<TogglePreset> _presets;
};
