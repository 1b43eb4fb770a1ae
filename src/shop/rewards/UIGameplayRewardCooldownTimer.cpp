/*
 * Follows the cooldown in a reward's shared record through its events. `ShowCooldownTimer` has to
 * run first, since it finds the record that the other methods read.
 */
#include "shop/rewards/UIGameplayRewardCooldownTimer.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "shop/ShopTexts.hpp"
#include "shop/rewards/GameplayReward.hpp"

DESCRIBE(UIGameplayRewardCooldownTimer) { FIELDS(_timerText, _timerSlider); }

void UIGameplayRewardCooldownTimer::ShowCooldownTimer()
{
    _rewardData = Owner().RequireInParent<GameplayReward>().SharedData();
    Show();
    _rewardData->OnCooldownTick.Add(this, &UIGameplayRewardCooldownTimer::OnTick);
    _rewardData->OnCooldownComplete.Add(this, &UIGameplayRewardCooldownTimer::OnComplete);
    _rewardData->OnUsed.Add(this, &UIGameplayRewardCooldownTimer::OnComplete); // a letter may end the cooldown
    _timerSlider->SetRange(0, _rewardData->CooldownMax);
    // Fills in text and bar at once instead of leaving old values until the next tick.
    OnTick();
}

void UIGameplayRewardCooldownTimer::OnTick()
{
    _timerText->SetText(ShopTexts::Time(FormatCooldown(_rewardData->Cooldown())));
    _timerSlider->SetValue(_rewardData->Cooldown());
}

void UIGameplayRewardCooldownTimer::OnComplete()
{
    _rewardData->OnCooldownTick.Remove(this, &UIGameplayRewardCooldownTimer::OnTick);
    Hide();
}

std::string UIGameplayRewardCooldownTimer::FormatCooldown(float seconds)
{
    const auto parts = TimeStaticService::FormatTimeSeparateDHMS(seconds);
    // Below a day, 0.4 seconds are raised to 1. From a day on, minutes and seconds are dropped:
    // 90061 seconds show just the day and the hour.
    if (parts.days.empty()) return TimeStaticService::FormatTime(std::max(seconds, 1.0f));
    return parts.hours.empty() ? parts.days : parts.days + " " + parts.hours;
}
