/*
 * Drives the craft table inside a running game: a test gives items, orders crafts, lets game time
 * pass and then compares the table's state with the texts and buttons on screen. Orders placed
 * with Order go straight to the table and work while its window is closed, whereas Press and Tap
 * need a button that is shown, which is why OpenWindow often comes first. Crafts() condenses the
 * recipe slots into one line, so a whole queue can be checked at once. The helpers look up the
 * table and its slots anew on each call, so they can be used again after a restart. Several tests
 * overwrite a recipe with JSON to reach cases that the plank and the frame do not offer by
 * themselves.
 */
#include "crafting/Crafter.hpp"
#include "crafting/radio/RadioWindow.hpp"
#include "crafting/radio/UICraftTableButton.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/workshop/CraftTable.hpp"
#include "crafting/workshop/CraftTableTutorialService.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "crafting/workshop/window/UICraftTableSlot.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/platform/Files.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "support/TestBalance.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/RaiseLevel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

// TestBalance stands before Crafter because base classes are constructed in the order in which
// they are listed and destroyed in the reverse order. Swapping the two would change what is in
// place when Crafter is constructed.
class WorkshopTest : TestBalance, public Crafter {
protected:
    static UICraftTable& Table() { return *UIManager::GetModule<UICraftTable>(); }
    static UpgradeRecipe* Plank() { return Recipe("Plank Craft Table Recipe"); }
    static UpgradeRecipe* Frame() { return Recipe("Wooden Frame Table Recipe"); }
    // Dereferences the slot it finds, so the recipe has to be one that the table lists. Tapping
    // this button goes through its interactive state, which Order bypasses.
    static Button& CraftButtonOf(const UpgradeRecipe* recipe)
    {
        return Table().FindSlot(recipe)->uiCraftSlot->TargetTutorial()->Require<Button>();
    }
    static CraftTableTutorialService& Tutorial() { return *DiNodeExternal::Get<CraftTableTutorialService>(); }

    void OpenWindow()
    {
        Table().Show();
        game.Run(0.5);
    }
    // The counter is tested before it is decreased, so 3 gives three orders and 0 gives none. A
    // negative number would not end the loop in any useful time. Nothing reports an order that is
    // refused, so the test has to check the slots or the materials itself.
    static void Order(const UpgradeRecipe* recipe, int times = 1)
    {
        while (times--) Table().OnCraftSlot(*Table().FindSlot(recipe));
    }
    /// "ready 6 (10) -": one is ready, one has 6 s left, one waits with 10 s, one slot is empty.
    static std::string Crafts()
    {
        std::string text;
        for (const auto& slot : Table().RecipeSlots()) {
            // Rounded to whole seconds, so the short waits between two steps don't matter: 5.7 s
            // left reads as 6, but 5.4 s as 5.
            const std::string left = std::to_string(int(std::round(slot->Timer().RemainingTimeFloat())));
            const bool isReady = slot->CurrentState() == UICraftTableRecipeSlot::State::Complete;
            // The order of the questions counts: an empty slot is "-" whatever its timer holds, a
            // complete one is "ready" even if its timer is paused, and only then do brackets tell
            // a waiting craft from the running one.
            text += slot->IsEmpty() ? "-" : isReady ? "ready" : slot->Timer().IsPause() ? "(" + left + ")" : left;
            text += " ";
        }
        // Drops the blank after the last slot. Without slots the length wraps round to the largest
        // value, and substr then still returns an empty text.
        return text.substr(0, text.size() - 1);
    }
    // True if the centres lie less than 70 pixels apart. The hand and the button are tested first,
    // so a missing one gives false, and RequireShown is reached only when there is a button to
    // measure.
    static bool HandPointsAt(std::string_view button)
    {
        const auto* const hand = Shown<Element>("Glove");
        return hand && Shown<Button>(button) && Distance(PixelOf(*hand), PixelOf(RequireShown<Button>(button))) < 70;
    }
};

TEST_F(WorkshopTest, CraftsRunOneAfterTheOtherAndAreCollected)
{
    Give("Wood", 9);
    OpenWindow();
    // "9/2" is what he carries against the price of one plank. Three orders therefore cost 6 and
    // leave 3 Wood, which would pay for a fourth if there were a slot for it.
    EXPECT_TRUE(Reads("9/2") && Reads("FIND BLUEPRINT") && Reads("In progress 0/3"));
    for (int tap = 0; tap < 4; ++tap) Press("Craft");
    // Only the first craft runs, and about two of its six seconds have gone by during the presses.
    // The brackets show that the other two have not begun.
    EXPECT_EQ(Crafts(), "4 (6) (6)");
    EXPECT_EQ(Carried("Wood"), 3) << "the fourth found no slot";
    EXPECT_EQ(Table().GetRecipeCraftCount(Plank()), 3);

    SkipByVideo();
    EXPECT_TRUE(CountReported("ad_rewarded_workshop_skip_plank"));
    std::string source;
    // The callback writes into a local variable, so it must not be called after this test has
    // returned. It notes the place that the bag names as the origin of the change.
    Bag().OnSlotChanged.Add(&Table(), [&](const ChangeArgs& change) { source = change.place; });
    // Sets the limit to exactly what the bag holds now, so there is no room left when the plank is
    // taken. It has to come before the press on Take.
    Bag().SetMaxItems(Bag().GetSlotsItemsCount());
    EXPECT_GT(PixelOf(ShownButton("Take")).y, PixelOf(ShownButton("SKIP")).y) << "on top of the one under way";
    Press("Take");
    EXPECT_EQ(Carried("Plank"), 1) << "although his bag is full";
    EXPECT_EQ(std::ranges::count(ShownTexts(), "+1"), 2) << "in its slot, and over him";
    EXPECT_TRUE(Reads("In progress 2/3"));
    // Only the end of the line is compared, because the craft that now runs has already used some
    // time. The taken craft leaves its gap at the end: the others have moved up.
    EXPECT_TRUE(Crafts().ends_with(" (6) -")) << Crafts();
    EXPECT_TRUE(CountReported("craft_station_get_item"));
    EXPECT_EQ(source, "workbench");

    Press("Close");
    // Nine seconds are enough for the second craft, but not for the 12 s that the second and third
    // need together. The message has to appear with the window closed.
    game.Run(9);
    EXPECT_TRUE(Reads("ready in the\n<color=green>workshop!</color>"));
    game.KillAndRestart();
    EXPECT_EQ(Carried("Plank"), 1);
    // A finished craft keeps its slot until it is taken, so the two that are left still fill two
    // of the three slots after the restart.
    EXPECT_EQ(Table().CountEmptyCraft(), 1);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorkshopTest, WhoTapsInHasteFindsItOpenAndTakesAllThatIsReady)
{
    game.Start(Files::Read("tests/migrations/valley-0.2.json"));
    const auto goTo = [&](Vector3 place) {
        PlayerRoot::Find()->SetPosition(place);
        game.Run(2);
    };
    // Waits for the moment at which the button is larger than its normal size. The taps then fall
    // into its animation, where they could get lost or count twice.
    const auto swells = [] { return ShownButton("CRAFT").Owner().GetLocalScale().x > 1.01f; };
    for (const int taps : {3, 10}) {
        // Leaves the zone first. Otherwise he would already stand in it in the second round, and
        // the button would have no reason to appear anew.
        goTo({});
        goTo(Scenes::Require<CraftTable>().Owner().RequireChild("Zone").GetPosition());
        EXPECT_TRUE(game.RunUntil(swells, 2)) << "also when he comes back";
        Tap("CRAFT", taps);
        game.Run(1);
        EXPECT_TRUE(Table().IsShow()) << taps;
        Press("Close");
    }

    Give("Wood", 6);
    // Three planks take 18 s one after the other, so all are ready after the 30 s below. The plank
    // count is read before anything is collected, and three quick taps on one button must then
    // bring all three.
    Order(Plank(), 3);
    game.Run(30);
    const int planks = Carried("Plank");
    Tap("CRAFT");
    game.Run(1);
    Tap("Take", 3);
    EXPECT_EQ(Carried("Plank"), planks + 3);
}

TEST_F(WorkshopTest, TimeAwayIsSpentOnceInTheOrderOfTheCrafts)
{
    Give("Wood", 6);
    Order(Plank(), 3);
    // Keeps the save as it is directly after the orders. Each case below starts from this copy, so
    // no case inherits the progress of the one before.
    const std::string save = Files::Read(game.saveFile);
    const double saved = Time::Utc();
    // Seconds away, and what the queue looks like then. After 14 s the first two crafts have used
    // 6 s each and the third has had 2 s, so 4 are left. The huge value finishes everything, and
    // the negative one stands for a clock that was set back, which must neither add time nor take
    // any.
    const std::pair<double, const char*> cases[] = {
        {4, "2 (6) (6)"},      {6, "ready 6 (6)"},          {12, "ready ready 6"},
        {14, "ready ready 4"}, {1e12, "ready ready ready"}, {-3600, "6 (6) (6)"}};
    for (const auto& [away, crafts] : cases) {
        // The clock has been moved by the earlier cases, so the wait is worked out from the
        // current time to reach the same moment after the save. The extra 0.01 s puts it just past
        // the borders at 6 and 12 s.
        ReopenAfter(saved + away + 0.01 - Time::Utc(), save);
        EXPECT_EQ(Crafts(), crafts) << away;
        EXPECT_EQ(Carried("Wood"), 0);
        // A clock that runs backwards can be tried only by reopening. The part below would need a
        // frame of negative length.
        if (away < 0) continue;

        ReopenAfter(saved - Time::Utc(), save);
        game.engine->SetFocus(false);
        // The whole absence is a single long frame without focus. With the 0.3 s after it the
        // total is 0.2 s more than the case names: for 6 s the second craft has 5.8 s left, which
        // still reads as 6.
        game.RunFrame(away - 0.1);
        game.engine->SetFocus(true);
        game.Run(0.3);
        EXPECT_EQ(Crafts(), crafts) << away << " s minimised";
    }

    ReopenAfter(saved - Time::Utc(), save);
    game.engine->SetFocus(false);
    game.RunFrame(3);
    ReopenAfter(1);
    // Of the 6 s, 3 went by without focus and 1 while the game was closed, which leaves 2 less the
    // time that starting takes. Had either span been lost or counted twice, the result would fall
    // outside the tolerance.
    EXPECT_NEAR(Table().GetActiveRecipeSlot()->Timer().RemainingTimeFloat(), 1.5, 0.8) << "closed without focus";
    game.engine->SetFocus(false);
    game.RunFrame(9);
    ReopenAfter(0);
    // 3, 1 and 9 seconds make 13, and the two starts account for roughly one more. Of these 14 s
    // the first two crafts use 12, so the third has 4 left.
    EXPECT_EQ(Crafts(), "ready ready 4") << "which the crafts that wait have used, too";
}

TEST_F(WorkshopTest, TheTutorialLeadsThroughOneCraftAlsoAcrossARestart)
{
    Table().UnlockRecipe(Frame(), true, false);
    // Pays for the frame in advance, so that its button stays locked because of the tutorial and
    // not because something is missing.
    Give("Plank", 4);
    Give("Screw", 4);
    // No recipe is named here, and the checks below show that the tutorial then settles on the
    // plank. The restart comes before the window is first opened, so the tutorial has to be taken
    // from the save.
    Tutorial().SetTutorial(nullptr, true, CraftTableTutorialService::TypeTutorial::Full);
    game.Restart();
    OpenWindow();
    EXPECT_EQ(Carried("Wood"), 2);
    EXPECT_TRUE(HandPointsAt("Craft"));
    EXPECT_FALSE(CraftButtonOf(Frame()).IsInteractive()) << "it is green";
    Tap(CraftButtonOf(Frame()));
    EXPECT_EQ(Crafts(), "- - -") << "only the plank answers";

    Press("Craft");
    EXPECT_TRUE(HandPointsAt("Free skip"));
    game.Restart();
    OpenWindow();
    // The plank is already under way, so opening the window again must not hand out the two Wood a
    // second time.
    EXPECT_EQ(Carried("Wood"), 0) << "he needs no more";
    EXPECT_TRUE(HandPointsAt("Free skip"));
    Press("Free skip");
    // The quotes belong to the reported text that is searched for. A free skip must not be counted
    // as a rewarded ad.
    EXPECT_FALSE(CountReported("\"ad\",\"ad_rewarded"));
    Press("Take");
    EXPECT_EQ(Carried("Plank"), 5);
    EXPECT_TRUE(CraftButtonOf(Frame()).IsInteractive() && !Shown<Element>("Glove"));

    game.KillAndRestart();
    OpenWindow();
    EXPECT_FALSE(Shown<Element>("Glove"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorkshopTest, ATutorialForALockedRecipeLocksNothing)
{
    GivePriceOf(*Plank());
    // The frame has not been unlocked, so a tutorial that insisted on it would leave him with no
    // button to press. It keeps its recipe across the restart, but the plank can be crafted and no
    // materials for the frame are given.
    Tutorial().SetTutorial(Frame(), false, CraftTableTutorialService::TypeTutorial::Full);
    game.Restart();
    EXPECT_EQ(Tutorial().Recipe(), Frame());
    OpenWindow();
    Press("Craft");
    EXPECT_EQ(Table().CountProcessCraft(), 1);
    EXPECT_EQ(Carried("Screw"), 0);
}

TEST_F(WorkshopTest, WhoSpendsWhatTheTutorialGaveHimMayCraftItAnew)
{
    Table().UnlockRecipe(Frame(), true, false);
    Tutorial().SetTutorial(Frame(), false, CraftTableTutorialService::TypeTutorial::Full);
    OpenWindow();
    EXPECT_GT(Carried("Plank"), 0);
    Press("Close");
    // Takes away what the tutorial has just given for the frame. If it still allowed only the
    // frame, he could no longer make the planks for it, so the plank's button has to answer.
    Bag().RemoveAllByName("Plank");
    GivePriceOf(*Plank());
    OpenWindow();
    Tap(CraftButtonOf(Plank()));
    EXPECT_EQ(Table().CountProcessCraft(), 1);
}

TEST_F(WorkshopTest, ABlueprintUnlocksItsRecipeAndStaysGone)
{
    // Has to search inactive objects too, since the blueprint is switched off until this call.
    // Once it is on, the ordinary search finds it.
    const auto bring = [] { Scenes::RequireObject("Frame Blueprint", Scenes::Search::All).SetActive(true); };
    const std::string news = "new blueprint\n<color=#1F6A9E>unlocked!</color>";
    bring();
    Scenes::RequireObject("Frame Blueprint").SetPosition(DiNodeExternal::Get<PlayerRoot>()->Owner().GetPosition());
    ASSERT_TRUE(game.RunUntil([&] { return Reads(news); }, 5));
    EXPECT_TRUE(Table().FindSlot(Frame())->isUnlock);

    game.Restart();
    // Switches the object on again as the game would. It has to remember that it was picked up:
    // its inner part stays hidden, no news appears and the count stays at 1.
    bring();
    game.Run(0.5);
    EXPECT_TRUE(Table().FindSlot(Frame())->isUnlock);
    EXPECT_FALSE(Reads(news));
    EXPECT_FALSE(Scenes::RequireObject("Frame Blueprint").RequireChild("Blueprint").IsActive());
    EXPECT_EQ(Carried("Blueprint"), 1);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorkshopTest, TheCraftButtonLeadsThroughTheListIntoTheWorkshopAndBack)
{
    GivePriceOf(*Plank());
    Order(Plank());
    Table().UnlockRecipe(Frame(), true, false);
    DiNodeExternal::Get<UICraftTableButton>()->SetEnable(true, false, true, false);
    game.Restart();
    Press("Crafting");
    EXPECT_TRUE(Table().IsShow()) << "at once, while there is no other place to craft";
    Press("Close");
    // Building the trader adds a second place to craft. From here on the same button opens the
    // list and no longer goes straight to the workshop.
    RaiseLevel(game, PanelOf(Open("Trader Shop")));
    Press("Crafting");
    EXPECT_TRUE(Reads("Workshop") && Reads("Trader"));
    EXPECT_FALSE(Reads("Laboratory")) << "it is not built";
    Press("Open");
    EXPECT_TRUE(Reads("In progress 1/3") && !Reads("Open"));
    EXPECT_TRUE(Shown<Image>("Radio")) << "the way back";

    // The text on the ingredient's button: none carried of the two that are needed. Pressing it
    // sends the camera to a source, and the windows come back by themselves within the 3.5 s
    // below.
    Press("0/2");
    EXPECT_FALSE(Shown<Button>("Close")) << "both step aside while the camera shows a tree";
    Press("Crafting");
    EXPECT_FALSE(Shown<Button>("Close")) << "there is no second list";
    game.Run(3.5);
    EXPECT_TRUE(Reads("In progress 1/3"));
    Press("Get Missing");
    Press("Where");
    EXPECT_FALSE(Shown<Button>("Close")) << "nor does either cover what is missing";
    game.Run(3.5);
    EXPECT_TRUE(Reads("In progress 1/3"));

    Press("Close");
    EXPECT_TRUE(!Table().IsShow() && Reads("Open"));
    Press("Open");
    // Closes the window from code, without its button. Together with the Close button before and
    // the click beside it after, this covers three ways out, and each has to lead back to the
    // list.
    Table().Hide();
    game.Run(0.5);
    EXPECT_TRUE(Reads("Open")) << "also when a quest has closed it";
    Press("Open");
    ClickBesideTheWindow();
    EXPECT_TRUE(!Table().IsShow() && Reads("Open"));
    Press("Close");
    EXPECT_FALSE(UIManager::GetModule<RadioWindow>());
    // Opened directly and not from the list, so there is nothing to go back to and the radio must
    // be missing.
    OpenWindow();
    EXPECT_FALSE(Shown<Image>("Radio"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorkshopTest, TheCraftButtonSaysThatARecipeIsNewUntilItIsUsedAndShrinksAway)
{
    GivePriceOf(*Plank());
    GivePriceOf(*Frame());
    Order(Plank()); // which lists the workshop
    DiNodeExternal::Get<UICraftTableButton>()->SetEnable(true, false, true, false);
    // Searches only inside the Crafting button, because signs and slots elsewhere could show
    // elements of the same name.
    const auto shows = [](const char* mark) { return Shown<Element>(mark, RequireShown<Button>("Crafting").Owner()); };
    const auto isMarked = [&] { return shows("Mark") != nullptr; };
    game.Run(10);
    EXPECT_TRUE(shows("Ready")) << "his plank";
    OpenWindow();
    Press("Take");
    EXPECT_FALSE(isMarked());
    // A newly unlocked recipe sets the plain mark and not the one for finished crafts. Ordering
    // the frame clears it at once, without the window being closed first.
    Table().UnlockRecipe(Frame(), true, false);
    EXPECT_TRUE(isMarked() && !shows("Ready"));
    Order(Frame());
    EXPECT_FALSE(isMarked());

    DiNodeExternal::Get<UICraftTableButton>()->SetEnable(false, true, true, false);
    game.Run(0.05);
    // The tolerance accepts a scale from 0.2 to 0.8, which proves that the button is caught in the
    // middle of shrinking. A tenth of a second later it has to be gone.
    EXPECT_NEAR(RequireShown<Button>("Crafting").Owner().GetLocalScale().x, 0.5, 0.3) << "it shrinks, then goes";
    game.Run(0.1);
    EXPECT_FALSE(Shown<Button>("Crafting"));
}

TEST_F(WorkshopTest, ALockWithoutAPictureShowsOnlyItsWords)
{
    // Gives the recipe a lock that has a tooltip but names no picture. ReadMembers writes into the
    // recipe object itself, so the window shows the change as soon as it is opened.
    const Json locked = Json::Parse(R"({ "_levels": [ { "info": { "craftItem": { "item": "Wooden Frame", "count": 1 },
        "conditions": [ { "CustomCondition": { "_tooltip": "COMING SOON" } } ] } } ] })");
    ContentReader().ReadMembers(Frame()->GetType(), Frame(), locked);
    OpenWindow();
    EXPECT_TRUE(Reads("COMING SOON"));
    Press("Close"); // which looks for empty pictures first
}

TEST_F(WorkshopTest, TheFirstPlankIsSawnByTheHandAndTheWindowCloses)
{
    SkipTo("Workshop");
    // Comes before the price is given, or it could take part of that price away again. It also
    // makes sure that the two Wood counted further down are those the quest step hands him.
    Bag().RemoveAllByName("Wood");
    GivePriceOf(Place("Workshop"));
    EXPECT_FALSE(Shown<Button>("Crafting"));
    BuyAt(Place("Workshop"));
    game.Run(15);
    EXPECT_TRUE(Shown<Button>("Crafting"));
    SkipTo("First Plank");

    const int planks = Carried("Plank");
    Press("CRAFT");
    EXPECT_EQ(Carried("Wood"), 2);
    Press("Craft");
    Give("Wood", 2);
    Press("Craft");
    EXPECT_EQ(Table().CountProcessCraft(), 2) << "the hand leaves him once he has begun";
    Press("Free skip");
    EXPECT_FALSE(Step().IsDone()) << "until he collects it";
    game.Restart();
    game.Run(4);
    // Fetched again after the restart, then held. Once he has taken the plank, Step() may return
    // another step, while this reference still asks the one that has to be done.
    const ConditionValidator& step = Step();
    EXPECT_EQ(step.Owner().name, "First Plank") << "also if he closes the game before";
    OpenWindow();
    Press("Take");
    EXPECT_TRUE(step.IsDone() && Table().IsShow());
    EXPECT_EQ(Carried("Plank"), planks + 1);
    // The window is still open directly after the plank is taken and closes by itself within this
    // time.
    game.Run(0.7);
    EXPECT_FALSE(Table().IsShow());

    game.Restart();
    game.Run(3);
    OpenWindow();
    EXPECT_FALSE(Tutorial().IsTutorial());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorkshopTest, TheThirdPickaxeUnlocksTheWrenchWhileTheWindowIsClosed)
{
    const SceneObject& bench = Open("Pickaxe Bench");
    // Held across both purchases, so the unlock is seen on the table's own slot. The window is not
    // opened in this test, which means the table has to notice the new pickaxe while it is closed.
    const CraftTableSlot& wrench = *Table().FindSlot(Recipe("Wrench Table Recipe"));
    PanelOf(bench).DebugBuy();
    game.Run(16);
    EXPECT_FALSE(wrench.isUnlock);
    PanelOf(bench).DebugBuy();
    ASSERT_TRUE(game.RunUntil([&] { return wrench.isUnlock; }));
    game.Run(0.5);
    EXPECT_TRUE(Reads("new blueprint\n<color=#1F6A9E>unlocked!</color>"));
}

TEST_F(WorkshopTest, ATableThatWakesLateHasItsSignAndIsASource)
{
    // Two recipes now yield planks, and one of them is locked. The table has to count as a source
    // because of the other one, whichever it looks at first.
    const Json alsoPlanks =
        Json::Parse(R"({ "_levels": [ { "info": { "craftItem": { "item": "Plank", "count": 5 } } } ] })");
    ContentReader().ReadMembers(Frame()->GetType(), Frame(), alsoPlanks); // which is locked
    GivePriceOf(*Plank());
    Order(Plank());
    // Added only after the order, so it has missed the start of the craft. Its sign has to read
    // the current state when it wakes instead of waiting for the next change.
    const SceneObject& table = AddNear(0, R"({ "template": "Workshop Table" })");
    game.Run(1);
    EXPECT_TRUE(table.RequireInChildren<ResourceFinder>().HasResource(Item("Plank")));
    EXPECT_FALSE(table.RequireInChildren<ResourceFinder>().HasResource(Item("Wrench")));
    EXPECT_TRUE(Shown<Element>("Large Gear") && !Shown<Element>("Ready"));
    game.Run(10);
    EXPECT_TRUE(!Shown<Element>("Large Gear") && Shown<Element>("Ready"));
}

TEST_F(WorkshopTest, WhatIsMadeOnlyOnceIsFoundHereUntilHeHasIt)
{
    // Adds a fresh table on each call, so the answer comes from what a table works out on waking
    // and not from something an older one remembers.
    const auto isFoundHere = [this] {
        const SceneObject& table = AddNear(0, R"({ "template": "Workshop Table" })");
        game.Run(0.5);
        return table.RequireInChildren<ResourceFinder>().HasResource(Item("Wooden Frame"));
    };
    Table().UnlockRecipe(Frame(), true, false);
    GivePriceOf(*Frame());
    Order(Frame());
    EXPECT_TRUE(isFoundHere());
    game.Run(20);
    game.Restart();
    EXPECT_EQ(Table().CountCompleteCraft(), 1);
    // The finished frame still lies in its slot, so this is still the place to get it. Only after
    // Take does he have it, and then the table is no source any more.
    EXPECT_TRUE(isFoundHere());
    OpenWindow();
    const auto countTabs = [] {
        const SceneObject& tabs = RequireShown<Element>("Tabs").Owner();
        return tabs.GetComponentsInChildren<Button>(SceneObject::Search::ActiveOnly).size();
    };
    EXPECT_EQ(countTabs(), 3u) << "no further frame is made here";
    Press("Take");
    EXPECT_FALSE(isFoundHere());
    // Forgets that the frame was made, so its tab may return. The window is closed and opened
    // again for that, whereas the order below has to remove the tab while it is open.
    Table().EraseRecipeCraftCount(Frame());
    Table().Hide();
    game.Run(0.5);
    OpenWindow();
    EXPECT_EQ(countTabs(), 4u);
    GivePriceOf(*Frame());
    Order(Frame());
    EXPECT_EQ(countTabs(), 3u) << "also while the window is open";
}

TEST_F(WorkshopTest, WhoOrdersAToolBeyondItsLastTierGetsThatPriceBack)
{
    ContentReader().ReadMembers(Plank()->GetType(), Plank(), Json::Parse(R"({ "_levels": [ { "info": {
        "addCraftItem": true, "craftItem": { "item": "Pickaxe" }, "recipe": [ { "item": "Stone", "count": 7 } ] } } ] })"));
    const auto pickaxe = Craft::Bag()->GetSlot<EquipmentItemSlot>("Pickaxe");
    // Tiers count from 0: with five tiers the last is 4, and the pickaxe is set to 3. Both orders
    // are accepted at that point, the first Take raises it to 4, and the second finds no tier left
    // and returns its 7 Stone.
    const int last = pickaxe->Data()->TiersCount() - 1;
    pickaxe->SetLevel(last - 1);
    Give("Stone", 14);
    Order(Plank(), 2);
    EXPECT_EQ(Carried("Stone"), 0);
    game.Run(1);
    OpenWindow();
    Press("Take");
    EXPECT_EQ(pickaxe->TierLevel(), last);
    EXPECT_EQ(Carried("Stone"), 0);
    Press("Take");
    EXPECT_EQ(Carried("Stone"), 7);
}

TEST_F(WorkshopTest, AFrozenSignWaitsForTheWindowAlsoAcrossARestart)
{
    // A sign that saves its state, with a button that forces state 2 on it, the one that shows
    // "Ready". The sign is not part of the scene, so it has to be added again after the restart.
    const auto bring = [&]() -> SceneObject& {
        return AddNear(
            0,
            R"({ "id": "it", "template": "Workshop Sign", "set": { "UICraftTableProcess": { "_isSave": true } }, "children": [
            { "name": "Freeze", "components": [ { "Element": {} }, { "Button": { "onClick": [
                { "target": "@it:UICraftTableProcess", "call": "SetInstantState", "arg": 2 } ] } } ] } ] })");
    };
    const SceneObject& sign = bring();
    game.Run(0.1);
    sign.RequireChild("Freeze").Require<Button>().Click();
    GivePriceOf(*Plank());
    Order(Plank());
    // The order would normally bring up the gear. The forced state holds until the window is
    // shown, and the restart must not end it either.
    EXPECT_TRUE(Shown<Element>("Ready") && !Shown<Element>("Large Gear"));

    game.Restart();
    bring();
    game.Run(0.1);
    EXPECT_TRUE(Shown<Element>("Ready") && !Shown<Element>("Large Gear"));
    Table().Show();
    game.Run(0.1);
    EXPECT_TRUE(Shown<Element>("Large Gear"));
}

TEST_F(WorkshopTest, ASignKeepsTheStateOfItsStartUntilSomethingChangesThere)
{
    AddNear(0, R"({ "template": "Workshop Sign",
        "set": { "UICraftTableProcess": { "_setStateOnStart": true, "_stateOnStart": "Complete" } } })");
    game.Run(2);
    // Losing and regaining focus makes no difference to the crafts, so it must not replace the
    // state chosen for the start. A real order does.
    game.engine->SetFocus(false);
    game.engine->SetFocus(true);
    EXPECT_TRUE(Shown<Element>("Ready"));
    GivePriceOf(*Plank());
    Order(Plank());
    EXPECT_TRUE(Shown<Element>("Large Gear") && !Shown<Element>("Ready"));
}

TEST_F(WorkshopTest, WhatTwoLooksOfASignShareIsSeenInBoth)
{
    // Lamp belongs to both states and Zzz only to the first. If the objects of the old state were
    // switched off after those of the new one had been switched on, Lamp would go dark.
    const SceneObject& sign =
        AddNear(0, R"({ "id": "it", "template": "Workshop Sign", "children": [ { "name": "Lamp" }, { "name": "Zzz" } ],
        "set": { "UICraftTableProcess": { "_states": [
            { "state": "Afk", "activateObjects": ["@it/Lamp", "@it/Zzz"] }, { "state": "Process", "activateObjects": ["@it/Lamp"] } ] } } })");
    const auto seen = [&] {
        game.Run(0.1);
        return std::pair(sign.RequireChild("Lamp").IsActive(), sign.RequireChild("Zzz").IsActive());
    };
    EXPECT_EQ(seen(), std::pair(true, true));
    GivePriceOf(*Plank());
    Order(Plank());
    EXPECT_EQ(seen(), std::pair(true, false));
}

TEST_F(WorkshopTest, APickupBringsTheCraftButtonAfterItsAnnouncement)
{
    game.Add(
        R"({ "template": "Plank Pickup", "position": [0, 0, -35.5], "components": [ { "PickupEnableUICraftTableButton": {
        "_showTutorialOnPickup": true, "_model": { "TitleString": { "text": "Crafting", "localizationKey": "craft_title_all" } } } } ] })");
    game.Run(6);
    const Ref news = UIManager::GetModule<NewFeatureWindow>();
    ASSERT_TRUE(news);
    // The button must not be there yet: it waits until the announcement is closed. Only then does
    // it appear, with the hand pointing at it.
    EXPECT_FALSE(Scenes::FindObject("Crafting"));
    news->HideAndUnload();
    game.Run(2);
    EXPECT_TRUE(HandPointsAt("Crafting"));
}
