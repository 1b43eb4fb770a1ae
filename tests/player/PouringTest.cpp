/*
 * Checks how the player empties his bag into building sites and stockpiles simply by standing near
 * them. Goods leave the bag in portions that start at one piece and grow while he pours, and a
 * pause makes them small again. The tests compare three places that must agree: the bag, what a
 * site still misses, and the filled slots of a pile. Time matters throughout, so most checks
 * follow a fixed stretch of game time.
 */
#include "engine/data/Scenes.hpp"
#include "engine/navigation/Navigation.hpp"
#include "engine/time/Time.hpp"
#include "player/PlayerAtWork.hpp"
#include "resources/pickups/ItemView.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/TestBalance.hpp"

namespace {

class Pouring : TestBalance, public PlayerAtWork {
protected:
    // A site placed again under the same key after a restart takes up its saved progress, and
    // different keys keep sites apart.
    static std::string SavedAs(const std::string& key)
    {
        return R"("components": [ { "TemplateSaveKeysContainer": { "_keyComponentBinding": { "@it": ")" + key +
               "\" } } } ]";
    }
    CraftableObject& Site(const std::string& key, Vector2 place, int wood, int stone)
    {
        return Place(
                   "Build Site", place,
                   SavedAs(key) +
                       R"(, "set": { "CraftableObject": { "_disableAtComplete": false, "_recipe": { "_requiredResources": [
                          { "_craftResource": "Wood", "count": )" +
                       std::to_string(wood) + R"( }, { "_craftResource": "Stone", "count": )" + std::to_string(stone) +
                       " } ] } } }")
            .Require<CraftableObject>();
    }
    /// For 20 wood.
    ResourcesCargo& Pile(const std::string& key, Vector2 place, const std::string& members = "")
    {
        return Place("Stockpile", place, SavedAs(key) + R"(, "set": { "ResourcesCargo": {)" + members + "} }")
            .Require<ResourcesCargo>();
    }
    static int Missing(const CraftableObject& site, std::string_view item)
    {
        // A site without a slot for the item needs no more of it, hence zero.
        const auto slot = site.GetRequiredResourcesCollection().GetSlot(Item(item));
        return slot ? slot->amount : 0;
    }
    /// From now on, the wood that leaves the bag.
    void NotePortions()
    {
        // What leaves has a negative delta and is noted as a positive number. Wood put into the
        // bag would be noted as a negative one, so this is called after the bag has been filled.
        Bag().OnSlotChanged.Add(&Player(), [this](const auto& change) {
            if (change.element == Item("Wood")) portions.push_back(-change.delta());
        });
    }

    std::vector<int> portions;
};

}

TEST_F(Pouring, ABridgeIsFilledInAFewSecondsByGrowingPortions)
{
    Bag().Add(Item("Wood"), 105);
    Bag().Add(Item("Stone"), 20);
    NotePortions();
    const CraftableObject& site = Site("bridge", {0, 2}, 100, 20);
    game.Run(0.6);
    EXPECT_EQ(Doing(1), "drop-cubes");
    EXPECT_FALSE(Scenes::FindComponents<ItemView>().empty());

    // Together with the 0.6 seconds above, the site must take longer than 2 seconds and less than
    // 4.
    EXPECT_FALSE(game.RunUntil([&] { return site.IsCraftComplete(); }, 1.4));
    ASSERT_TRUE(game.RunUntil([&] { return site.IsCraftComplete(); }, 2));
    EXPECT_EQ(std::pair(Carried("Wood"), Carried("Stone")), std::pair(5, 0));
    EXPECT_EQ(portions.front(), 1);
    // The last portion is left out, because it is cut to what the site still needs and may be
    // smaller than the one before.
    EXPECT_TRUE(std::is_sorted(portions.begin(), portions.end() - 1));
    EXPECT_EQ(std::ranges::max(portions), 4);

    game.Run(0.6);
    EXPECT_EQ(Doing(1), "none");
    EXPECT_TRUE(Scenes::FindComponents<ItemView>().empty());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Pouring, HeIsAsQuickOnEveryScreen)
{
    std::vector<double> atSites, atPiles;
    for (const double rate : {30, 50, 60, 144}) {
        game.frameLength = 1 / rate;
        // Each rate has its own keys, so no site or pile starts with what an earlier round filled
        // in.
        const std::string key = std::to_string(int(rate));
        const auto measure = [&](const auto& isFull) {
            const double start = Time::Now();
            game.RunUntil(isFull, 9);
            const double seconds = Time::Now() - start;
            game.Run(1); // so that he begins small again
            return seconds;
        };
        // 100 for the site and 20 for the pile, so the bag is empty again after each round.
        Bag().Add(Item("Wood"), 120);
        CraftableObject& site = Site("site " + key, {0, 2}, 100, 0);
        atSites.push_back(measure([&] { return site.IsCraftComplete(); }));
        site.Owner().DestroyNow();
        ResourcesCargo& pile = Pile("pile " + key, {0, 1});
        atPiles.push_back(measure([&] { return pile.FillSlots() == 20; }));
        pile.Owner().DestroyNow();
    }
    for (const auto& times : {atSites, atPiles}) EXPECT_NEAR(std::ranges::min(times), std::ranges::max(times), 0.15);
}

TEST_F(Pouring, HeGivesWhatHeHasAndBeginsSmallAfterAPause)
{
    Bag().Add(Item("Wood"), 40);
    Bag().Add(Item("Stone"), 3);
    const CraftableObject& site = Site("hut", {0, 2}, 100, 5);
    game.Run(3);
    // 100 less his 40 wood, and 5 less his 3 stones.
    EXPECT_EQ(std::pair(Missing(site, "Wood"), Missing(site, "Stone")), std::pair(60, 2));
    EXPECT_EQ(Doing(1), "none");

    Bag().Add(Item("Wood"), 3);
    NotePortions();
    game.Run(1);
    // Portions still at their grown size would have taken the three pieces in fewer steps.
    EXPECT_EQ(portions, (std::vector{1, 1, 1}));
}

TEST_F(Pouring, HeStaysWithHisSiteUntilItIsDoneOrHeLeavesIt)
{
    const CraftableObject& west = Site("west", {-1.5f, 0}, 30, 1);
    const CraftableObject& east = Site("east", {1, 0}, 30, 1);
    Site("closed", {0, 0.5f}, 30, 1).SetInteractable(false); // he passes over it
    game.Run(0.1);
    // West is now nearer, but he chose east from the middle, where it was 1 m away against 1.5,
    // and the 5 wood still go there.
    Put({-1, 0});
    Bag().Add(Item("Wood"), 5);
    game.Run(1);
    EXPECT_EQ(std::pair(Missing(west, "Wood"), Missing(east, "Wood")), std::pair(30, 25));

    // Going out of reach ends his tie to east, so on his return he picks the nearer west.
    Put({-1, 8});
    game.Run(0.1);
    Put({-1, 0});
    Bag().Add(Item("Wood"), 40);
    Bag().Add(Item("Stone"), 1);
    game.Run(4);
    EXPECT_TRUE(west.IsCraftComplete());
    // Of the 40 wood west takes 30, and the other 10 bring east from 25 down to 15.
    EXPECT_EQ(Missing(east, "Wood"), 15) << "the finished site is nearer, and still there";
}

TEST_F(Pouring, KilledAtAnyMomentHeHasEitherTheWoodOrTheSite)
{
    constexpr int wood = 3;
    for (int savedAt = 0; savedAt < 10; ++savedAt) {
        SCOPED_TRACE(testing::Message() << "a save begins after frame " << savedAt);
        const std::string key = "site" + std::to_string(savedAt);
        // Clears what the round before left, so that each one starts with exactly three pieces.
        Bag().RemoveSlot(Item("Wood"));
        Bag().Add(Item("Wood"), wood);
        Bag().Add(Item("Stone"), 1);
        Site(key, {0, 2}, wood, 1);
        for (int frame = 0; frame < savedAt; ++frame) game.RunFrame();
        // The save begins at a different point of the pouring in each round and gets three frames
        // before the game is killed.
        User::GetData().SaveDataAsync();
        for (int frame = 0; frame < 3; ++frame) game.RunFrame();

        game.KillAndRestart();
        GoUp();
        // Ten metres away, so that he can't pour again before the state is read.
        CraftableObject& site = Site(key, {0, 10}, wood, 1);
        // With one piece given, the bag must hold 2 and the site miss 2. A save that caught only
        // one side of the transfer would lose or double a piece.
        EXPECT_EQ(Carried("Wood"), site.IsCraftComplete() ? 0 : Missing(site, "Wood"));
        site.Owner().DestroyNow();
    }
}

TEST_F(Pouring, TheNearestStockpileIsFilledEverFasterAndTheRestStaysInTheBag)
{
    const ResourcesCargo& far = Pile("far", {-1.6f, 0});
    const ResourcesCargo& near = Pile("near", {1.5f, 0});
    // Sends him out of reach and back, so that he chooses with both piles already there, at 1.5 m
    // and 1.6 m.
    Put({0, -8});
    game.Run(0.5);
    Put({0, 0});
    Bag().Add(Item("Wood"), 26);
    NotePortions();
    game.Run(0.5);
    EXPECT_EQ(Doing(1), "drop-cubes");
    // Checked in the middle of pouring: a piece is either in the bag or in the pile, never
    // uncounted on its way.
    EXPECT_EQ(near.FillSlots() + Carried("Wood"), 26);
    game.Run(2);
    // The pile is full at 20, and the 6 left over don't go on to the far one.
    EXPECT_EQ((std::vector{near.FillSlots(), far.FillSlots(), Carried("Wood")}), (std::vector{20, 0, 6}));
    EXPECT_EQ(portions.front(), 1);
    EXPECT_GT(std::ranges::max(portions), 1);
    EXPECT_EQ(Doing(1), "none");
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Pouring, AStockpileTakesOnlyItsOwnItemAndOnlyIfHeMayAdd)
{
    Bag().Add(Item("Stone"), 4);
    const ResourcesCargo& open = Pile("open", {0, 1.5f});
    game.Run(1);
    // He leaves the open pile before he gets wood, which it would take.
    Put({10, 0});
    Bag().Add(Item("Wood"), 4);
    const ResourcesCargo& closed = Pile("closed", {10, 1.5f}, R"("playerCanAddResources": false)");
    game.Run(1);
    EXPECT_EQ((std::vector{open.FillSlots(), closed.FillSlots(), Carried("Stone"), Carried("Wood")}),
              (std::vector{0, 0, 4, 4}));
}

TEST_F(Pouring, HeWalksOverAStockpileWhereOthersGoRound)
{
    Pile("pile", {0, 2});
    game.Run(0.2);
    const Vector3 beyond{0, floor, 4};
    // The straight way crosses an edge of the navigation mesh, so others have to walk round the
    // pile.
    EXPECT_TRUE(Navigation::MeetsEdge(Player().GetPosition(), beyond));
    game.HoldStick({0.4f, 0.9f}); // north
    EXPECT_TRUE(game.RunUntil([&] { return Distance(Player().GetPosition(), beyond) < 0.5f; }, 1.2));
}
