/*
 * Asks for the same reward three times and records how it was paid: with the only unit of hard
 * currency, then by a video as none is left, and at last not at all, because ads are skipped.
 */
#include "spare/config/RewardUtility.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/LocalSdk.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

TEST(RewardUtility, ARubyPaysInsteadOfAVideo)
{
    Game game;
    using Type = RewardUtility::SuccessType;
    std::vector<std::pair<bool, Type>> paid;
    const auto ask = [&] {
        RewardUtility::ShowRewardedAdWithHardCurrency([&](bool isPaid, Type how) { paid.emplace_back(isPaid, how); },
                                                      "chest");
    };
    User::GetData().AddMoneys(1, MoneyType::HardCurrency);
    ask();
    EXPECT_EQ(User::GetData().GetMoneys(false, MoneyType::HardCurrency), 0);
    ask();
    // The balance is 0 by now, so the ad alone decides.
    LocalSdk::Get().ads = LocalSdk::Ads::AreSkipped;
    ask();
    EXPECT_EQ(paid, (std::vector<std::pair<bool, Type>>{
                        {true, Type::UseTickedAds}, {true, Type::ViewingAds}, {false, Type::None}}));
}
