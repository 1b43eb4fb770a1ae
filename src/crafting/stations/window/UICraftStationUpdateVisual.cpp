/*
 * Hands one station's templates to the handlers of the window, and its colour, text and sprites to
 * the widgets. SetConfig keeps the config and applies it at once; ApplyVisual can be run again
 * with the config already held. It must run before the handlers build their rows, since they copy
 * the template they hold at that moment.
 */
#include "crafting/stations/window/UICraftStationUpdateVisual.hpp"
#include "crafting/stations/CraftStationVisualConfig.hpp"
#include "crafting/stations/window/UICraftStationProcessSlotsHandler.hpp"
#include "crafting/stations/window/UICraftStationRecipeSlotsHandler.hpp"
#include "crafting/stations/window/UICraftStationToggleHandler.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"

DESCRIBE(UICraftStationUpdateVisual)
{
    FIELDS(_config, _uiCraftStationProcessSlotsHandler, _uiCraftStationRecipeSlotsHandler, _uiCraftStationToggleHandler,
           _countCraftText, _titleText, _title, _background, _backgroundRecipeSlots, _scroll, _scrollBackground);
    OPERATIONS(ApplyVisual);
}

void UICraftStationUpdateVisual::SetConfig(const CraftStationVisualConfig& config)
{
    _config = &config;
    ApplyVisual();
}

void UICraftStationUpdateVisual::ApplyVisual()
{
    _uiCraftStationProcessSlotsHandler->SetSlotTemplate(_config->processSlotTemplate.Get());
    if (_uiCraftStationRecipeSlotsHandler)
        _uiCraftStationRecipeSlotsHandler->SetSlotTemplate(_config->recipeSlotTemplate.Get());
    _uiCraftStationToggleHandler->SetSlotTemplate(_config->toggleTemplate.Get());

    _countCraftText->SetColor(_config->countCraftColor);
    // The text is fetched on each call, so a later change shows up only after ApplyVisual has run
    // again.
    _titleText->SetText(_config->titleText.GetText());
    _title->SetSprite(_config->titleSprite);
    _background->SetSprite(_config->backgroundSprite);
    _backgroundRecipeSlots->SetSprite(_config->backgroundRecipeSlotsSprite);
    _scroll->SetSprite(_config->scrollSprite);
    _scrollBackground->SetSprite(_config->scrollBackgroundSprite);
}
