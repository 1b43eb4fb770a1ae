/*
 * Plays short made-up quests against the panel that shows the current step, then compares the
 * visible texts and parts with what each step asks for. A test describes its steps as JSON
 * snippets, starts them with Begin, lets time pass with game.Run, moves a step's conditions
 * through Counter, and looks at the result with Read and Part. Time matters throughout, because
 * the panel appears, fills its bar, ticks and leaves over stretches of game time. The later tests
 * call ForgetQuests and load the saved quest info again, as another scene would. The last one
 * checks the game's own quest files and texts instead of a made-up quest.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/platform/Screen.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/GuidedGame.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "quests/panel/snapshot/QuestInfoLoader.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Item.hpp"
#include "support/TestBalance.hpp"
#include <regex>

/// Counts what the test tells it, and may ask for items.
class PanelTestCondition final : public Condition,
                                 public IConditionProgressCount,
                                 public IConditionQuestPanelRequirement,
                                 public IConditionTutorial {
public:
    DESCRIBED(PanelTestCondition);
    int needed = 1, count = 0, hints = 0;
    // Stays null unless the step's JSON names it, so steps built from countToThree hand out no
    // requirement and get no price rows.
    std::shared_ptr<QuestResourcesRequirment> items;

    // The call that reaches needed completes the condition instead of reporting progress. With
    // needed at 3, two calls report 1 and 2 of 3 and the third completes.
    void Count() { ++count >= needed ? CompleteCondition() : SetProgress(count, needed); }
    int currentCount() const override { return count; }
    int maxCount() const override { return needed; }
    std::shared_ptr<IRequirement> GetRequirements() override { return items; }
    void ShowTutorial() override { ++hints; }
};
// Only these two can be set from JSON, so count and hints start at 0 in each new condition.
DESCRIBE(PanelTestCondition) { FIELDS(needed, items); }

class QuestPanel : TestBalance, public GuidedGame {
protected:
    using Texts = std::vector<std::string>;
    // A snippet has no comma or list brackets around it, so a test can join several with "," to
    // give one step several conditions.
    static inline const std::string countToThree = R"({ "PanelTestCondition": { "needed": 3 } })";
    // The requirement starts without a price, which tests set later with UpdateRequirments. As
    // needed is left out it stays 1, hence the "0/1" of such steps.
    static inline const std::string needItems =
        R"({ "PanelTestCondition": { "items": { "QuestResourcesRequirment": {} } } })";
    // Wood already in the bag counts too, so a player who holds 4 before the step begins has met
    // it.
    static inline const std::string holdWood = R"({ "OnPlayerHasItem": { "_checkCurrentInventory": true,
        "_item": { "CommonItemSerialized": { "element": "Wood", "amount": 4 } } } })";

    // The second argument is pasted in right after the closing quote of the text, so it must be
    // empty or begin with a comma. Nothing is escaped, so a quote inside the text would break the
    // JSON.
    static std::string Say(const std::string& text, const std::string& more = "")
    {
        return R"({ "ShowQuestPanel": { "_text": ")" + text + "\"" + more + "} }";
    }
    // The index counts only the conditions of this test type within the step, not all its
    // conditions.
    PanelTestCondition& Counter(int step, int index = 0) const
    {
        return *StepAt(step).conditionArray().GetConditions<PanelTestCondition>().at(index);
    }

    /// What the player sees of the panel.
    template <class T = Element> static Ref<T> Part(std::string_view name) { return Shown<T>(name, Panel().Owner()); }
    /// The rows first, then the card.
    static Texts Read() { return ShownTexts(Panel().Owner()); }

    static CharacterInventoryCollection& Bag()
    {
        return *DiNodeExternal::Get<CharacterInventoryCollection>("player-inventory-collection");
    }
    // Wood goes in first and stone second, the order in which the tests expect the two rows.
    static InventoryCollection Price(int wood, int stone)
    {
        InventoryCollection price;
        price.Add(Item("Wood"), wood);
        price.Add(Item("Stone"), stone);
        return price;
    }
};

TEST_F(QuestPanel, ShowsAStepCountsItAndTicksItOff)
{
    // Each step shows progress in another way: the counts of two conditions added up, a
    // percentage, nothing at all, and a count without a bar.
    Begin({{countToThree + "," + countToThree,
            Say("Cut", R"(, "_sprite": "Tree", "_spriteBackground": "Slot", "_useTutorial": true)")},
           {countToThree, Say("Walk", R"(, "_ignoreProgressCounters": true)")},
           {countToThree, Say("Rest", R"(, "_ignoreProgressCounters": true, "_showProgressBar": false)")},
           {countToThree, Say("Pick", R"(, "_showProgressBar": false)")}});
    // The panel is still empty at 0.9 and filled by 1.6, which is why many tests below run 1.6
    // before their first look.
    game.Run(0.9);
    EXPECT_EQ(Read(), Texts{});
    game.Run(0.7);
    EXPECT_EQ(Read(), (Texts{"Cut", "0/6"}));
    EXPECT_EQ(Part<Image>("Picture")->GetSprite()->name, "Tree");
    EXPECT_TRUE(Part("Background") && Part("Glove"));

    // Only the second condition moves, which gives 3 of 6 in all. The track jumps to 0.5 at once,
    // while the bar starts at 0 and needs up to 0.3 to catch up.
    for (int i = 0; i < 3; ++i) Counter(0, 1).Count();
    EXPECT_EQ(Read(), (Texts{"Cut", "3/6"}));
    EXPECT_EQ(Part<Slider>("Track")->GetValue(), 0.5f);
    EXPECT_EQ(Part<Slider>("Bar")->GetValue(), 0);
    game.Run(0.3);
    EXPECT_EQ(Part<Slider>("Bar")->GetValue(), 0.5f);
    EXPECT_FALSE(Part("Glove")) << "progress takes the hand away";

    // The other half ends the step. The tick is in view after 0.6, the panel is empty 0.4 later,
    // and the next step stands there after another 0.6, so 1.6 covers the whole change.
    for (int i = 0; i < 3; ++i) Counter(0, 0).Count();
    game.Run(0.6);
    EXPECT_EQ(Read(), (Texts{"Cut", "6/6"}));
    EXPECT_TRUE(Part("Tick"));
    game.Run(0.4);
    EXPECT_EQ(Read(), Texts{});
    game.Run(0.6);
    EXPECT_EQ(Read(), (Texts{"Walk", "0%"}));
    EXPECT_EQ(Part<Slider>("Bar")->GetValue(), 0);
    EXPECT_FALSE(Part("Tick"));
    EXPECT_FALSE(Part("Picture") || Part("Background"));
    // Two of three is 66.7 percent, which is rounded to 67.
    for (int i = 0; i < 2; ++i) Counter(1).Count();
    EXPECT_EQ(Read(), (Texts{"Walk", "67%"}));
    // Rounding alone would turn 99.7 into 100 percent, so this pins the limit of 99 for an
    // unfinished step.
    Counter(1).SetProgress(0.997f);
    EXPECT_EQ(Read(), (Texts{"Walk", "99%"})) << "there is something left to do";

    // SetProgress left the condition's own count at 2, so this single call reaches 3 and completes
    // it.
    Counter(1).Count();
    game.Run(1.6);
    EXPECT_EQ(Read(), Texts{"Rest"});
    EXPECT_FALSE(Part("Track"));

    Counter(2).CompleteCondition();
    game.Run(1.6);
    Counter(3).Count();
    EXPECT_EQ(Read(), (Texts{"Pick", "1/3"})) << "also without a bar";
    EXPECT_FALSE(Part("Track"));
}

TEST_F(QuestPanel, StaysUntilTheStepIsDoneAlsoIfItsActionsFireAtEachProgress)
{
    // The second action gives a stone whenever the actions run, which makes each run visible in
    // the bag. The third entry makes them run on progress and not only at the end.
    Begin({{countToThree, Say("Cut") + R"(, { "AddQuestItems": { "_item": {
                "CommonItemSerialized": { "element": "Stone", "amount": 1 } } } })",
            R"("_runOnValidationProgressChanged": true, )"}});
    game.Run(1.6);
    Counter(0).Count();
    game.Run(1.6);
    // The one stone shows that the actions have run on the first count, and yet the panel must
    // still be there.
    EXPECT_EQ(Bag().GetAmount(Item("Stone")), 1);
    EXPECT_EQ(Read(), (Texts{"Cut", "1/3"}));
    Counter(0).CompleteConditionWithoutDone();
    game.Run(1.6);
    EXPECT_EQ(Read(), (Texts{"Cut", "1/3"})) << "nor does a condition that fires them by itself end it";
    // The count still stands at 1, so the second of these calls brings it to 3 and ends the step.
    for (int i = 0; i < 2; ++i) Counter(0).Count();
    game.Run(0.6);
    EXPECT_TRUE(Part("Tick"));
    game.Run(1);
    EXPECT_EQ(Read(), Texts{});
}

TEST_F(QuestPanel, CountsFelledTreesWhileItsBarFollowsEveryHit)
{
    // The first step holds the quest back while the trees are placed and partly cut, so the second
    // begins with work already done.
    Begin({{countToThree, Say("Wait")},
           {R"({ "OnResorcesExtract": { "_useParent": true, "_resourcesParent": "@goal" } })", Say("Cut")}});
    std::vector<ExtractableResource*> trees;
    while (trees.size() < 4) trees.push_back(&Templates::Require("Tree").Copy(&Goal()).Require<ExtractableResource>());
    game.Run(1.6);
    // One tree felled and one half cut make 1.5 of 4. The text counts whole trees and says 1/4,
    // while the bar goes to 0.375.
    trees[0]->ExtractFully();
    trees[1]->Extract(5, Vector3{});
    while (!StepAt(0).IsDone()) Counter(0).Count();
    ASSERT_TRUE(game.RunUntil([] { return Read() == Texts{"Cut", "1/4"}; }, 3));
    // The bar must climb from empty towards 0.375. Had it kept the full value of the step before,
    // it would be sinking from 1 instead.
    EXPECT_LT(Part<Slider>("Bar")->GetValue(), 0.3f) << "the step before has left it full";
    game.Run(0.3);
    EXPECT_EQ(Part<Slider>("Bar")->GetValue(), 0.375f);

    trees[0]->CompleteFelledState(); // it grows back, and stays counted
    // Felling the rest gives 2/4, 3/4 and 4/4. The track follows without any time passing, so no
    // run is needed inside the loop.
    for (int i = 1; i < 4; ++i) {
        trees[i]->ExtractFully();
        EXPECT_EQ(Read().back(), std::to_string(i + 1) + "/4");
        EXPECT_EQ(Part<Slider>("Track")->GetValue(), float(i + 1) / 4);
    }
    game.Run(0.3);
    EXPECT_TRUE(Part("Tick"));
}

TEST_F(QuestPanel, StepsThatPassBeforeTheyAreShownAreNeverShown)
{
    // This is just the amount the first step asks for, so that step is met as soon as it begins.
    Bag().Add(Item("Wood"), 4);
    Begin({{holdWood, Say("Met at once")}, {countToThree, Say("Quick")}, {countToThree, Say("Slow")}});
    Texts said;
    // Records the text at each update of the quest info, which would also catch a step that was
    // announced and replaced between two looks at the panel.
    Panel().OnQuestInfoUpdate.Add(&Panel(), [&] { said.push_back(Panel().GetQuestSerializedInfo()->text); });
    game.Run(0.6);
    EXPECT_EQ(game.CountLogged("Instance Skip"), 1);
    // The second step has begun by now but is not yet in view, so finishing it here must keep it
    // from being announced.
    Counter(1).CompleteCondition();
    game.Run(2);
    EXPECT_EQ(said, Texts{"Slow"});
    EXPECT_EQ(Read(), (Texts{"Slow", "0/3"}));
}

TEST_F(QuestPanel, ComesBackWhenEveryRequestToHideIsTakenBack)
{
    Begin({{countToThree, Say("First")}, {countToThree, Say("Second")}});
    game.Run(1.6);
    Panel().Show(); // one too many is not remembered
    // Requests to hide are counted. Two are made and one is taken back, so one is left and the
    // panel stays away. Had the extra Show above been stored, it would have cancelled that one.
    Panel().HideOnCameraTween(true);
    Panel().HideOnCameraTween(true);
    Panel().HideOnCameraTween(false);
    game.Run(0.5);
    EXPECT_EQ(Read(), Texts{});

    // The step ends while the panel is hidden. If that added a request of its own, taking back the
    // last one below would not bring the panel back.
    Counter(0).CompleteCondition();
    Panel().HideOnCameraTween(false);
    EXPECT_TRUE(Panel().IsShowed()) << "a completion out of view adds no request";
    game.Run(1.6);
    EXPECT_EQ(Read(), (Texts{"Second", "0/3"}));

    Panel().HideOnCameraTween(true);
    game.Run(0.5);
    Panel().HideOnCameraTween(false);
    // The step ends just as the panel is called back, with no time run in between, and its tick
    // must still be seen.
    Counter(1).CompleteCondition();
    game.Run(0.3);
    EXPECT_TRUE(Part("Tick")) << "of a step that waits for the end of a film";
}

TEST_F(QuestPanel, TakesNameAndPictureFromAConditionAndTranslates)
{
    const std::string find = R"(, "_tryFindText": true, "_tryFindSprite": true)";
    // The condition supplies the name and the icon of its item, and the name replaces each [res]
    // in the text, not just the first.
    Begin({{holdWood, Say("Get [res], more [res]", find)}});
    game.Run(1.6);
    EXPECT_EQ(Read(), (Texts{"Get Wood, more Wood", "0/4"}));
    EXPECT_EQ(Part<Image>("Picture")->GetSprite(), Item("Wood")->icon());

    // What has no translation is shown in English, with the translated name in it.
    LocalizationConfig::SetLanguage(MoravixLanguage::Russian);
    QuestInfo info;
    info.text = "Get [res]";
    info.localizationKeyQuest = "quest_untranslated";
    info.localizationKeyResource = "item_wood";
    Panel().ContentUpdate(info);
    EXPECT_EQ(Read().front(), "Get Древесина");

    const auto readTaskIn = [&](MoravixLanguage language) {
        LocalizationConfig::SetLanguage(language);
        // Clearing the info drops the English sentence and the item key set above, so only the
        // translation can fill the panel.
        info = {};
        info.localizationKeyQuest = "quest_rubble"; // as in the story: the sentence stands only in the texts
        Panel().ContentUpdate(info);
        return Read();
    };
    const Texts english = readTaskIn(MoravixLanguage::English);
    // Without this the comparison below would also hold if both languages showed nothing.
    EXPECT_NE(english, Texts{});
    EXPECT_EQ(readTaskIn(MoravixLanguage::Japanese), english) << "a language without texts, as no font has its letters";
}

TEST_F(QuestPanel, TheHintButtonAsksTheStepUnlessItHasACustomHint)
{
    Begin({{countToThree, Say("First", R"(, "_useTutorial": true)")}, {countToThree, Say("Second")}});
    game.Run(1.6);
    // The button and the frame each pass on one request, which makes two hints for the two taps.
    Tap(*Part("Hint"));
    Tap(*Part("Frame"));
    EXPECT_EQ(Counter(0).hints, 2) << "the whole card asks";
    game.Run(0.3);
    EXPECT_FALSE(Part("Glove"));

    // With a custom hint the tap starts the camera instead, and the condition's own hint count
    // stays at 2.
    Panel().SetCustomTutorial(Goal());
    Tap(*Part("Hint"));
    EXPECT_TRUE(CameraStaticService::IsRunning());
    EXPECT_EQ(Counter(0).hints, 2);

    // The custom hint ends with its step, so the next step's condition is asked again.
    Counter(0).CompleteCondition();
    game.Run(1.6);
    Tap(*Part("Hint"));
    EXPECT_EQ(Counter(1).hints, 1);
}

TEST_F(QuestPanel, ListsThePriceAndTicksWhatHeHas)
{
    // The second step has a price as well, but _ignoreCounter keeps its rows out while its "0/1"
    // stays.
    Begin({{needItems, Say("Build")}, {needItems, Say("Hush", R"(, "_ignoreCounter": true)")}});
    QuestResourcesRequirment& items = *Counter(0).items;
    // The first price is the amount the rows display, the second is what he still lacks. Here 10
    // and 5 are shown although only 3 wood are missing.
    items.UpdateRequirments(Price(10, 5), Price(3, 5));
    Counter(1).items->UpdateRequirments(Price(1, 1), Price(1, 1));
    game.Run(1.6);
    EXPECT_EQ(Read(), (Texts{"10", "5", "Build", "0/1"}));
    EXPECT_FALSE(Part("Enough"));

    // He has 2 wood more than needed. Zero or less missing earns the tick, and the row goes on
    // showing 10.
    items.UpdateRequirments(Price(10, 5), Price(-2, 5));
    game.Run(0.4);
    EXPECT_EQ(Read(), (Texts{"10", "5", "Build", "0/1"}));
    EXPECT_TRUE(Part("Enough"));
    items.UpdateRequirments(Price(10, 5), Price(2, 5));
    EXPECT_FALSE(Part("Enough"));
    items.UpdateRequirments(Price(9, 5), Price(2, 5));
    EXPECT_EQ(Read().front(), "9") << "he has given one of his";
    items.UpdateRequirments(Price(10, 5), Price(2, 5));

    // Marks the price as paid, which removes its rows although the step is not done. NeedToUpdate
    // brings them back.
    items.SetPreComplete();
    game.Run(0.2);
    EXPECT_EQ(Read(), (Texts{"Build", "0/1"}));
    items.NeedToUpdate();
    game.Run(0.2);
    EXPECT_EQ(Read(), (Texts{"10", "5", "Build", "0/1"}));

    // Gives the camera a place where wood can be found when the price is tapped.
    Templates::Require("Tree").Copy(&Goal());
    Tap(*Part("Price"));
    EXPECT_TRUE(CameraStaticService::IsRunning()) << "it shows where wood grows";

    Counter(0).Count();
    game.Run(1.6);
    EXPECT_EQ(Read(), (Texts{"Hush", "0/1"}));
}

TEST_F(QuestPanel, WhenOnePriceIsPaidTheNextOneFollows)
{
    Begin({{needItems + "," + needItems + "," + needItems, Say("Build")}});
    // The first condition gets no price yet, so the rows begin with those of the second.
    Counter(0, 1).items->UpdateRequirments(Price(10, 5), Price(10, 5));
    Counter(0, 2).items->UpdateRequirments(Price(2, 1), Price(2, 1));
    game.Run(1.6);
    const Texts rows[] = {{"10", "5", "Build", "0/3"}, {"2", "1", "Build", "0/3"}};
    // Just one price is listed at a time. Paying 10 and 5 makes room for 2 and 1, and paying those
    // leaves the text and the counter alone.
    for (int paid = 0; paid < 2; ++paid) {
        EXPECT_EQ(Read(), rows[paid]);
        Counter(0, paid + 1).items->SetPreComplete();
        game.Run(0.4);
    }
    EXPECT_EQ(Read(), (Texts{"Build", "0/3"}));
    // The first condition had no rows when the step came into view, so they have to be made now,
    // and they show at once without a run.
    Counter(0, 0).items->UpdateRequirments(Price(3, 4), Price(3, 4));
    EXPECT_EQ(Read(), (Texts{"3", "4", "Build", "0/3"})) << "its place was not there before";
}

TEST_F(QuestPanel, ItsRowsAreThoseOfTheNewStepAlthoughItWasInViewAlready)
{
    const std::string tool =
        R"(, "_additionalRequirements": [ { "QuestEquipRequirement": { "_item": "Pickaxe", "_neededLevel": 2 } } ])";
    Begin({{needItems, Say("Build")}, {countToThree, Say("Sharpen", tool)}, {countToThree, Say("Rest")}});
    Counter(0).items->UpdateRequirments(Price(10, 5), Price(3, 5));
    game.Run(1.6);
    const Texts next[] = {{"lvl 2", "Sharpen", "0/3"}, {"Rest", "0/3"}};
    for (int step = 0; step < 2; ++step) {
        // No time runs between hiding and calling back, so the panel never really leaves. The rows
        // must therefore change with the step and not only when the panel appears: price, then
        // tool level, then none.
        Panel().HideOnCameraTween(true);
        Counter(step).CompleteCondition();
        Panel().HideOnCameraTween(false);
        game.Run(1.6);
        EXPECT_EQ(Read(), next[step]);
    }
}

TEST_F(QuestPanel, AToolsRowTurnsWhiteWhenTheToolHasItsLevel)
{
    const auto needLevel = [](int level) {
        return Say(
            "Sharpen",
            R"(, "_additionalRequirements": [ { "QuestEquipRequirement": { "_item": "Pickaxe", "_neededLevel": )" +
                std::to_string(level) + "} } ]");
    };
    // White has full green, and the colour of an unmet row has less, so this one channel tells
    // them apart.
    const auto isMet = [] { return Part<Text>("Level")->GetColor().g == 1; };
    auto& pickaxe = Assets::Require<EquipmentItem>("Pickaxe");
    // Takes away any pickaxe he starts with, so that the level comes only from the slot added
    // below.
    Bag().RemoveSlot(&pickaxe);
    Begin({{countToThree, needLevel(3)}, {countToThree, needLevel(2)}});
    game.Run(1.6);
    EXPECT_EQ(Read(), (Texts{"lvl 3", "Sharpen", "0/3"}));

    const auto slot = MakeOwned<EquipmentItemSlot>(&pickaxe);
    Bag().Add(slot);
    // One raise is not enough for level 3 and the second is, so a new slot counts as level 1.
    slot->UpTierLevel();
    game.Run(0.3);
    EXPECT_FALSE(isMet());
    slot->UpTierLevel();
    game.Run(0.3);
    EXPECT_TRUE(isMet());

    // The next step asks for level 2, which the tool has passed already, so its row must be white
    // from the start and not only after a raise.
    Counter(0).CompleteCondition();
    game.Run(1.6);
    EXPECT_EQ(Read().front(), "lvl 2");
    EXPECT_TRUE(isMet());

    // The row is now built from the saved info, without the running step, and must still find the
    // level of the tool in the bag.
    ForgetQuests();
    QuestInfoLoader::Load(nullptr, nullptr, nullptr); // as another scene does
    game.Run(1.6);
    EXPECT_EQ(Read().front(), "lvl 2");
    EXPECT_TRUE(isMet());
}

TEST_F(QuestPanel, KeepsClearOfTheMoneyOnEveryScreen)
{
    User::GetData().AddMoneys(1);
    Begin({{countToThree, Say("Cut")}});
    game.Run(1.6);
    // The flag says whether the card has to stand below the coin. On the two wide screens it
    // stands beside it.
    const std::pair<Vector2, bool> cases[] = {
        {{1280, 720}, false}, {{720, 1560}, true}, {{1024, 768}, true}, {{2340, 1080}, false}};
    for (const auto& [screen, isBelowIt] : cases) {
        Screen::Set(screen);
        game.RunFrame();
        const Element& hint = *Part("Hint");
        const Element& coin = Scenes::RequireObject("Coins").RequireChild("Icon").Require<Element>();
        const Vector2 card = Part("Card")->ToScreen(Part("Card")->GetRect().Max());
        const Vector2 money = coin.ToScreen(coin.GetRect().position);
        // Beside the coin, the right edge of the hint must end before the left edge of the icon.
        // Below it, the top of the card must lie under the bottom of the icon, as y grows upwards.
        EXPECT_TRUE(isBelowIt || hint.ToScreen(hint.GetRect().Max()).x < money.x) << screen.x;
        EXPECT_EQ(card.y < money.y, isBelowIt) << screen.x;
    }
}

// ---- In another scene

TEST_F(QuestPanel, AnotherSceneGoesOnCountingAStepThatCanTravel)
{
    // Whether this condition is met can be read from the bag alone, so it can be built again and
    // go on counting without its quest.
    Begin({{holdWood, Say("Get wood", R"(, "_tryFindSprite": true)")}});
    game.Run(1.6);
    Bag().Add(Item("Wood"), 1);
    ForgetQuests();

    // Here the loader is a component of a scene object and shows the saved step without a direct
    // call.
    Make(R"({ "components": [ { "QuestInfoLoader": {} } ] })");
    game.Run(0.5);
    EXPECT_EQ(Read(), (Texts{"Get wood", "1/4"}));
    EXPECT_EQ(Part<Image>("Picture")->GetSprite(), Item("Wood")->icon());
    // The bag holds 2 of 4 now, which is the 0.5 of the bar, and the next 2 finish the step.
    Bag().Add(Item("Wood"), 1);
    game.Run(0.3);
    EXPECT_EQ(Part<Slider>("Bar")->GetValue(), 0.5f);
    Bag().Add(Item("Wood"), 2);
    game.Run(0.3);
    EXPECT_TRUE(Part("Tick"));

    ForgetQuests();
    QuestInfoLoader::Load(nullptr, nullptr, nullptr);
    EXPECT_FALSE(Panel().IsShowed()) << "it is done already";
}

TEST_F(QuestPanel, AnotherSceneShowsThePriceForAStepThatStaysAtHome)
{
    // This condition is not saved, so the other scene can show the price and the text but no
    // "0/1".
    Begin({{needItems, Say("Build")}});
    Counter(0).items->UpdateRequirments(Price(10, 5), Price(10, 5));
    game.Run(1.6);
    ForgetQuests();

    int taps = 0;
    // Four wood is less than the 10 asked for, so there is no tick yet. The 7 stone added later
    // cover the 5 and tick their own row.
    Bag().Add(Item("Wood"), 4);
    const auto saved = QuestInfoLoader::TryLoadWithCustomSMH(Make("{}"), nullptr, [&] { ++taps; }, true);
    ASSERT_TRUE(saved);
    EXPECT_EQ(saved->QuestScenePath, "scenes/World_2.json");
    EXPECT_EQ(saved->ConditionInfoSerialized, "");
    game.Run(0.5);
    EXPECT_EQ(Read(), (Texts{"10", "5", "Build"}));
    EXPECT_FALSE(Part("Enough"));
    Bag().Add(Item("Stone"), 7);
    game.RunFrame();
    EXPECT_TRUE(Part("Enough"));
    // In the other scene a tap runs the function given to the loader.
    Tap(*Part("Hint"));
    EXPECT_EQ(taps, 1);
}

TEST_F(QuestPanel, AnExcludedStepLeavesNothingForOtherScenes)
{
    // Steps are numbered from 0, so "@1" excludes the second. The first still leaves its record,
    // which must be gone once the second has taken over.
    Begin({{countToThree, Say("First")}, {countToThree, Say("Second")}}, R"("_exludeQuests": ["@1"])");
    game.Run(1.6);
    EXPECT_NE(SaveServicePrefs::GetString("quest_info_save"), "");
    Counter(0).CompleteCondition();
    game.Run(1.6);
    ForgetQuests();
    EXPECT_FALSE(QuestInfoLoader::TryLoadWithCustomSMH(Make("{}"), nullptr, {}, false));
    EXPECT_FALSE(Panel().IsShowed());
}

TEST_F(QuestPanel, OtherScenesDoNotAskForWhatIsDone)
{
    // The first round has a single step, so nothing follows it. Each round adds another, and the
    // later two leave before that next step is in view, as it would then save a record of its own.
    std::vector<Step> steps{{countToThree, Say("Cut")}};
    for (const double untilHeLeaves : {1.6, 0.0, 0.5}) { // the next step begins after 0.1, and is shown after 1.1
        Begin(steps);
        game.Run(1.6);
        EXPECT_NE(SaveServicePrefs::GetString("quest_info_save"), "");
        Counter(0).CompleteCondition();
        game.Run(untilHeLeaves);
        ForgetQuests();
        EXPECT_EQ(SaveServicePrefs::GetString("quest_info_save"), "") << untilHeLeaves;
        steps.push_back({countToThree, Say("Rest")});
    }
}

TEST_F(QuestPanel, RequirementsSurviveOddRecords)
{
    QuestSerializedInfo saved;
    // In turn: a record without its price lists, a type that is no requirement, a sound record,
    // and one whose item does not exist.
    saved.requirements = {{R"({"IsComplete":true})", "QuestResourcesRequirment"},
                          {"{}", "PanelTestCondition"},
                          {R"({"equipKey":"Pickaxe","equipLevel":2})", "QuestEquipRequirement"},
                          {R"({"equipKey":"Gone","equipLevel":2})", "QuestEquipRequirement"}};
    const auto loaded = saved.CreateRequirements();
    // The second record is dropped, so the later ones move up by one and loaded[1] belongs to
    // requirements[2].
    ASSERT_EQ(loaded.size(), 3u) << "a save creates nothing but requirements";
    // Missing lists are written as empty ones, and the flag survives. An unknown item below clears
    // both the key and the level.
    EXPECT_EQ(loaded[0]->Save(), R"({"requiredResources":[],"remainedResources":[],"IsComplete":true})");
    EXPECT_EQ(loaded[1]->Save(), saved.requirements[2].Json);
    EXPECT_EQ(loaded[2]->Save(), R"({"equipKey":"","equipLevel":0})");
}

/// Of the game itself. A number in a task would lie as soon as the step asks for another.
TEST_F(QuestPanel, ATaskNamesNoNumberThatItsStepDoesNotAskFor)
{
    const std::regex taskKey(R"re("_localizationKeyQuest":"(\w+)")re"), anyNumber(R"(\d+)");
    const Json languages[] = {ContentFile::ReadAll("texts/English"), ContentFile::ReadAll("texts/Russian")};
    int tasks = 0;
    const auto check = [&](const Json& file) {
        const Json* const steps = file.Find("children");
        for (const Json& step : steps ? steps->Items() : std::vector<Json>{}) {
            const std::string content = step.Write();
            std::smatch key;
            if (!std::regex_search(content, key, taskKey)) continue;
            ++tasks;
            for (const Json& texts : languages) {
                const std::string task = texts.Find(key[1].str())->AsText();
                // A number in the sentence must stand as a value in the step's JSON. The colon and
                // the word end make it exact: a task that says 5 is met by "amount":5 but not by
                // "amount":50.
                for (std::sregex_iterator number(task.begin(), task.end(), anyNumber), end; number != end; ++number)
                    EXPECT_TRUE(std::regex_search(content, std::regex(":" + number->str() + "\\b"))) << task;
            }
        }
    };
    for (const std::string& path : ContentFile::FindAll("scenes/World_2/quests")) ContentFile(path).Read(check);
    // Makes sure that tasks were found at all, since the checks above would pass silently on an
    // empty folder or a changed key name.
    EXPECT_GT(tasks, 50);
}
