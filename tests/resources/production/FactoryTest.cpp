/*
 * Feeds wood to a saw that stands between two stocks and counts the planks, mostly across restarts
 * and reloaded saves. PlaceSaw waits until both stocks have loaded, so that counting begins with
 * the restored amounts. With its counts, three wood make a batch of two crafts, and each craft
 * takes a second and gives two planks. After each restart the saw is placed or looked up anew
 * before In and Out are used, since both go through it.
 */
#include "buildings/construction/FactoryBase.hpp"
#include "crafting/Crafter.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/platform/Files.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/TestBalance.hpp"

class FactoryTest : TestBalance, public Crafter {
protected:
    /// Far from the player, who would take its planks.
    /// `members`: of its `ResourcesFactory`, in place of the template's.
    void PlaceSaw(const std::string& members = "")
    {
        saw = game.Add(R"({ "id": "saw", "name": "Saw", "template": "Sawmill Machine", "position": [0, 0, 100],
            "set": { "ResourcesFactory": {)" +
                       members + R"(} },
            "components": [ { "FactoryBase": { "_resourcesFactory": "@saw" } }, { "TemplateSaveKeysContainer": {
                "_keyComponentBinding": { "@saw:ResourcesFactory": "saw", "@saw/Sawmill In": "in", "@saw/Sawmill Out": "out" } } } ] })")
                  .GetComponent<ResourcesFactory>();
        saw->SetInputCount(3);
        saw->SetOutputCount(2);
        // A failed ASSERT leaves only this helper, and the calling test runs on.
        ASSERT_TRUE(game.RunUntil([&] { return In().IsInit() && Out().IsInit(); }, 1));
    }
    ResourcesCargo& In() const { return *saw->ResourcesCargoInput(); }
    ResourcesCargo& Out() const { return *saw->ResourcesCargoOutput(); }
    /// All that it gives in that time.
    int TakePlanks(int seconds)
    {
        int planks = 0;
        // The stock is emptied before each second is run, so planks finished in the last second
        // are not counted. With 5 it is read at 0, 1, 2, 3 and 4 s.
        while (seconds--) {
            planks += Out().FillSlots();
            Out().RemoveAllResources();
            game.Run(1);
        }
        return planks;
    }

    Ref<ResourcesFactory> saw;
};

TEST_F(FactoryTest, SevenWoodGiveEightPlanksInOneRun)
{
    PlaceSaw();
    const double start = Time::Now();
    std::vector<double> ends;
    saw->onCraftCompleted.Add(saw.Get(), [&] { ends.push_back(Time::Now() - start); });
    In().AddResources(nullptr, 7);
    EXPECT_TRUE(game.RunUntil([&] { return bool(Shown<Slider>("Bar")); }, 1));
    EXPECT_LT(Shown<Slider>("Bar")->GetValue(), 0.1f) << "already in the first picture";
    // Six of the seven wood make two batches, 2 * 2 * 2 = 8 planks, in four crafts of a second
    // each. The seventh wood is too little for a batch and stays on the input.
    game.Run(6);
    EXPECT_EQ(Out().FillSlots(), 8);
    EXPECT_EQ(In().FillSlots(), 1);
    // Both batches belong to one run, so completion is reported once, after about 4 s, and not per
    // batch.
    ASSERT_EQ(ends.size(), 1u);
    EXPECT_NEAR(ends[0], 4, 0.2);
    EXPECT_EQ(Out().GetSource(), "Saw");

    EXPECT_GT(CountReported("ad_interstitial_craft"), 0);
    game.Restart();
    PlaceSaw();
    EXPECT_EQ(In().FillSlots(), 1);
    EXPECT_EQ(CountReported("ad_interstitial_craft"), 0);
}

TEST_F(FactoryTest, WhatLiesOnItsInputIsOfUseAlsoWhenAnUpdateLetsItSawSomethingElse)
{
    PlaceSaw();
    In().AddResources(nullptr, 2);
    game.Restart();
    PlaceSaw(R"("_input": { "resource": "Stone" })");
    // The two units from before the restart and this one make the three of a batch, hence four
    // planks, although the input now names another resource.
    In().AddResources(nullptr, 1);
    EXPECT_EQ(TakePlanks(5), 4);
}

TEST_F(FactoryTest, WhatDoesNotFitWaitsAndNoMomentOfQuittingLosesIt)
{
    PlaceSaw();
    Out().AddResources(nullptr, 9);
    In().AddResources(nullptr, 3);
    std::vector<std::string> saves;
    // The waits add up, so the saves are made at 0, 0.5, 1.05 and 3.05 s: before the craft, within
    // it, just after it, and while the saw is blocked.
    for (const double wait : {0.0, 0.5, 0.55, 2.0}) {
        game.Run(wait);
        User::GetData().SaveData();
        saves.push_back(Files::Read(game.saveFile));
    }
    // Of the first craft's two planks one found room and one waits, and the second craft has not
    // been made. That gives 9 + 2 + 2 = 13 once the output is emptied.
    EXPECT_EQ(saw->Save(), R"({"craftsLeft":1,"undelivered":1})");
    EXPECT_EQ(TakePlanks(5), 13);

    for (const std::string& save : saves) {
        game.Start(save);
        PlaceSaw();
        EXPECT_EQ(TakePlanks(5), 13);
    }
}

TEST_F(FactoryTest, AConveyorDeliversAtItsEndAndWhatRidesOnItIsNotLost)
{
    const std::string conveyor = R"("_useOutputConveyour": true, "_startPoint": "@saw/Sawmill In",
        "_endPoint": "@saw/Sawmill Out", "_moveSpeed": 1)";
    PlaceSaw(conveyor);
    const float ride = Distance(In().Owner().GetPosition(), Out().Owner().GetPosition());
    In().AddResources(nullptr, 3);
    // One second for the craft, then the ride, which at speed 1 takes as many seconds as the
    // distance. The checks lie 0.2 s before and after the arrival.
    game.Run(1 + ride - 0.2);
    EXPECT_EQ(Out().FillSlots(), 0);
    EXPECT_EQ(Scenes::RequireObject("Plank View(Clone)").GetScale(), Vector3::one);
    game.Run(0.4);
    EXPECT_EQ(Out().FillSlots(), 2);

    game.Restart();
    PlaceSaw(conveyor);
    // Two planks had arrived before the restart, and the batch's other two must still come.
    EXPECT_EQ(TakePlanks(3), 4);
}

TEST_F(FactoryTest, ARowWithoutASpeedFoldsTheMultipliersIntoTheBase)
{
    PlaceSaw();
    FactoryBase& base = saw->Require<FactoryBase>();
    saw->SetMultiplier(2);
    // The row gives only an output, yet the export carries a speed, with the multiplier of 2
    // worked into it.
    base.Import(TableDataRow("Saw", {{"Output", "3"}}));
    EXPECT_EQ(base.Export().TryGetValue("Craft Per Second", 0.f), 4);
    EXPECT_ANY_THROW(base.Import(TableDataRow("Saw", {{"Output", "0"}}))) << "it would eat all wood for nothing";
    EXPECT_ANY_THROW(base.Import(TableDataRow("Saw", {{"Craft Per Second", "0"}}))) << "it would stand still";
    // Still the 3 of the first import, so the refused rows left the count alone.
    EXPECT_EQ(saw->OutputSettings().count, 3);
}

TEST_F(FactoryTest, TheValleysSawmillLosesAndDoublesNothingWheneverTheGameIsKilled)
{
    const auto open = [this] { saw = Open("Sawmill").GetComponentInChildren<ResourcesFactory>(); };
    open();
    game.Run(1);
    PanelOf(Place("Sawmill")).DebugBuy();
    ASSERT_TRUE(game.RunUntil([&] { return In().IsInit() && Out().IsInit(); }, 40));
    In().AddResources(nullptr, 2 * saw->InputSettings().count);

    // Of each state that the run passes through, the first frame.
    std::map<std::string, std::string> saves;
    game.RunUntil([&] {
        // The output's count is joined to the saw's own record, so that a change in either makes a
        // new state. try_emplace stores an empty save first, which is filled only when the state
        // is new.
        const auto [state, isNew] = saves.try_emplace(saw->Save() + std::to_string(Out().FillSlots()));
        if (isNew) {
            User::GetData().SaveData();
            state->second = Files::Read(game.saveFile);
        }
        return Out().FillSlots() == 8;
    });
    // Guards the loop below, which would prove little if the run had shown only a few states.
    EXPECT_GE(saves.size(), 6u);
    for (const auto& [state, save] : saves) {
        // Each save is played on as if the game had ended in that frame, and all must come to the
        // same 8 planks with no wood left over.
        game.Start(save);
        open();
        game.Run(6);
        EXPECT_EQ(Out().FillSlots(), 8) << state;
        EXPECT_EQ(In().FillSlots(), 0) << state;
    }
}

TEST_F(FactoryTest, TheSawmillsSecondLevelKeepsItsLargerStock)
{
    const auto open = [this] {
        saw = Open("Sawmill").GetComponentInChildren<ResourcesFactory>();
        game.Run(1);
    };
    open();
    EXPECT_FALSE(In().Owner().IsActive()) << "it is not built yet";
    for (int level = 0; level < 2; ++level) {
        PanelOf(Place("Sawmill")).DebugBuy();
        TimerOf(Place("Sawmill")).FullSkip();
        game.Run(4);
    }
    // Filled only after both purchases, so the restart has to bring back the level's room together
    // with the goods.
    Out().AddResources(nullptr, 20);
    In().AddResources(nullptr, 35);

    game.Restart();
    open();
    EXPECT_TRUE(Scenes::FindObject("Sawmill Engine(Clone)"));
    EXPECT_EQ(Out().FillSlots(), 20);
    EXPECT_EQ(In().FillSlots(), 35);
    EXPECT_EQ(game.CountProblems(), 0);
}
