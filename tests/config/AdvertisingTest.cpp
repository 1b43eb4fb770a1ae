/*
 * Checks that whoever asks for an advertisement gets exactly one answer, whether it is watched,
 * skipped, missing, refused or switched off. The answers are collected as words in one string, so
 * their order and number are compared together.
 */
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/data/Assets.hpp"
#include "sdk/LocalSdk.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

class AdvertisingTest : public testing::Test {
public:
    Game game;
    std::string answers;

    void Ask()
    {
        AdvertisingAdapter::ShowRewardedAd([this](bool isEarned) { answers += isEarned ? "yes " : "no "; }, "chest");
    }
    void AskForInterstitial()
    {
        AdvertisingAdapter::ShowInterstitialAd("craft", [this] { answers += "closed "; });
    }
    // Empties the string as it is read, so each check sees only what has come since the last one.
    std::string Answers() { return std::exchange(answers, {}); }
};

TEST_F(AdvertisingTest, EverybodyIsAnsweredOnce)
{
    struct Case {
        LocalSdk::Ads ads;
        const char* answers;
        int counted; ///< of both
    };
    using Ads = LocalSdk::Ads;
    const Case cases[] = {{Ads::AreWatched, "yes closed ", 2},
                          {Ads::AreSkipped, "no closed ", 2},
                          {Ads::AreMissing, "no closed ", 0},
                          {Ads::AreRefused, "no closed ", 0}};
    for (const Case& one : cases) {
        LocalSdk::Get().ads = one.ads;
        // The counters are shared by the whole session and would otherwise carry over from case to
        // case.
        AdvertisingAdapter::ShowedRewardsSessionCount() = AdvertisingAdapter::ShowedInterstitialsSessionCount() = 0;
        Ask();
        AskForInterstitial();
        EXPECT_EQ(Answers(), one.answers) << int(one.ads);
        EXPECT_EQ(AdvertisingAdapter::ShowedRewardsSessionCount() +
                      AdvertisingAdapter::ShowedInterstitialsSessionCount(),
                  one.counted)
            << int(one.ads);
        EXPECT_FALSE(AdvertisingAdapter::isADPlaying());
    }

    LocalSdk::Get().ads = Ads::GoOn;
    Ask();
    // The first advertisement is still open, so the second request is refused at once, and the
    // first gets its answer when the advertisement ends.
    Ask();
    EXPECT_EQ(Answers(), "no ") << "one at a time";
    EXPECT_TRUE(AdvertisingAdapter::isADPlaying());
    LocalSdk::Get().EndAd(true);
    EXPECT_EQ(Answers(), "yes ");
    EXPECT_FALSE(AdvertisingAdapter::isADPlaying());
}

TEST_F(AdvertisingTest, WithoutAdsNobodyWaits)
{
    LocalSdk::Get().ads = LocalSdk::Ads::AreMissing;
    Assets::Require<ADSettings>("AD Settings").enableAds = false;
    Ask();
    AskForInterstitial();
    // Switched off, the reward is given, while a missing advertisement alone would mean "no".
    EXPECT_EQ(Answers(), "yes closed ");
    AdvertisingAdapter::TrackRewardedOffer("chest");
    EXPECT_EQ(game.CountLogged("enableAds = false"), 1);
}
