/*
 * Draws one item with its count and animates the changes. `UpdateContent` compares the new count
 * with the one shown last, and plays an effect when it reaches zero or leaves it again. `OnReset`
 * clears that memory and stops the animations, so that the slot can serve another item.
 */
#include "quests/panel/requirements/UiQuestPanel_CounterPanel_Slot.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "items/elements/InventoryElement.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "quests/panel/requirements/QuestPanelSlotClickCommand.hpp"
#include "ui/motion/TweeningExtensions.hpp"

DESCRIBE(UiQuestPanel_CounterPanel_Slot)
{
    FIELDS(_clickCommand, _showCompleteMarker, _bounceOnComplete, _showOnlyRequiredCount, _label, _resourceIcon,
           _counterCompleteMarker, _searchIcon, _button);
}

void UiQuestPanel_CounterPanel_Slot::OnWake()
{
    _labelBaseColor = _label->GetColor();
    // Needs both a command and an item: `ShowItem` sets the item, and makes the button tappable
    // only if there is a command.
    _button->onClick.Add(this, [this] { _clickCommand->Click(*_item); });
}

void UiQuestPanel_CounterPanel_Slot::OnReset()
{
    _cacheRemainedCount.reset();
    Tween::KillAllOf(*_label);
    // The colour is unknown until `OnWake` has run, and a reset may come earlier.
    if (_labelBaseColor) _label->SetColor(*_labelBaseColor);
    _counterCompleteMarker->Owner().SetActive(false);
    // A bounce stopped halfway leaves the scale in between, so the resting scale is set after the
    // stop.
    Tween::KillAllOf(Owner());
    Owner().SetLocalScale(Vector3::one * restScale);
    Owner().SetActive(false);
}

void UiQuestPanel_CounterPanel_Slot::UpdateContent(int remaining, int required, InventoryElement& item)
{
    Owner().SetActive(true);
    ShowItem(item);
    // Stands before the early return, because the required amount can change while the missing one
    // stays the same.
    if (_showOnlyRequiredCount) ShowRequired(required);
    if (_cacheRemainedCount == remaining) return;

    // Has to precede the exchange below, as it reads the old count to tell a change from a first
    // showing.
    if (!_showOnlyRequiredCount) ShowRemaining(remaining);
    // From 3 to 0 the old count is 3, so only the complete effect plays; from 0 to 2 only the
    // incomplete one. After a reset there is no old count, which equals no number, so a first 0
    // plays the complete effect too.
    const bool wasComplete = std::exchange(_cacheRemainedCount, remaining) == 0;
    if (remaining == 0) PlayComplete();
    if (wasComplete) PlayIncomplete();
}

void UiQuestPanel_CounterPanel_Slot::ShowItem(InventoryElement& item)
{
    const bool isAvailable = _clickCommand && _clickCommand->IsAvailable(item);
    _item = &item;
    _resourceIcon->SetSprite(item.DefaultIcon());
    _button->SetInteractive(isAvailable);
    _searchIcon->SetActive(isAvailable);
}

void UiQuestPanel_CounterPanel_Slot::ShowRequired(int required) const
{
    constexpr int shortenedFrom = 10001;
    _label->SetText(StringUtilities::GetFormatedMoneysText(required, 1, shortenedFrom));
}

void UiQuestPanel_CounterPanel_Slot::ShowRemaining(int remaining)
{
    constexpr float bounceScale = 1.1f, bounceTime = 0.15f;
    _label->SetText(std::to_string(remaining));
    // Counts that change quickly do not stack bounces; the number is updated all the same. The
    // slot swells from 1.2 to 1.32 and back.
    if (_cacheRemainedCount && !_tween.IsRunning())
        _tween = TweeningExtensions::DOBounce(Owner(), restScale * bounceScale, restScale, bounceTime);
}

void UiQuestPanel_CounterPanel_Slot::PlayComplete() const
{
    if (_bounceOnComplete) {
        constexpr float swollenScale = 1.3f, swellTime = 0.15f, settleTime = 0.1f;
        // `ShowRemaining` may have just started its own bounce on the same scale, and the two
        // would pull against each other.
        Tween::KillAllOf(Owner());
        Sequence(Owner())
            .Append(Tween::Scale(Owner(), swollenScale, swellTime).Ease(OutBack))
            .Append(Tween::Scale(Owner(), restScale, settleTime).Ease(Linear));
    }
    if (_showCompleteMarker) {
        constexpr float markerScale = 1.2f, growTime = 0.3f;
        SceneObject& marker = _counterCompleteMarker->Owner();
        Tween::KillAllOf(marker);
        marker.SetActive(true);
        Tween::Scale(marker, markerScale, growTime).From(0).Ease(OutBack);
    } else {
        constexpr float bounceScale = 1.15f, bounceTime = 0.2f;
        TintLabel({0, 1, 0, 1});
        TweeningExtensions::DOBounce(_label->Owner(), bounceScale, 1, bounceTime);
    }
}

void UiQuestPanel_CounterPanel_Slot::PlayIncomplete() const
{
    if (_showCompleteMarker)
        _counterCompleteMarker->Owner().SetActive(false);
    else
        TintLabel({1, 0, 0, 1});
}

void UiQuestPanel_CounterPanel_Slot::TintLabel(Color color) const
{
    constexpr float tintTime = 0.35f;
    // Going from green to red within the tint time would otherwise leave two tints running on one
    // label.
    Tween::KillAllOf(*_label);
    Tween::Color(*_label, color, tintTime);
}
