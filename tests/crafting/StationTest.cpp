/*
 * Plays crafting at the laboratory and around it: orders, skips, collecting, time spent away, the
 * list of stations and the tables that stand in the world. Tests act either through the window, by
 * taps, or straight on the process behind it, and then compare the slots as one short text from
 * Crafts. The helpers look the station up at each call, so they also work after the game has been
 * reopened. Crafts normally run one after another, and much here depends on which of them the
 * passing time counts for.
 */
#include "crafting/Crafter.hpp"
#include "crafting/radio/RadioSlotWindow.hpp"
#include "crafting/radio/UICraftTableButton.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/platform/Application.hpp"
#include "engine/platform/Files.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/storage/SaveFileRuntimeUtility.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/TestBalance.hpp"

// The order of the bases matters: TestBalance is set up before the Crafter that plays the game,
// and is taken down after it.
class StationTest : TestBalance, public Crafter {
protected:
    // Orders without the window; false means that the order was refused.
    static bool Order(std::string_view recipe = "Gas Can Lab Recipe")
    {
        return Lab().StartCraft(*Lab().GetRecipeSlot(Recipe(recipe)));
    }
    // A can costs 10 corn, so 10 of the 40 are left. That would pay for a fourth, so if one is
    // refused it is for want of a slot and not of corn.
    static void OrderThreeCans()
    {
        Give("Corn", 40);
        for (int can = 0; can < 3; ++can) Order();
    }
    void OpenWindow()
    {
        CraftStationBehaviour::ShowPopup(Station(), false);
        game.Run(0.5);
    }
    /// "ready 500 (600) -", to the nearest 10 s: one is ready, one runs, one waits, one slot is empty.
    static std::string Crafts()
    {
        std::string text;
        for (const auto& slot : Lab().ProcessSlots()) {
            // Rounding hides the moments that pass while windows open and close: 597.4 is shown as
            // 600.
            const std::string left = std::to_string(10 * int(std::round(slot->lostTime / 10)));
            // Empty is asked first and ready before paused, so each slot gets exactly one word.
            text += slot->IsEmpty() ? "-" : slot->isReadyGet ? "ready" : slot->isPause ? "(" + left + ")" : left;
            text += " ";
        }
        return text.substr(0, text.size() - 1);
    }
};

TEST_F(StationTest, TheWindowOrdersSkipsAndCollects)
{
    Give("Corn", 40);
    OpenWindow();
    EXPECT_TRUE(Reads("Laboratory") && Reads("40/10") && Reads("0/2"));
    Press("Craft");
    Press("Craft");
    Press("Craft");
    // The fourth press finds all three slots taken and must cost nothing: 40 less three times 10
    // leaves 10.
    Press("Craft");
    EXPECT_EQ(Crafts(), "600 (600) (600)");
    EXPECT_EQ(Carried("Corn"), 10);
    EXPECT_TRUE(Reads("In progress 3/3"));

    // A video takes 300 seconds off the craft that runs, so the first leaves 300 of 600 and the
    // second finishes it.
    SkipByVideo();
    EXPECT_EQ(Crafts(), "300 (600) (600)");
    SkipByVideo();
    EXPECT_TRUE(Shown<Element>("Done"));
    Press("Take");
    EXPECT_EQ(Carried("Gas Can"), 1);
    EXPECT_FALSE(Shown<Element>("Done")) << "its card still says that it is ready";
    // After the can is taken the others move up, and the one that now runs goes from 600 to 300.
    // Were it still bound to its old place, the skip could count for the wrong craft or twice.
    SkipByVideo();
    EXPECT_EQ(Crafts(), "300 (600) -") << "one skip counts once, also after the slots have changed places";
    EXPECT_TRUE(CountReported("ad_rewarded_workshop_skip_gas_can"));

    int closings = 0;
    CraftStationBehaviour::onCloseCraftStation.Add(game.engine.get(), [&](CraftStationEnumType) { ++closings; });
    Press("Close");
    EXPECT_EQ(closings, 1);
    // The closed window must be gone, not merely hidden, since this search also finds what is
    // inactive.
    EXPECT_FALSE(Scenes::FindComponent<UICraftStationPopup>(Scenes::Search::All));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(StationTest, TimeAwayCountsOnceAndOnlyForTheCraftThatRuns)
{
    game.engine->clock.utc = 1700000000; // so that it can be set back
    OrderThreeCans();
    // All slots are full. The refused order takes no corn and does not raise countCraft.
    EXPECT_FALSE(Order());
    EXPECT_EQ(Carried("Corn"), 10);
    EXPECT_EQ(Lab().GetRecipeSlot(Recipe("Gas Can Lab Recipe"))->countCraft, 3);
    EXPECT_TRUE(SaveServicePrefs::GetString("craft_station_laboratory")
                    .starts_with(R"({"recipeSlots":[{"recipe":{"instanceID":0},"toggleType":3,"isUnlock":true,)"));

    // The game opens an hour before it was closed. Negative time away counts as none, so nothing
    // is added to the 600.
    ReopenAfter(-3600);
    EXPECT_EQ(Crafts(), "600 (600) (600)") << "with the clock set back";
    game.engine->SetFocus(false);
    game.RunFrame(100);
    game.engine->SetFocus(true);
    EXPECT_EQ(Crafts(), "500 (600) (600)") << "without focus";
    game.engine->SetFocus(false);
    // This single frame of 100 seconds passes without focus, and the game is then closed for
    // another 100. Together they take 500 down to 300, so neither part may be lost or counted
    // twice.
    game.RunFrame(100);
    ReopenAfter(100);
    EXPECT_EQ(Crafts(), "300 (600) (600)") << "closed without focus";
    NoticeSleep(*game.engine, game.engine->clock.utc + 100);
    EXPECT_EQ(Crafts(), "200 (600) (600)") << "while the computer slept";
    // The running craft needs 200 of the 3600 seconds. The other 3400 are dropped, and the next
    // craft begins with its full 600.
    ReopenAfter(3600);
    EXPECT_EQ(Crafts(), "ready 600 (600)") << "what is left of the hour is not passed on";
}

TEST_F(StationTest, TimeOnTheMapAndInALevelCountsOnceForCraftsAndLevels)
{
    // Asked for anew at each use, because scenes are loaded in between.
    const auto workshop = [] { return UIManager::GetModule<UICraftTable>()->RecipeSlots().front(); };
    const auto stay = [this](int seconds) {
        // Short frames, as in play, so that time is counted little by little and not in one leap.
        for (int frame = 0; frame < seconds * 10; ++frame) game.RunFrame(0.1);
    };
    PanelOf(Open("Pickaxe Bench")).DebugBuy();
    // 1000 seconds are more than the 700 spent away, so the bench and the workshop are still
    // running at the end and their remaining time can be compared.
    TimerOf(Place("Pickaxe Bench")).ReplayTimer(1000, 1000);
    GivePriceOf(*Recipe("Plank Craft Table Recipe"));
    auto& table = *UIManager::GetModule<UICraftTable>();
    table.OnCraftSlot(*table.FindSlot(Recipe("Plank Craft Table Recipe")));
    workshop()->Timer().ReplayTimer(1000, 1000);
    OrderThreeCans();
    const double left = Time::Utc();

    SceneLoadUtility::LoadScene("3D Expedition World Map");
    stay(600);
    OpenLevel(game, "Loneranch", "0");
    stay(100);
    SceneLoadUtility::LoadScene("World_2");
    game.Run(0.1);
    const ProcessTimer& bench = TimerOf(Open("Pickaxe Bench"));
    const double away = Time::Utc() - left;
    ASSERT_NEAR(away, 700, 2);
    // The first can takes 600 of the 700 seconds and the next gets the other 100. Here the game
    // kept running, so the rest is passed on, unlike after a closed game.
    EXPECT_EQ(Crafts(), "ready 500 (600)");
    EXPECT_NEAR(bench.RemainingTimeFloat(), 1000 - away, 1.5);
    EXPECT_NEAR(workshop()->Timer().RemainingTimeFloat(), 1000 - away, 3.5) << "each record drops a fraction";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(StationTest, WithTheOrderSwitchedOffAllCraftsCatchUp)
{
    OrderThreeCans();
    // Switches the order off as a pinned remote table would, through the file of the remote cache.
    // It has to be written before the game opens again. JsonData is JSON inside a text, hence the
    // escaped quotes.
    SaveFileRuntimeUtility::WriteFile("remotes_cached_data", R"({ "data": [ { "UniqueName": "craftStationsJson",
        "Enabled": true, "JsonData": "{ \"Laboratory Config\": { \"Is Use Craft Order\": false } }" } ] })",
                                      ".json");
    ReopenAfter(3600);
    // The hour counts for each of the three crafts in full, so none has to wait for the one before
    // it.
    EXPECT_EQ(Crafts(), "ready ready ready");
}

TEST_F(StationTest, NothingThatIsPaidIsLost)
{
    for (const char* recipe : {"Aid Lab Recipe", "Gas Can Lab Recipe", "Gas Can Lab Recipe"})
        GivePriceOf(*Recipe(recipe));
    Order("Aid Lab Recipe");
    Order();
    // Taken right after the two orders, while the first aid kit is still being made and the can is
    // waiting; the last part of the test goes back to this point.
    const std::string save = Files::Read(game.saveFile);

    // After this the first craft has no time left, but no frame has yet marked it as ready. The
    // order that follows must not take its slot for an empty one.
    Lab().RemoveLostTime(*Lab().ProcessSlots()[0], -1);
    Order();
    game.RunFrame();
    EXPECT_EQ(Crafts(), "ready 600 (600)") << "a craft that has just reached 0 keeps its slot";
    // The bag accepts nothing more, and yet the two kits that were paid for must arrive.
    Bag().SetMaxItems(0);
    Lab().OnGet(*Lab().ProcessSlots()[0]);
    EXPECT_EQ(Carried("First Aid Kit"), 2);

    // The save names a recipe that the game does not know. Its slot becomes empty, and the can
    // that waited behind it starts to run instead of waiting for ever.
    ReopenAfter(0, StringUtilities::Replace(save, "Aid Lab Recipe", "Old Lab Recipe"));
    EXPECT_EQ(Crafts(), "- 600 -") << "the running recipe is gone";
    EXPECT_EQ(game.CountLogged("Не найден рецепт в WorkbenchRecipesCollection для загрузки: Old Lab Recipe"), 1);

    // One slot is given where the station has three; the other two are added as empty ones.
    Lab().SetProcessSlots({*Lab().ProcessSlots()[1]});
    EXPECT_EQ(Crafts(), "600 - -") << "a short list is filled up";
}

TEST_F(StationTest, AStationThatDeliversAtOnceFreesItsSlotsItself)
{
    // In this mode the goods come with the order: three cans are carried while their time still
    // runs.
    Lab().craftStationBehaviourType = CraftStationBehaviourType::GetOnStartTimer;
    OrderThreeCans();
    EXPECT_EQ(Carried("Gas Can"), 3);
    // Only the first craft runs, so only that one ends. Its slot frees itself without a Take, the
    // next begins with 600, and no can is given a second time.
    Lab().RemoveLostTimeAllSlots(600);
    game.RunFrame();
    EXPECT_EQ(Crafts(), "600 (600) -");
    EXPECT_EQ(Carried("Gas Can"), 3);

    auto& forge = *CraftStationBehaviour::Find(CraftStationEnumType::TechStation); // where crafts run side by side
    forge.Process().craftStationBehaviourType = CraftStationBehaviourType::GetOnStartTimer;
    GivePriceOf(*Recipe("Plate Tech Recipe"));
    CraftStationBehaviour::ShowPopup(forge, false);
    game.Run(0.5);
    Press("Craft");
    // The time ends while the window is open, so the window too must notice that the slot is free
    // and offer nothing to take.
    forge.Process().RemoveLostTimeAllSlots(1e6);
    game.Run(0.1);
    EXPECT_EQ(forge.Process().CountNotEmptyRecipe(), 0);
    EXPECT_FALSE(Shown<Button>("Take"));
}

TEST_F(StationTest, TabsFilterTheListAndWindowsLeaveNothingBehind)
{
    const auto countObjects = [] { return Scenes::FindComponents<Element>(Scenes::Search::All).size(); };
    OpenWindow();
    const auto tabs =
        RequireShown<Element>("Tabs").Owner().GetComponentsInChildren<Button>(SceneObject::Search::ActiveOnly);
    ASSERT_EQ(tabs.size(), 3u);
    Tap(*tabs[2]);
    EXPECT_TRUE(Reads("First Aid Kit") && !Reads("Gas Can"));

    // Counted with the window open, as it is again after the loop. Each round closes and opens it
    // once, so a single element left behind in each would raise the count by five. Hidden ones
    // count as well.
    const std::size_t before = countObjects();
    for (int opening = 0; opening < 5; ++opening) {
        Scenes::Require<UICraftStationPopup>().Hide();
        OpenWindow();
    }
    EXPECT_EQ(countObjects(), before);
}

TEST_F(StationTest, TheListPointsAtANewStationOnce)
{
    OrderThreeCans();
    auto& workshop = *UIManager::GetModule<UICraftTable>(); // which he knows already
    GivePriceOf(*Recipe("Plank Craft Table Recipe"));
    workshop.OnCraftSlot(*workshop.FindSlot(Recipe("Plank Craft Table Recipe")));
    // Marks the station as one he has not seen, by writing the field through the type's
    // description; the name here must follow the field's.
    ContentReader().ReadMembers(Station().GetType(), &Station(), Json::Parse(R"({ "_isNeedRadioInitTutor": true })"));
    const auto openList = [this] {
        DiNodeExternal::Get<UICraftTableButton>()->Show();
        game.Run(0.5);
    };
    openList();
    ASSERT_TRUE(Reads("Workshop") && Shown<Element>("Glove"));
    // Starts from the glove and goes up to its row, to see that it points at the laboratory and
    // not at the workshop, which is in the same list.
    const auto& row = RequireShown<Element>("Glove").Owner().RequireInParent<RadioSlotWindow>();
    EXPECT_TRUE(Shown<Element>("Laboratory", row.Owner()));
    Tap(ShownButton("Open", row.Owner()));
    game.Run(0.5);
    EXPECT_TRUE(Reads("In progress 3/3"));
    Press("Close");
    EXPECT_TRUE(Reads("Laboratory") && !Shown<Element>("Glove")) << "he has found it";
    // The first Close shut the station and led back to the list; this one shuts the list, so that
    // it has to be opened afresh.
    Press("Close");
    openList();
    EXPECT_TRUE(Reads("Laboratory") && !Shown<Element>("Glove"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(StationTest, ItsTableInTheWorldOpensItAndShowsItsWork)
{
    UpgradeRecipe* const locked = Recipe("Aid Lab Recipe");
    // Makes the locked recipe yield gas cans too. The table must leave it out, or it would still
    // promise cans further down, when the open recipe is used up.
    ContentReader().ReadMembers(locked->GetType(), locked, Json::Parse(R"({ "_levels": [ { "info": {
        "craftItem": { "item": "Gas Can", "count": 5 } } } ] })"));
    Lab().LockRecipe(locked);
    OrderThreeCans();
    const SceneObject& table = AddNear(3, R"({ "template": "Station Table" })");
    game.Run(1);
    const auto& finder = table.RequireInChildren<ResourceFinder>();
    EXPECT_TRUE(finder.HasResource(Item("Gas Can")) && finder.HasToCraft(Item("Gas Can")));
    EXPECT_TRUE(Shown<Element>("Large Gear", table));
    // Ends the first can. The finder then no longer reports a can to craft, although two more are
    // still in the slots.
    Lab().RemoveLostTime(*Lab().ProcessSlots().front(), CraftStationBehaviourData::ProcessSlotData::wholeTime);
    game.Run(0.1);
    EXPECT_FALSE(finder.HasToCraft(Item("Gas Can")));
    const std::string news = "ready in the\n<color=#1F6A9E>laboratory!</color>";
    EXPECT_TRUE(Reads(news));
    Press("CRAFT");
    EXPECT_TRUE(Reads("Laboratory") && Shown<Element>("Ready", table));
    EXPECT_FALSE(Reads(news)) << "over the window";
    Press("Take");
    EXPECT_FALSE(Shown<Element>("Ready", table)) << "its sign still says that it is ready";

    // Three cans were ordered, so a limit of 3 is now reached. The slots are emptied as well, so
    // that no can in work keeps the table on offer.
    Lab().GetRecipeSlot(Recipe("Gas Can Lab Recipe"))->maxCountCraft = 3;
    Lab().SetProcessSlots({});
    // Called by hand, because a limit written straight into the field tells nobody.
    Lab().onAnyUpdate();
    EXPECT_FALSE(finder.HasResource(Item("Gas Can"))) << "he has had all three";
    Lab().RestoreRecipe(Recipe("Gas Can Lab Recipe"));
    EXPECT_TRUE(finder.HasResource(Item("Gas Can")));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(StationTest, ATapOnATickOrItsNewsOpensWhatIsReadyThereAndAThumbWalksOn)
{
    const UpgradeRecipe* const plank = Recipe("Plank Craft Table Recipe");
    auto& workshop = *UIManager::GetModule<UICraftTable>();
    const auto makePlank = [&] {
        GivePriceOf(*plank);
        workshop.OnCraftSlot(*workshop.FindSlot(plank));
        // Skips the whole time, so the plank is ready but not yet taken.
        workshop.GetRecipeSlot(plank)->Timer().FullSkip();
    };
    const auto makeCan = [] {
        Give("Corn", 10);
        Order();
        Lab().RemoveLostTimeAllSlots(600);
    };
    const std::tuple<const char*, std::function<void()>, const char*> places[] = {
        {"Workshop", makePlank, "ready in the\n<color=green>workshop!</color>"},
        {"Station", makeCan, "ready in the\n<color=#1F6A9E>laboratory!</color>"}};
    for (const auto& [place, make, news] : places) {
        // Two metres south of the player, where a tap can reach both the tick and the news.
        SceneObject& table = AddNear(-2, std::string(R"({ "template": ")") + place + " Table\" }");
        game.Run(0.5);
        make();
        game.Run(0.5);
        for (const bool isTick : {false, true}) {
            const auto find = [&]() -> Component& {
                // The two branches give different types, so one is cast to the base they share.
                // The sign is looked up at each call and must therefore be showing every time.
                return isTick ? static_cast<Component&>(RequireShown<Element>("Tick", table))
                              : RequireShown<Text>(news);
            };
            const Vector3 before = PlayerRoot::Find()->GetPosition();
            // A drag that begins on the sign belongs to the walking thumb: the player has to move
            // and no window may open. Only the tap after it opens one.
            Drag(find(), {0, -60});
            EXPECT_GT(Distance(PlayerRoot::Find()->GetPosition(), before), 0.2f) << place << isTick;
            EXPECT_FALSE(Shown<Button>("Take")) << place << isTick;
            Tap(find(), 2);
            game.Run(0.5);
            EXPECT_TRUE(Shown<Button>("Take")) << place << isTick;
            // Closed without taking anything, so the craft stays ready and the tick is still there
            // for the second round.
            Press("Close");
        }
        // The next table is placed near the player too, so this one has to go first.
        table.Destroy();
    }
    EXPECT_EQ(game.CountProblems(), 0);
}
