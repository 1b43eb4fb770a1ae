/*
 * Shows an announcement and hands over its gift. `Show` copies the data and, if there is a gift,
 * marks it as owed and saves at once; `Appear` then fills the widgets and starts the entrance.
 * While the gift is owed, `CountUnderWay` reports it as belonging to the player. `Claim` plays the
 * flight of icons, after which `Collect` moves the gift into the inventory, ends the debt and
 * saves again. `_isGiftOwed` ties these steps together, so that the gift counts either as under
 * way or as owned.
 */
#include "hud/coming_soon/ComingSoonWindow.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "hud/coming_soon/FlyResourcesEffect.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/widgets/UIResourceSlots.hpp"
#include <algorithm>

DESCRIBE(ComingSoonWindow::View)
{
    FIELDS(_parts, _titleText, _descriptionText, _descriptionText2, _featureImage, _okButton, _claimButton, _slots);
}
DESCRIBE(ComingSoonWindow)
{
    FIELDS(_view);
    OPERATIONS(Claim);
}

static CharacterInventoryCollection* FindGiftRecipient()
{
    return DiNodeExternal::TryGet<CharacterInventoryCollection>("player-inventory-collection");
}

// ---- Showing

void ComingSoonWindow::LoadAndShow(const ComingSoonData& data)
{
    const Ref loader = DiNodeExternal::Get<UIElementLoader>();
    if (auto* const window = loader ? loader->Load<ComingSoonWindow>({}, /*show*/ false) : nullptr) window->Show(data);
}

void ComingSoonWindow::Show(const ComingSoonData& data)
{
    // A copy, because `Appear`, `Claim` and `Collect` read the data long after this call has
    // returned.
    _data = data;
    PopupQueueElement::Add(_tag);
    // Later steps use `gift->element` without checking it, so incomplete entries have to go before
    // the first count or save.
    std::erase_if(_data.items, [](const auto& gift) { return !gift || !gift->element; });
    _isGiftOwed = data.showClaim;
    if (const CharacterInventoryCollection* const bag = FindGiftRecipient())
        bag->InventorySceneObject->Require<CharacterInventory>().onCountUnderWay.Add(this,
                                                                                     &ComingSoonWindow::CountUnderWay);
    // Together with the step that gives it: if the game is killed, the gift must not come twice.
    if (_isGiftOwed) User::GetData().SaveDataAsync();

    if (data.showDelay <= 0 || !data.showClaim) return Appear();
    // Hidden but not destroyed: the delayed call belongs to this window and brings it up later.
    Owner().SetActive(false);
    Tween::Call(*this, data.showDelay, [this] { Appear(); }).Unscaled();
}

void ComingSoonWindow::Appear()
{
    UIElement::Show();
    _view._titleText->SetText(_data.TitleString.GetText());
    _view._descriptionText->SetText(_data.DescriptionString.GetText());
    _view._descriptionText2->SetText(_data.DescriptionString2.GetText());
    _view._featureImage->SetSprite(_data.Icon);
    _view._featureImage->SetEnabled(bool(_data.Icon));

    std::vector<UIResourceSlot::UIResourceSlotInfo> tiles;
    for (const auto& gift : _data.items)
        tiles.push_back({gift->element->name, gift->element->DefaultIcon(), gift->amount, {}, false, gift->element});
    _view._slots->UpdateSlots(tiles);

    _view._claimButton->Owner().SetActive(_data.showClaim);
    _view._okButton->Owner().SetActive(!_data.showClaim);
    PlayEntrance();
}

void ComingSoonWindow::PlayEntrance()
{
    constexpr float growTime = 0.3f, usualDelay = 0.15f;
    const std::vector<float>& delays = _data.showClaim ? _data.delayList : _data.delayListNotClaim;
    _sequence.Kill();
    _sequence = Sequence(*this);
    for (std::size_t i = 0; i < _view._parts.size(); ++i) {
        SceneObject* const part = _view._parts[i].Get();
        if (!part) continue;
        part->SetLocalScale({});
        // The part has already been scaled to nothing and stays that way. It adds no wait to the
        // sequence.
        if (!_data.showClaim && part->name.find("Reward part") != std::string::npos) continue;
        // `i` counts skipped parts too, so a delay belongs to a position in `_parts`. With delays
        // of 0.1 and 0.3, four parts wait 0.1, 0.3, 0.3 and 0.3 seconds, each after the previous
        // one has grown.
        _sequence.Wait(delays.empty() ? usualDelay : delays[std::min(i, delays.size() - 1)]);
        _sequence.Append(Tween::Scale(*part, 1, growTime).Ease(OutBack));
    }
}

// ---- The gift

void ComingSoonWindow::CountUnderWay(InventoryCollection& underWay)
{
    // Once collected, the gift is in the inventory and would otherwise be counted twice.
    if (!_isGiftOwed) return;
    for (const auto& gift : _data.items) underWay.Add(gift->element, gift->amount);
}

void ComingSoonWindow::Claim()
{
    constexpr int iconCount = 30;
    constexpr float iconDelay = 0.025f, closeDelay = 0.5f;
    // Prevents a second click from starting another flight and another closing.
    _view._claimButton->SetInteractive(false);

    std::vector<const CommonItem*> items;
    for (const auto& gift : _data.items) items.push_back(gift->element.Get());
    FlyResourcesEffect::FlyResources(_view._okButton->GetElement(), items, iconCount, iconDelay, {}, [this] {
        Collect();
        Tween::Call(*this, closeDelay, [this] { HideAndUnload(); }).Unscaled();
    });
}

void ComingSoonWindow::Collect()
{
    CharacterInventoryCollection* const bag = FindGiftRecipient();
    // The order matters: without an inventory the flag stays set and the gift is still owed. With
    // one, the flag is cleared before anything is added, so a repeated call gives nothing.
    if (!bag || !std::exchange(_isGiftOwed, false)) return;
    for (const auto& gift : _data.items) bag->AddAnyway(gift->element, gift->amount, "coming_soon_popup");
    User::GetData().SaveData();
}
