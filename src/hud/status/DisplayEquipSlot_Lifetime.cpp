/*
 * Runs the countdown of a lent tool: a bar that empties and a label with the time left. Enabling,
 * a new view of the slot and a debug event all lead to `Restart`, which replaces the running
 * routine. `CountDown` then looks for the lifetime effect whose source is the slot's tool and
 * follows it to its end; without such an effect it stops before it touches the bar or the label.
 */
#include "hud/status/DisplayEquipSlot_Lifetime.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/time/Tween.hpp"
#include "hud/debug/UIDebug.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "player/PlayerRoot.hpp"
#include "shop/rewards/RewardEquipmentItemLifetime.hpp"
#include "ui/equipment/UIDisplayEquipSlot.hpp"

DESCRIBE(DisplayEquipSlot_Lifetime)
{
    FIELDS(_energyBar, _blackoutGroup, _timerLabel);
    OPERATIONS(Restart);
}

void DisplayEquipSlot_Lifetime::OnEnabled()
{
    UIDebug::onRwDurationUpdated.Add(this, &DisplayEquipSlot_Lifetime::Restart);
    if (auto* const slot = GetComponent<UIDisplayEquipSlot>())
        slot->OnUpdateView.Add(this, &DisplayEquipSlot_Lifetime::Restart);
    Restart();
}

void DisplayEquipSlot_Lifetime::OnDisabled()
{
    UIDebug::onRwDurationUpdated.Remove(this, &DisplayEquipSlot_Lifetime::Restart);
    if (auto* const slot = GetComponent<UIDisplayEquipSlot>())
        slot->OnUpdateView.Remove(this, &DisplayEquipSlot_Lifetime::Restart);
    StopAllRoutines();
}

void DisplayEquipSlot_Lifetime::Restart()
{
    // An inactive object needs no countdown; `OnEnabled` calls this again when it comes back.
    if (!Owner().IsActiveInHierarchy()) return;
    // Only one countdown may run, or two would write to the same label.
    StopAllRoutines();
    if (GetComponent<UIDisplayEquipSlot>()) StartRoutine(CountDown());
}

Routine DisplayEquipSlot_Lifetime::CountDown()
{
    // The tool and its effect are looked up a frame later, so what other code sets during the rest
    // of this frame still counts.
    co_await NextFrame{};
    const EquipmentItem* const tool = Require<UIDisplayEquipSlot>().EquipmentItem.Get();
    const Ref<RewardEquipmentItemLifetime> lifetime =
        PlayerRoot::FindPart<GameplayAttributes>()->FindEffect<RewardEquipmentItemLifetime>(
            [tool](const RewardEquipmentItemLifetime& effect) { return effect.source == tool; });
    if (!lifetime) co_return;

    Tween::KillAllOf(*_energyBar);
    // The bar starts full at each restart, so it shows the share of the time that was left then:
    // with 90 seconds left, it empties in 90 seconds.
    Tween::Fill(*_energyBar, 0, float(lifetime->ReminedTime())).From(1.f).Ease(Linear);
    // `lifetime` is tested again in each frame, as the effect can go away while the routine waits.
    // `shown` starts at -1, which `left` cannot be, so the first pass writes the label.
    for (int shown = -1; lifetime && lifetime->ReminedTime() > 0;) {
        // Limited before the conversion, since a double beyond the range of `int` has no defined
        // result. Fractions are cut off: 59.9 shows as 59.
        const int left = int(std::min(lifetime->ReminedTime(), double(std::numeric_limits<int>::max())));
        if (std::exchange(shown, left) != left) _timerLabel->SetText(FormatTime(left));
        co_await NextFrame{};
    }
}

// From a day on, minutes and seconds are dropped: 190800 gives 2 days and 18000 / 3600 = 5 hours,
// "2d:05h". Below that, 3661 gives "1:01:01", and 61 has no hour and gives "01:01".
std::string DisplayEquipSlot_Lifetime::FormatTime(int seconds)
{
    constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
    const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
    if (seconds >= day)
        return std::to_string(seconds / day) + LocalizationConfig::GetLocalizationFromKey("time_d", "d") + ":" +
               twoDigits(seconds % day / hour) + LocalizationConfig::GetLocalizationFromKey("time_h", "h");
    const std::string rest = twoDigits(seconds % hour / minute) + ":" + twoDigits(seconds % minute);
    return seconds >= hour ? std::to_string(seconds / hour) + ":" + rest : rest;
}
