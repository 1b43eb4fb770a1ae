/*
 * Shows a chosen tile by a lasting highlight and a switched-on back, and a flash by fading that
 * same highlight in and out.
 */
#include "ui/widgets/UISelectableItem.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/time/Sequence.hpp"
#include "sounds/AudioHandler.hpp"

DESCRIBE(UISelectableItem)
{
    FIELDS(highlight, selectedBack);
    OPERATIONS(Select, Unselect);
}

void UISelectableItem::HighlightSlot(bool sound)
{
    if (sound) AudioHandler::PlayClip("UI_shop_select_slot");
    // Stops a flash that still runs, so that two sequences do not drive the same alpha. The new
    // one takes 0.1 + 0.4 = 0.5 in all.
    Tween::KillAllOf(*highlight);
    Sequence(*highlight).Append(Tween::Alpha(*highlight, 1, 0.1f)).Append(Tween::Alpha(*highlight, 0, 0.4f));
}

void UISelectableItem::Select()
{
    Tween::KillAllOf(*highlight); // it may still flash
    selectedBack->Owner().SetActive(true);
    selected = true;
    highlight->SetColor({1, 1, 1, 1});
}

void UISelectableItem::Unselect()
{
    Tween::KillAllOf(*highlight);
    highlight->SetColor({1, 1, 1, 0});
    selectedBack->Owner().SetActive(false);
    selected = false;
}
