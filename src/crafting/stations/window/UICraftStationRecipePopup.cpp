/*
 * Loads a popup for a station's news, fills it and arranges for it to hide and unload itself.
 * Announce is the short way in: it creates the popup hidden, notes the station and leaves it to
 * ShowPopup whether anything appears. OpenStation later uses the noted station to open its window.
 */
#include "crafting/stations/window/UICraftStationRecipePopup.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "crafting/shared/CraftNews.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/UIManager.hpp"
#include "ui/widgets/TapThrough.hpp"

DESCRIBE(UICraftStationRecipePopup::TypePopup) { FIELDS(type, text, localizationKey, background); }
DESCRIBE(UICraftStationRecipePopup)
{
    FIELDS(_icon, _background, _text, _scenesCompleteCraftShow);
    OPERATIONS(OpenStation);
}

void UICraftStationRecipePopup::Announce(CraftStationEnumType station, const TypePopup& typePopup,
                                         const Ref<Sprite>& icon)
{
    auto* const loader = DiNodeExternal::TryGet<UIElementLoader>();
    auto* const popup = loader ? loader->Load<UICraftStationRecipePopup>({}, /*show*/ false) : nullptr;
    // Without a loader, or when nothing could be loaded, the news is dropped silently.
    if (!popup) return;
    popup->_station = station;
    popup->ShowPopup(typePopup, icon, CraftNews::usualDelay, /*waitInputToHide*/ false);
}

void UICraftStationRecipePopup::ShowPopup(const TypePopup& typePopup, const Ref<Sprite>& icon, float delay,
                                          bool waitInputToHide)
{
    const Ref window = UIManager::GetModule<UICraftStationPopup>();
    // Only CompleteCraft depends on the active scene; Unlock is wanted in every scene. An open
    // station window ends both kinds, while a missing window module counts as closed.
    const bool isWanted = typePopup.type != TypePopup::Type::CompleteCraft || IsNeedShowCompleteCraft();
    if (!isWanted || (window && window->IsShowed())) return Unload(/*hide*/ false);

    Show();
    _text->SetText(LocalizationConfig::GetLocalizationFromKey(typePopup.localizationKey, typePopup.text));
    _icon->SetSprite(icon);
    _background->SetSprite(typePopup.background);
    // Set on every show: on for CompleteCraft, off for Unlock.
    Require<TapThrough>().SetEnabled(typePopup.type == TypePopup::Type::CompleteCraft);
    CraftNews::HideLater(*this, delay, waitInputToHide, [this] { HideAndUnload(); });
}

bool UICraftStationRecipePopup::IsNeedShowCompleteCraft() const
{
    return CraftViews::IsActiveSceneAmong(_scenesCompleteCraftShow);
}

void UICraftStationRecipePopup::OpenStation()
{
    // Find may give no station; then the call does nothing.
    if (auto* const station = CraftStationBehaviour::Find(_station))
        CraftStationBehaviour::ShowPopup(*station, /*enableRadioImage*/ false);
}
