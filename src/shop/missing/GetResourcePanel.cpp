/*
 * Keeps one row in step with what the player holds. `Init` stores the need and fills both cards;
 * after that a change of the holdings arrives either as `OnBuy` from a card or by comparison in
 * `OnFrame`. Both ways end in `CountAnew`, which moves the displayed number and sets the mark, but
 * only a purchase is passed on to the row's own listeners. `_currentCount` links the two: once it
 * is updated, `OnFrame` no longer sees the same change.
 */
#include "shop/missing/GetResourcePanel.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "shop/Shopper.hpp"
#include "shop/missing/GetResourceSlot.hpp"
#include <cmath>

DESCRIBE(GetResourcePanel)
{
    FIELDS(_videoSlot, _gemsSlot, _counterPanel, _completeMark, _resRect, _image, _text, _lackColor, _enoughColor,
           _loneSlotPosition, _loneResourcePosition);
}

void GetResourcePanel::OnWake()
{
    for (const auto& slot : {_videoSlot, _gemsSlot}) {
        slot->OnSMH.Add(this, &GetResourcePanel::HideOnSMH);
        slot->OnBuy.Add(this, &GetResourcePanel::OnBuyEvent);
    }
}

// The fields are set before the two updates at the end: the text reads `_amount`, and the placing
// of the cards reads `_buyMode` and `_isSingle`.
void GetResourcePanel::Init(CommonItem& item, int videoAmount, int amount, GemsCurrencyConfig::BuyMode buyMode,
                            bool single, std::function<void()> onSMH)
{
    _item = &item;
    _amount = amount;
    _buyMode = buyMode;
    _isSingle = single;
    _onSMH = std::move(onSMH);
    _isComplete = false;
    _image->SetSprite(item.icon());
    UpdateText(_currentCount = Shopper::Holds(item));
    UpdateData(item, videoAmount, amount);
}

// Leaves `_amount` alone, which the text and `OnFrame` go by, so `amount` has to be the need that
// was given to `Init`.
void GetResourcePanel::UpdateData(CommonItem& item, int videoAmount, int amount)
{
    _videoAmount = videoAmount;
    _videoSlot->InitOrUpdate(GetResourceSlot::GroupType::GiveResources, item, videoAmount,
                             GetResourceSlot::Slot_State::Reward);
    UpdateGemsSlot(item, amount);
}

void GetResourcePanel::UpdateGemsSlot(CommonItem& item, int amount)
{
    _gemsSlot->InitOrUpdate(GetResourceSlot::GroupType::GiveResources, item,
                            GetNeededResourceCount(item, _videoAmount, amount), GetResourceSlot::Slot_State::Gems);
    UpdateBuyMode();
}

int GetResourcePanel::GetNeededResourceCount(CommonItem& item, int videoAmount, int neededAmount)
{
    const int missing = neededAmount - Shopper::Holds(item);
    // Need 10, held 4: sells 6. Need 10, held 12: nothing is missing, so a video amount of 5 makes
    // it 5, and a video amount of 0 makes it 1.
    return missing < 1 ? std::max(videoAmount, 1) : missing;
}

void GetResourcePanel::UpdateBuyMode()
{
    using enum GemsCurrencyConfig::BuyMode;
    const bool hasVideo = _buyMode == OnlyVideo || _buyMode == VideoAndGems;
    const bool hasGems = _buyMode == OnlyGems || _buyMode == VideoAndGems;
    _videoSlot->Owner().SetActive(hasVideo);
    _gemsSlot->Owner().SetActive(hasGems);
    // Equal flags mean both cards or none, and then there is no lone card to move.
    if (!_isSingle || hasVideo == hasGems) return;
    (hasVideo ? _videoSlot : _gemsSlot)->Require<Element>().SetAnchoredPosition(_loneSlotPosition);
    _resRect->SetAnchoredPosition(_loneResourcePosition);
}

void GetResourcePanel::UpdateText(int held)
{
    // The colour goes by the real count and the number by `held`, which may still be running. So
    // the colour changes at the start of the count, not at its end.
    _text->SetColor(_currentCount < _amount ? _lackColor : _enoughColor);
    _text->SetText(StringUtilities::GetFormatedMoneysText(held) + "/" +
                   StringUtilities::GetFormatedMoneysText(_amount));
}

/// He gets some elsewhere, too, such as in the shop above the list, or log by log from the ground. That is no `OnBuy`,
/// at which all cards for videos sound. He may just be tapping the card for gems, so its price only falls.
void GetResourcePanel::OnFrame()
{
    if (Shopper::Holds(*_item) == _currentCount) return;
    CountAnew();
    // Need 10, held 4: the card sells 6. With 3 more logs it drops to 3. With another 3 nothing is
    // missing, and a video amount of 5 is not below 3, so the card stays as it is.
    if (GetNeededResourceCount(*_item, _videoAmount, _amount) < _gemsSlot->Amount()) UpdateGemsSlot(*_item, _amount);
}

void GetResourcePanel::OnBuyEvent()
{
    // Comes before the event, so that listeners find `IsComplete` up to date.
    CountAnew();
    OnBuy();
}

void GetResourcePanel::CountAnew()
{
    constexpr float countTime = 0.35f, punch = 0.1f, punchTime = 1, markTime = 0.35f;
    const int before = std::exchange(_currentCount, Shopper::Holds(*_item));
    // Ends a count that is still running, which would otherwise go on writing its older numbers
    // over the new ones.
    Tween::KillAllOf(*this);
    Tween::Value(*this, float(before), float(_currentCount), countTime,
                 [this](float held) { UpdateText(int(std::nearbyint(held))); });

    Tween::KillAllOf(*_counterPanel);
    // A punch that was cut short leaves the panel at an odd scale, and the next one would start
    // from there.
    _counterPanel->SetLocalScale(Vector3::one);
    Tween::PunchScale(*_counterPanel, Vector3::one * punch, punchTime, 3);
    // The exchange is reached only when there is enough, so the mark pops up once. Spending the
    // resource later does not take it back; `Init` does.
    if (_currentCount >= _amount && !std::exchange(_isComplete, true)) {
        _completeMark->SetActive(true);
        Tween::Scale(*_completeMark, 1, markTime).From(0).Ease(OutBack);
    }
}

void GetResourcePanel::HideOnSMH()
{
    if (_onSMH) _onSMH();
}
