/*
 * Fills a slot from a `Content` record and keeps what later calls need: the link, the SMH type,
 * whether there is enough, and the scale at rest. A condition is first turned into a `Content` by
 * `OfLock`, so prices and locks take the same way through `UpdateSlot` and `GetCountText`.
 * `BounceAnimation` returns to the scale that the first `UpdateSlot` stored.
 */
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/InventoryElement.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/conditions/CustomCondition.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(UP_ResourceSlot)
{
    FIELDS(_side, _size, _enableColor, _disableColor, _disableCountPanel, _icon, _label, _tooltipText, _labelText,
           _countPanel, _doneMark, _missingMark);
    OPERATIONS(BounceAnimation, DisableCountPanel, EnableCountPanel);
}

void UP_ResourceSlot::UpdateSlot(const Content& content)
{
    // Stored only once, because a later refresh may come in the middle of a bounce, when the
    // current scale is not the one at rest.
    if (!_localScale) _localScale = Owner().GetLocalScale();
    _linkObject = content.linkObject;
    _customSMH = content.customSMH;
    // An unset `hasCount` means not done, whatever `recipeCount` is. 3 of 10 is not done, 10 of 10
    // is.
    _isDone = content.hasCount && *content.hasCount >= content.recipeCount;

    _icon->SetSprite(content.icon);
    SetActiveIfAny(_icon, bool(content.icon));
    _label->SetText(GetCountText(content));
    _label->SetColor(_isDone ? _enableColor : _disableColor);
    // Reads the label back, so this must come after `SetText`.
    SetActiveIfAny(_countPanel, !_disableCountPanel && !_label->GetText().empty());
    SetActiveIfAny(_doneMark, _isDone);
    // `HasMissingMark` reads `_linkObject` and `_customSMH`, which therefore have to be set above.
    SetActiveIfAny(_missingMark, !_isDone && HasMissingMark());
    if (_labelText) _labelText->SetText(content.nameValue);
    if (_tooltipText) _tooltipText->SetText(content.tooltipText);
    SetActiveIfAny(_tooltipText, !content.tooltipText.empty());
}

UP_ResourceSlot::Content UP_ResourceSlot::Content::Of(const IUP_Condition& condition)
{
    Content content;
    content.icon = condition.icon();
    if (condition.localizationKey() == "lvl") content.nameValue = condition.nameCondition(); // others say it in words
    content.recipeCount = int(condition.floatValue());
    content.linkObject = condition.linkObject();
    content.customSMH = condition.customSMH();
    return content;
}

UP_ResourceSlot::Content UP_ResourceSlot::Content::OfLock(IUP_Condition& condition)
{
    const bool isMet = condition.condition(); // asked first, as some conditions choose their subject then
    Content content = Of(condition);
    // A met condition gets exactly the count it asks for, so the comparison in `UpdateSlot` holds
    // even without a number: -1 >= -1.
    if (isMet) content.hasCount = content.recipeCount;
    content.addString = condition.stringValue();
    content.condition = &condition;
    if (const auto* const custom = dynamic_cast<CustomCondition*>(&condition)) content.tooltipText = custom->Tooltip();
    return content;
}

std::string UP_ResourceSlot::GetWords(IUP_Condition& condition)
{
    const Content content = Content::OfLock(condition);
    const std::string text = GetCountText(content);
    return text.empty() ? content.tooltipText : text;
}

bool UP_ResourceSlot::HasMissingMark() const
{
    auto* const item = dynamic_cast<InventoryElement*>(_linkObject.Get());
    if (!item) return bool(_linkObject);
    const auto* const search = DiNodeExternal::TryGet<Player_FindResources>();
    return search && search->HasAnySource(item, _customSMH);
}

SceneObject* UP_ResourceSlot::FindPlace(const Ref<Object>& link)
{
    // A panel is a component, so the object that owns it stands for the place. Other links must be
    // scene objects themselves.
    const auto* const panel = dynamic_cast<UpgradePanel*>(link.Get());
    SceneObject* const place = panel ? &panel->Owner() : dynamic_cast<SceneObject*>(link.Get());
    return place && place->IsActiveInHierarchy() ? place : nullptr;
}

std::string UP_ResourceSlot::GetCountText(const Content& content)
{
    const auto* const custom = dynamic_cast<CustomCondition*>(content.condition.Get());
    // The text grows from the inside out: `addString`, then the needed number behind it, then the
    // held count in front. 3 held of 10 gives "3/10" with `showHasItems`, else "10". A count of -1
    // is left out.
    std::string text = custom ? Localized(custom->GetLocalizationKey(), content.addString) : content.addString;
    if (content.recipeCount != -1) text += FormatCount(content.recipeCount);
    if (content.showHasItems && content.hasCount.value_or(-1) != -1) text = FormatCount(*content.hasCount) + "/" + text;
    return content.condition ? Localized(content.condition->localizationKey(), text) : text;
}

std::string UP_ResourceSlot::FormatCount(int count)
{
    if (count <= 10000) return std::to_string(count);
    const float thousands = float(count) / 1000;
    // The step to M comes only above 1000 thousands, so 1000000 still reads "1000.0K".
    return thousands > 1000 ? InvariantNumber::WriteFixed(thousands / 1000, 1) + "M"
                            : InvariantNumber::WriteFixed(thousands, 1) + "K";
}

void UP_ResourceSlot::ShowCountPanel(bool isShown)
{
    // Kept as a flag too, since the next `UpdateSlot` decides anew whether the panel is shown.
    _disableCountPanel = !isShown;
    SetActiveIfAny(_countPanel, isShown);
}

void UP_ResourceSlot::BounceAnimation()
{
    constexpr float out = 0.2f, back = 0.1f;
    const Vector3 atRest = _localScale.value_or(Vector3::one);
    // Ends a bounce that still runs, so that its delayed way back does not work against the new
    // one. The way back waits 0.2 s for the way out, which makes 0.3 s in all.
    Tween::KillAllOf(Owner());
    Tween::Scale(Owner(), atRest * 1.1f, out).From(1).Ease(OutBack);
    Tween::Scale(Owner(), atRest, back).Delay(out).Ease(Linear);
    Tween::KillAllOf(*_icon);
    Tween::Alpha(*_icon, 0.5f, out).From(1).Ease(OutBack);
    Tween::Alpha(*_icon, 1, back).Delay(out).Ease(OutBack);
}
