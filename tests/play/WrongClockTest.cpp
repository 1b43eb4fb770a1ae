/*
 * Starts a table of waits while the clock stands a month ahead, puts the clock right, and checks
 * that what is left of them fits a normal wait. Each row of the table pairs the call that starts a
 * wait with the one that reads its rest in seconds, so both tests can loop over the same rows. The
 * first test corrects the clock between two sessions through ReopenAfter, the second during play
 * through LetPass. Fuel and energy have no row and are checked by hand.
 */
#include "engine/platform/Files.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "shop/Customer.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"
#include "shop/rewards/chest/GoldChestSpawnService.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/videos/VideoCountGroupService.hpp"
#include "shop/vip/VipCustomTimerService.hpp"
#include "support/TestBalance.hpp"
#include "villagers/needs/ActivateFromTimerModule.hpp"
#include <regex>

namespace {
using Videos = VideoCountGroupService::GroupType;

/// The computer's clock was a month ahead, and is right again.
class WrongClock : TestBalance, public Customer {
protected:
    static ActivateFromTimerModule& Illness()
    {
        return *DiNodeExternal::Get<VillagersStateService>()->GetModuleInterface<ActivateFromTimerModule>(
            StateType::SickFromTimer);
    }
    static ExpeditionEnergy& Energy() { return Assets::Require<ExpeditionEnergy>("Expedition Energy"); }
    static GameplayRewardsService::GameplayRewardData& LentPickaxe()
    {
        return GameplayRewardsService::SharedDataOf(GameplayRewardType::SuperPickaxe);
    }

    struct Wait {
        const char* name;
        // The upper bound for left() once the clock is right: a rest counted from the wrong clock
        // would exceed it by about a month.
        double longest; ///< seconds
        std::function<void()> begin;
        std::function<double()> left; ///< seconds
    };
    const std::vector<Wait> waits{
        {"videos", 3600, [] { VideoCountGroupService::FindGroup(Videos::SkipTime)->StartRestoreTimer(); },
         [] { return VideoCountGroupService::FindGroup(Videos::SkipTime)->SecondsPassed(); }},
        {"free gems", 86400, [] { VideoCountGroupService::FindGroup(Videos::ShopGems)->Count(); },
         [] { return VideoCountGroupService::FindGroup(Videos::ShopGems)->SecondsPassed(); }},
        {"gold chest", 600, [] { DiNodeExternal::Get<GoldChestSpawnService>()->RunCooldown(600); },
         [] { return DiNodeExternal::Get<GoldChestSpawnService>()->Cooldown(); }},
        {"lent tool", 300, [] { LentPickaxe().RunCooldown(300, false); }, [] { return LentPickaxe().Cooldown(); }},
        {"illness", 600, [] { Illness().SetEnable(true); }, [] { return Illness().LostTime(); }},
        {"VIP", 7200, [] { IAPHandler::EnableVIP(false, 7200, true); },
         [] { return DiNodeExternal::Get<VipCustomTimerService>()->SecondsLeft(); }},
    };

    // 2,592,000 seconds, thirty times the longest wait in the table, so an end time taken from the
    // wrong clock cannot pass for a normal one.
    static constexpr double month = 30 * 86400;
    static bool IsFuelSold() { return Scenes::FindObject("Fuel Pallet(Clone)"); }
    // Two purchases use up the offer, and the pallet has to be gone after them. That starts the
    // wait for new fuel which both tests follow.
    void BuyFuelUntilItIsGone()
    {
        CompleteQuest(33);
        StandAt(11, 20);
        for (int purchase = 0; purchase < 2; ++purchase) {
            Press("Buy Pack");
            Press("Confirm");
            game.Run(3.2);
        }
        EXPECT_FALSE(IsFuelSold());
    }
};
}

TEST_F(WrongClock, NobodyWaitsLongerForItThanHeWouldHave)
{
    ReopenAfter(month);
    game.Run(0.3);
    for (const Wait& wait : waits) wait.begin();
    Energy().SpendEnergy(5);
    BuyFuelUntilItIsGone();

    ReopenAfter(-month);
    game.Run(0.3);
    // Read after the clock is right again, as the base for the check of stored moments below.
    const double opened = Time::Utc();
    for (const Wait& wait : waits) {
        EXPECT_GT(wait.left(), 0) << wait.name;
        EXPECT_LE(wait.left(), wait.longest) << wait.name;
    }
    EXPECT_FALSE(IsFuelSold());
    EXPECT_EQ(Energy().Energy(), 10);
    User::GetData().SaveData();

    // Whatever else is stored: no moment of it lies further ahead than the longest wait.
    static const std::regex moment(R"(\b1[89]\d{8}(\.\d+)?\b)");
    const std::string save = Files::Read(game.saveFile);
    // The pattern takes numbers of ten digits that begin with 18 or 19, with or without a
    // fraction.
    for (std::sregex_iterator found(save.begin(), save.end(), moment), end; found != end; ++found) {
        // Up to 100 characters before the number are kept, so that its key can be recognised here
        // and shown in a failure. Near the start of the save the window begins at 0 instead of a
        // negative index.
        const std::string entry = save.substr(std::max<long>(found->position() - 100, 0), 130);
        if (entry.find("persistant_data_timestamp") != entry.npos) continue; // it only says which copy is newer
        // 86400 is the longest wait of the table, and one second is left for the time that passed
        // between reading the clock and saving.
        EXPECT_LE(std::stod(found->str()), opened + 86400 + 1) << entry;
    }

    // Exactly the length of the lent tool's wait. The same five minutes bring one point of energy,
    // from 10 to 11, once it is recalculated.
    LetPass(300);
    EXPECT_LE(LentPickaxe().Cooldown(), 0);
    Energy().RecalculateEnergy();
    EXPECT_EQ(Energy().Energy(), 11);
    ReopenAfter(3600);
    game.Run(1.5);
    EXPECT_TRUE(IsFuelSold());
    LetPass(86400);
    for (const Wait& wait : waits)
        EXPECT_TRUE(wait.left() <= 0 || std::string_view(wait.name) == "illness") << wait.name;
}

TEST_F(WrongClock, WhoPutsItRightWhileHePlaysWaitsNoLongerEither)
{
    LetPass(month);
    for (const Wait& wait : waits) wait.begin();
    BuyFuelUntilItIsGone();
    LetPass(-month);
    for (const Wait& wait : waits)
        EXPECT_TRUE(wait.left() <= wait.longest || std::string_view(wait.name) == "VIP") << wait.name;

    CompleteQuest(34);
    game.frameLength = 0.25;
    // Not after 3500 seconds but before 3700: the fuel takes its normal hour, although it was
    // bought under the wrong clock. Frames of 0.25 seconds keep that hour to about 14,000 of them.
    EXPECT_FALSE(game.RunUntil(IsFuelSold, 3500));
    EXPECT_TRUE(game.RunUntil(IsFuelSold, 200));
}
