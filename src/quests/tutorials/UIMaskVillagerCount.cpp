/*
 * Fades a panel in and out. Both calls first kill the running fades, so a `Hide` that is cut short
 * by `Show` does not switch the panel off later.
 */
#include "quests/tutorials/UIMaskVillagerCount.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(UIMaskVillagerCount)
{
    FIELDS(_panel);
    OPERATIONS(Show, Hide);
}

static constexpr float villagerMaskFadeTime = 0.5f;

void UIMaskVillagerCount::Show()
{
    Tween::KillAllOf(*_panel);
    _panel->Owner().SetActive(true);
    Tween::Alpha(*_panel, 1, villagerMaskFadeTime).From(0);
}

void UIMaskVillagerCount::Hide()
{
    Group& panel = *_panel;
    Tween::KillAllOf(panel);
    Tween::Alpha(panel, 0, villagerMaskFadeTime).From(1).OnComplete([&panel] { panel.Owner().SetActive(false); });
}
