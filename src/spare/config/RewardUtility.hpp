#pragma once
#include <functional>
#include <string>

/// Rewards that the player gets for a video, or for one unit of his hard currency if he has any.
class RewardUtility {
public:
    enum class SuccessType : int { None, ViewingAds, UseTickedAds };
    /// Tells `callback` whether the reward was paid for, and how.
    static void ShowRewardedAdWithHardCurrency(std::function<void(bool, SuccessType)> callback,
                                               const std::string& place);
};
