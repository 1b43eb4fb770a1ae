/*
 * Shows the level-up card in two stages. `Show` builds and lays out the rows at once, then
 * schedules the appearance; when that runs, `PlaySequence` fills in title and icon, starts their
 * animation and staggers the rows. Hiding follows from a timed routine or from a direct call of
 * `Hide`. The tween, the sequence and the routine are kept as members so that a new `Show` or a
 * `Hide` can cancel what is still running.
 */
#include "upgrades/popup/UP_Popup.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/layout/LinearLayout.hpp"
#include "ui/screens/UIWindows.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/popup/UP_PopupSlot.hpp"

DESCRIBE(UP_Popup)
{
    FIELDS(_sizeSlotExpand, _hideAfterDelay, _hideDelay, _stepDelayAdd, _levelText, _icon, _mainPanel, _downImage,
           _parentSlots);
}

void UP_Popup::Show(const PopupInfo& popupInfo, float delayShow, float delayHide, const UP_PopupSlot& popupSlot)
{
    _isActive = true;
    // A call during an earlier popup starts over: its pending appearance, icon animation and
    // hiding must stop before its rows are destroyed.
    _showing.Kill();
    _sequence.Kill();
    StopRoutine(_hiding);
    _slots.clear();
    _parentSlots->DestroyChildrenNow();
    for (const PopupInfo::PopupSlot& row : popupInfo.popupSlots)
        _slots.emplace_back(&CopyBelow(popupSlot, _parentSlots.Get()))->UpdateSlot(row);
    LayOut(popupInfo.popupSlots);

    // `popupInfo` is captured by value, since the caller's object may be gone once the delay is
    // over.
    const auto appear = [this, popupInfo, delayHide] {
        UIElement::Show();
        PlayBounceAnimation(true, *_mainPanel);
        PlaySequence(popupInfo, delayHide);
    };
    _showing = Tween::Call(*this, delayShow, appear).Unscaled();
}

void UP_Popup::LayOut(const std::vector<PopupInfo::PopupSlot>& rows)
{
    constexpr float oneRowHeight = 68;
    const PopupInfo::PopupSlot first = rows.empty() ? PopupInfo::PopupSlot() : rows.front();
    if (auto* const layout = _parentSlots->GetComponent<LinearLayout>()) {
        Padding padding = layout->GetPadding();
        // Remembered at the first layout only, before overrides are written. Otherwise one popup's
        // override would become the default of the next.
        if (!_authoredLayout) _authoredLayout = {layout->GetSpacing(), padding.top};
        padding.top =
            first.overridePaddingTopSlots ? float(*first.overridePaddingTopSlots) : _authoredLayout->paddingTop;
        layout->SetPadding(padding);
        layout->SetSpacing(first.overrideSpacingSlots.value_or(_authoredLayout->spacing));
    }
    // Three rows with the default 55 give 110 more: height 68 + 110 = 178, position -55. No rows
    // count like one.
    const float more = first.overrideExpandSlots.value_or(_sizeSlotExpand) * float(std::max(int(rows.size()) - 1, 0));
    _downImage->SetSize({_downImage->GetSize().x, oneRowHeight + more});
    _downImage->SetAnchoredPosition({0, -more / 2});
}

void UP_Popup::PlaySequence(const PopupInfo& popupInfo, float delayHide)
{
    constexpr float iconTime = 0.65f, growTime = 0.25f, settleTime = 0.15f;
    _levelText->SetText(popupInfo.title);
    _icon->SetSprite(popupInfo.icon);
    SetActiveIfAny(_icon, bool(popupInfo.icon));
    _icon->Owner().SetLocalScale({});
    _sequence = Sequence(*this);
    // Waits 0.25 s, grows for 0.25 s and settles for 0.15 s, so the icon is at rest after
    // `iconTime`, from which the hiding delay counts.
    _sequence.Wait(iconTime - growTime - settleTime)
        .Append(Tween::Scale(_icon->Owner(), 1.2f, growTime).Ease(OutBack))
        .Append(Tween::Scale(_icon->Owner(), 1, settleTime).Ease(Linear));
    if (_hideAfterDelay) _hiding = StartRoutine(HideWhenRead(iconTime + _hideDelay + delayHide));

    float rowDelay = 0.6f;
    for (const Ref<UP_PopupSlot>& slot : _slots) {
        slot->Hide();
        slot->GetTweensShow(rowDelay);
        // The count is that of the tweens just made. A row with four parts delays the next by 0.15
        // * (1 + 4) = 0.75 s, so from 0.6 to 1.35.
        if (slot->IsStepDelay()) rowDelay += _stepDelayAdd * float(1 + slot->TweenCount());
    }
}

Routine UP_Popup::HideWhenRead(float delay)
{
    co_await UIWindows::Watch(delay);
    Hide();
}

void UP_Popup::Hide()
{
    _isActive = false;
    StopRoutine(_hiding);
    _showing.Kill();
    _sequence.Kill();
    UIElement::Hide();
    PlayBounceAnimation(false, *_mainPanel);
}
