/*
 * Holds the config of one station together with the handlers and widgets it is applied to.
 * SetConfig is the way to change the look; ApplyVisual repeats the current one.
 */
#pragma once
#include "engine/object/Component.hpp"

class CraftStationVisualConfig;
class Image;
class Text;
class UICraftStationProcessSlotsHandler;
class UICraftStationRecipeSlotsHandler;
class UICraftStationToggleHandler;

/// Dresses the window in the look of one station.
class UICraftStationUpdateVisual final : public Component {
public:
    DESCRIBED(UICraftStationUpdateVisual);

    void SetConfig(const CraftStationVisualConfig& config);
    void ApplyVisual();

private:
    // Must be set before ApplyVisual is called on its own.
    Ref<const CraftStationVisualConfig> _config;
    Ref<UICraftStationProcessSlotsHandler> _uiCraftStationProcessSlotsHandler;
    Ref<UICraftStationRecipeSlotsHandler> _uiCraftStationRecipeSlotsHandler; ///< missing in the trader's window
    Ref<UICraftStationToggleHandler> _uiCraftStationToggleHandler;
    Ref<Text> _countCraftText, _titleText;
    Ref<Image> _title, _background, _backgroundRecipeSlots, _scroll, _scrollBackground;
};
