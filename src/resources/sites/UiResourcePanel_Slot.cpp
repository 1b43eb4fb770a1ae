/*
 * Shows the icon and amount of one item and fades the colour of the amount to red and back. The
 * usual colour is read from the label once, on waking; until then, fading back and resetting leave
 * the colour as it is.
 */
#include "resources/sites/UiResourcePanel_Slot.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"

DESCRIBE(UiResourcePanel_Slot)
{
    FIELDS(_icon, _label, _emptySprite);
    OPERATIONS(TextBounceColorRed_Play, TextBounceColorRed_Stop, TextBounceColor_Reset);
}

void UiResourcePanel_Slot::OnWake() { _labelStartColor = _label->GetColor().WithAlpha(1); }

void UiResourcePanel_Slot::SetDefaultState() { _label->Owner().SetActive(true); }

void UiResourcePanel_Slot::SetEmptyState()
{
    // ContentUpdate does not switch the amount on again, so SetDefaultState must be called when
    // the slot is reused for an item.
    _label->Owner().SetActive(false);
    _icon->SetSprite(_emptySprite);
}

void UiResourcePanel_Slot::ContentUpdate(const CommonItem& item, int count)
{
    _icon->SetSprite(item.icon());
    SetCount(count);
}

void UiResourcePanel_Slot::SetCount(int count) { _label->SetText(std::to_string(count)); }
Ref<Sprite> UiResourcePanel_Slot::GetSprite() const { return Require<Image>().GetSprite(); }
void UiResourcePanel_Slot::SetSprite(const Ref<Sprite>& sprite) { Require<Image>().SetSprite(sprite); }

void UiResourcePanel_Slot::TextBounceColorRed_Play() { FadeLabelTo({1, 0, 0, 1}); }

void UiResourcePanel_Slot::TextBounceColorRed_Stop()
{
    if (_labelStartColor) FadeLabelTo(*_labelStartColor);
}

void UiResourcePanel_Slot::TextBounceColor_Reset()
{
    Tween::KillAllOf(*_label);
    if (_labelStartColor) _label->SetColor(*_labelStartColor);
}

void UiResourcePanel_Slot::FadeLabelTo(Color color)
{
    constexpr float fadeTime = 0.3f;
    // Play and Stop may come within one fade; two running tweens would pull the colour to
    // different ends.
    Tween::KillAllOf(*_label);
    Tween::Color(*_label, color, fadeTime);
}
