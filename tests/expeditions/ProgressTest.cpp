/*
 * Checks that an expedition's progress and the player's energy come through saves, restarts and
 * odd records as they should. The fixture looks both up anew on each call, so a test can go on
 * using them after a restart. Records are written straight into the prefs and read back by Load,
 * while energy is measured by moving the clock and asking for a recalculation. Logged problems are
 * counted as well, which pins down what has to pass in silence.
 */
#include "engine/data/ContentReader.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "kernel/time/Timestamps.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "save/SaveServicePrefs.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/Item.hpp"
#include "support/TestBalance.hpp"
#include "upgrades/Builder.hpp"

namespace {
class ExpeditionProgress : TestBalance, public Builder {
protected:
    // The tests write records here before Load, so this must be exactly the key under which
    // Harrowton keeps its own.
    static constexpr const char* townKey = "expedition_Harrowton Expedition.data";
    static ExpeditionData& Town() { return ExpeditionTo("Harrowton"); }
    static ExpeditionEnergy& Energy() { return Assets::Require<ExpeditionEnergy>("Expedition Energy"); }
    static ExpeditionTreasureType& Treasure(const char* name) { return Assets::Require<ExpeditionTreasureType>(name); }

    static void Author(ExpeditionData& data, const std::string& members)
    {
        ContentReader().ReadMembers(data.GetType(), &data, Json::Parse(members));
    }
    void LoadEnergy(int amount, const std::string& timestamp)
    {
        SaveServicePrefs::SetString("expedition_energy", WriteRecord(ExpeditionEnergy::SaveData{timestamp, amount}));
        Energy().Load();
    }
    // Moves only the clock and runs no frames, so the result is what the recalculation alone has
    // earned. Calls add up, since each starts at the time the last one left.
    int EnergyAfter(double seconds)
    {
        game.engine->clock.utc += seconds;
        Energy().RecalculateEnergy();
        return Energy().Energy();
    }
};
}

TEST_F(ExpeditionProgress, TheLayoutsComeInTheSameOrderEverywhere)
{
    // Each run of count entries holds every layout once: with three, the beginning splits into 0 1
    // 2, 0 2 1, 2 1 0 and 2 0 1.
    const std::pair<int, std::vector<int>> orders[] = {
        {1, {0, 0, 0}},
        {2, {0, 1, 0, 1, 0, 1}},
        {3, {0, 1, 2, 0, 2, 1, 2, 1, 0, 2, 0, 1}},
        {5, {0, 1, 2, 3, 4, 0, 2, 1, 4, 3, 1, 2, 3, 4, 0, 1, 0, 4, 2, 3}}};
    for (const auto& [count, beginning] : orders) {
        Author(Town(), R"({ "_maxLevels": )" + std::to_string(count) + "}");
        std::vector<int> order = Town().GetShuffledLevels();
        ASSERT_EQ(int(order.size()), 1000 * count);
        // A single layout can only follow itself, so neighbours must differ from a count of two
        // upwards.
        EXPECT_EQ(std::ranges::adjacent_find(order) == order.end(), count > 1) << "none twice in a row";
        // The index wraps round: three layouts give 3000 entries, so 3002 is entry 2, which holds
        // layout 2.
        EXPECT_EQ(Town().GetLoopedLevel(1000 * count + 2), beginning[2]);
        order.resize(beginning.size());
        EXPECT_EQ(order, beginning);
    }
}

TEST_F(ExpeditionProgress, AnEventKeepsItsOwnProgressAndTheLevelAfterItIsFresh)
{
    EXPECT_TRUE(SaveServicePrefs::GetString(townKey).starts_with(
        R"({"Level":0,"Event":"","NeedEraseProgress":false,"IsDisableEnter":false,"DisableEnterText":"COMING SOON",)"));
    EXPECT_EQ(Town().GetNormalizedProgress() + Town().GetNormalizedTargetProgress(), 0);

    // A lambda, so that the item is asked for again after the restart instead of being carried
    // over it.
    const auto screw = [] { return Item("Screw"); };
    Town().EnableEvent("HT7");
    Town().StartLevel();
    Town().TrackCollectedItem(*screw(), 3);
    Town().SetQuestCompleteCount(1);
    Treasure("Old Radio").SetComplete();
    game.Restart();
    EXPECT_TRUE(Town().IsEventStarted("HT7"));
    EXPECT_EQ(Town().CollectedResources().GetElementsCount(screw()), 3);
    EXPECT_FLOAT_EQ(Town().GetNormalizedProgress(), 1 / 3.0f);
    EXPECT_FALSE(Town().IsEventGoalComplete("HT7"));
    Town().UpdateGoalDescription();
    EXPECT_EQ(Town().GoalName(), "the farmer");

    Town().SetGoalComplete();
    EXPECT_TRUE(Treasure("Rescued Farmer").IsComplete());
    // Clears the goal, the quest count and the haul for the next level, but HT7 stays on record as
    // complete.
    Town().LevelUp();
    game.Restart();
    EXPECT_EQ(Town().Level(), 1);
    EXPECT_TRUE(Town().IsEventGoalComplete("HT7"));
    EXPECT_FALSE(Town().IsGoalComplete());
    EXPECT_EQ(Town().QuestsCompleteCount() + Town().CollectedResources().GetTotalCount(), 0);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(ExpeditionProgress, APlaceWithoutOrdinaryLevelsOpensOnlyForAnEvent)
{
    Author(Town(), R"({ "_disableGrindLevels": true })");
    // An unknown event is logged and not started, so it cannot open the place either.
    Town().EnableEvent("Tutor 9");
    EXPECT_FALSE(Town().IsAvailableToEnter());
    EXPECT_FALSE(Town().IsEventStarted("Tutor 9"));
    EXPECT_EQ(game.CountLogged("Event data not founded"), 1);
    Town().EnableEvent("HT7");
    EXPECT_TRUE(Town().IsAvailableToEnter());
}

TEST_F(ExpeditionProgress, ARepairedRecordIsNoDamageAndAWildCounterDoesNotCostTheEvent)
{
    SaveServicePrefs::SetString(townKey, R"({"Level":4,"Event":"HT7","LevelData":null,"LevelsData":[null,"{}"]})");
    Town().Load();
    EXPECT_EQ(Town().Level(), 4);
    EXPECT_EQ(game.CountProblems(), 0);

    // The largest int has no next level, so Load falls back to 0. The second Load must not report
    // the same thing again.
    SaveServicePrefs::SetString(townKey, R"({"Level":2147483647,"Event":"HT7"})");
    Town().Load();
    Town().Load();
    EXPECT_EQ(Town().Level(), 0);
    EXPECT_EQ(Town().TreasuresCount(), 2);
    EXPECT_EQ(game.CountProblems(), 1);
}

TEST_F(ExpeditionProgress, EnergyComesBackWhileHeIsAway)
{
    // 3499.9 seconds hold eleven whole steps of 300, so 3 becomes 14. The 199.9 left over put the
    // next point 100.1 seconds away.
    LoadEnergy(3, Timestamps::GetTimestampString(-3499.9f));
    EXPECT_EQ(Energy().Energy(), 14);
    EXPECT_EQ(Energy().CalculateTimeLeft(), "1m:40s");
    Energy().RestoreRV();
    EXPECT_EQ(Energy().Energy(), 15);
    EXPECT_EQ(Energy().CalculateTimeLeft(), "0m:0s");

    Energy().SpendEnergy(5);
    // Eleven is more than the ten that are left, so nothing is spent.
    Energy().SpendEnergy(11);
    EXPECT_EQ(EnergyAfter(299), 10);
    EXPECT_EQ(EnergyAfter(1), 11);
    // 450 seconds earn one point and leave 150 over: 11 + 1 - 5 = 7. The remainder is kept, so 150
    // more complete the next point.
    game.engine->clock.utc += 450;
    Energy().SpendEnergy(5);
    EXPECT_EQ(Energy().Energy(), 7) << "what time had earned comes first";
    EXPECT_EQ(EnergyAfter(150), 8);
}

TEST_F(ExpeditionProgress, EnergyFollowsTheTableThatComesAfterItsRecord)
{
    const auto importMaximum = [](const char* most) {
        Energy().Import(TableDataRow("Expedition Energy", {{"Max energy", most}}));
    };
    // Saved when full at 15; the higher maximum lets the count go on from there.
    Energy().Save();
    importMaximum("20");
    EXPECT_EQ(EnergyAfter(300), 16);

    // 17 lies above the maximum in force at loading, yet it is not cut, and the 301 seconds still
    // count once 20 arrives: 17 + 1 = 18.
    importMaximum("15");
    LoadEnergy(17, Timestamps::GetTimestampString(-301));
    importMaximum("20");
    EXPECT_EQ(Energy().Energy(), 18);
    EXPECT_EQ(game.CountProblems(), 0);

    // With a time that cannot be used the amount is kept and counting starts at the load, so 300
    // seconds give 3 + 1.
    for (const char* wild : {"soon", "-5", "99999999999"}) {
        LoadEnergy(3, wild);
        EXPECT_EQ(EnergyAfter(300), 4) << wild;
    }
    EXPECT_EQ(game.CountProblems(), 1);
}
