/*
 * Pays for a reward with one unit of hard currency if the wallet holds any, and otherwise with a
 * rewarded video. The first way answers the callback before the function returns, the second when
 * the ad adapter calls `onEnd`.
 */
#include "spare/config/RewardUtility.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/platform/Log.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

void RewardUtility::ShowRewardedAdWithHardCurrency(std::function<void(bool, SuccessType)> callback,
                                                   const std::string& place)
{
    UserData& wallet = User::GetData();
    if (wallet.GetMoneys(false, MoneyType::HardCurrency) >= 1) {
        // Paid before the callback runs, so the callback already sees the lowered balance.
        wallet.RemoveMoneys(1, MoneyType::HardCurrency, false, 0);
        callback(true, SuccessType::UseTickedAds);
        return Log::Info("Use tickets");
    }
    const auto onEnd = [callback = std::move(callback)](bool isEarned) {
        callback(isEarned, isEarned ? SuccessType::ViewingAds : SuccessType::None);
    };
    AdvertisingAdapter::ShowRewardedAd(onEnd, place);
}
