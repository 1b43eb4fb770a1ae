/*
 * Checks at which moment quest conditions about upgrades become done, and which prices the quest
 * panel lists for them. Begin stages a mill with one condition and sets its level; DebugBuy then
 * pays for the next level and Finish ends the wait for it, so that a step met by the purchase can
 * be told from one met by the level. Whether the level is set before or after Start matters,
 * because a step may wake to a finished mill or hear of it later. The tests on other panels set
 * their levels directly.
 */
#include "buildings/construction/Building.hpp"
#include "quest_kinds/KindTest.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "support/TestBalance.hpp"
#include "upgrades/UpgradePanelFinder.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

/// A mill whose five levels cost what those of the pickaxe do; all but the first take time.
class LevelSteps : TestBalance, public KindTest {
protected:
    // Runs in one of two orders. By default the mill has its level before the step starts. With
    // startsWithTheGame the step starts first, and the level is set and loaded afterwards, so the
    // condition has to notice a change instead of finding it.
    void Begin(const std::string& condition, int level, bool startsWithTheGame = false, const std::string& actions = "")
    {
        Stage(R"({ "id": "mill", "name": "Mill", "template": "Building", "saveKey": "test_mill", "set": {
            "Building": { "_recipe": "Pickaxe Bench", "_isUpgradeItem": false, "_upgradeItem": null },
            "Panel:UpgradePanel": { "_UPType": "Greenhouse", "_disableLoad": true } } })",
              condition, actions);
        if (startsWithTheGame) Start();
        Thing<Building>("Mill").SetInfo(&Bag());
        game.Run(0.1);
        Mill().SetLevel(level, false, false);
        // Exactly one of the two is called: Start has already run above when startsWithTheGame is
        // set.
        startsWithTheGame ? Mill().OnLoad() : Start();
    }
    UpgradePanel& Mill() const { return Thing<UpgradePanel>("Mill/Panel"); }
    void Finish()
    {
        // Ends the wait for the level; the short run afterwards lets the level arrive. The table
        // test also calls this at level 5, where there is no further level to wait for.
        Thing<ProcessTimer>("Mill/Panel").FullSkip();
        game.Run(0.1);
    }
};

TEST_F(LevelSteps, EachKindIsMetAtItsMoment)
{
    // The order of the names is used: a condition must be done at a check if its moment is not
    // later than that check. AtOnce passes all three comparisons below, AtPurchase the last two,
    // AtLevel the last one and Later none.
    enum Moment { AtOnce, AtPurchase, AtLevel, Later };
    // Closes the braces itself, so members must be empty or begin with a comma.
    const auto building = [](const std::string& members) {
        return R"({ "OnBuildingUpdgraded": { "building": "@mill")" + members + " } }";
    };
    // _lvl is one more than the number given to SetLevel: 3 is met at once by a mill at 2, by one
    // purchase from 1, and not yet by one purchase from 0.
    const std::string levelThree = R"(, "_checkIfBuilded": true, "_lvlCheck": true, "_lvl": 3)";
    // Without _checkIfBuilded a mill that stands already does not count, so the next level is
    // awaited. At 5, the top, nothing is left to buy and the same condition is done at once;
    // otherwise the quest could never go on. For the same reason a range up to 9 is met there.
    const std::tuple<std::string, int, Moment> cases[] = {
        {building(levelThree), 2, AtOnce},
        {building(levelThree), 1, AtLevel},
        {building(levelThree), 0, Later},
        {building(R"(, "_checkIfBuilded": true)"), 0, AtLevel},
        {building(""), 1, AtLevel},
        {building(R"(, "_completeBeforeClaim": true)"), 1, AtPurchase},
        {building(R"(, "_completeByActiveSceneobject": true)"), 0, AtOnce},
        {R"({ "OnBuildingUpdgraded": { "_nullCheck": true } })", 0, AtOnce},
        {building(""), 5, AtOnce},
        {building(R"(, "_completeBeforeClaim": true)"), 5, AtOnce},
        {R"({ "OnUPPanelUpgraded": { "_upgradePanel": "@mill/Panel" } })", 1, AtPurchase},
        {R"({ "OnUPPanelUpgraded": { "_upgradePanel": "@mill/Panel" } })", 5, AtOnce},
        {R"({ "OnUPPanelUpgraded": { "_upgradePanel": "@mill/Panel", "_lvlCheck": true, "_lvl": 2 } })", 1, AtLevel},
        {R"({ "OnBuildingRangeUpgrade": { "building": "@mill", "_minLevel": 2, "_maxLevel": 9 } })", 5, AtOnce},
        {R"({ "OnUpgradeOnBench": { "_neededEquip": "Pickaxe", "_neededLevel": 1 } })", 0, AtOnce},
        {R"({ "OnUpgradeOnBench": { "_neededEquip": "Pickaxe", "_neededLevel": 2 } })", 0, Later}};
    for (const auto& [condition, level, moment] : cases) {
        // Each case stages its own mill and quest, so no purchase carries over to the next.
        Begin(condition, level);
        EXPECT_EQ(Kind().IsDone(), moment <= AtOnce) << condition << level;
        Mill().DebugBuy();
        EXPECT_EQ(Kind().IsDone(), moment <= AtPurchase) << condition << level;
        Finish();
        EXPECT_EQ(Kind().IsDone(), moment <= AtLevel) << condition << level;
    }
}

TEST_F(LevelSteps, AStepThatBeginsWithTheGameHearsLaterWhatElsePassesIt)
{
    // Has two closing braces more than it opens. They end the outer condition, which each case
    // below leaves open after its last key.
    const std::string isBuilt = R"({ "OnBuildingUpdgraded": { "building": "@mill", "_checkIfBuilded": true } } } })";
    // None of these is met by its own goal: no panel is shown, nothing is crafted and level 5 is
    // not reached. Only the nested condition can end them.
    const std::string cases[] = {
        R"({ "OnPanelShowed": { "_panel": "@mill/Panel", "_checkConditionToSkip": true, "_conditionToSkip": )",
        R"({ "CraftStationRecipeCraftCountIsHas": { "_type": "Laboratory", "_recipe": "Aid Lab Recipe",
            "_needToCraft": 1, "_checkConditionToSkip": true, "_skipCondition": )",
        R"({ "OnBuildingUpdgraded": { "building": "@mill", "_lvlCheck": true, "_lvl": 5,
            "_useConditionCheck": true, "_conditionCheck": )"};
    for (const std::string& condition : cases)
        for (const int level : {0, 1}) {
            // The step is awake before the mill gets its level. Level 0 is the counterproof: the
            // same steps must then remain open.
            Begin(condition + isBuilt, level, true);
            EXPECT_EQ(Kind().IsDone(), level == 1) << condition;
        }
}

TEST_F(LevelSteps, ThePriceOfALevelThatIsReachedAlreadyIsTickedOff)
{
    Begin(R"({ "OnBuildingUpdgraded": { "building": "@mill", "_checkIfBuilded": true } })", 2);
    const auto row = Kind<IConditionQuestPanelRequirement>().GetRequirements();
    // Nobody has paid here, but the mill is at level 2 already, so its price counts as settled.
    EXPECT_TRUE(std::static_pointer_cast<QuestResourcesRequirment>(row)->IsComplete());
}

TEST_F(LevelSteps, ThePriceOfAPlaceThatIsFoundLaterIsListedFromThenOn)
{
    Begin(R"({ "OnBuildingUpdgraded": { "_needDelay": true, "_delay": 3,
                "_useHolderKey": true, "_keyUpgradePanelHolder": { "_obj": "@mill" } } })",
          2, false, R"({ "ShowQuestPanel": { "_text": "Build", "_showProgressBar": false } })");
    game.Run(2);
    // After two seconds the delay of three has not run out and the panel has just the step's own
    // text. After four the mill is found, and its price of 16 and 18 is listed too.
    EXPECT_EQ(ShownTexts(Panel().Owner()), std::vector<std::string>{"Build"});
    game.Run(2);
    EXPECT_EQ(ShownTexts(Panel().Owner()), (std::vector<std::string>{"16", "18", "Build"}));
}

TEST_F(LevelSteps, APanelThatAStepOpensClosesAgainHoweverSoon)
{
    // The delay is how long the panel stays open. At 0.6 seconds those of 0 and 0.1 have closed
    // and that of 1 is still open; at 1.4 all are closed. The first pair gives its type to the
    // other two.
    for (const auto& [delay, isOpenAtFirst] : {std::pair{"0", false}, {"0.1", false}, {"1", true}}) {
        Begin(R"({ "EmptyCondition": {} })", 1, false,
              R"({ "ShowUPPanel": { "_upPanel": "@mill/Panel", "_delay": )" + std::string(delay) + " } }");
        game.Run(0.6);
        EXPECT_EQ(Mill().IsShow(), isOpenAtFirst) << delay;
        game.Run(0.8);
        EXPECT_FALSE(Mill().IsShow()) << delay;
    }
}

TEST_F(LevelSteps, AKindOfPanelIsWatchedWithItsOffset)
{
    Begin(R"({ "QuestKinds::CheckUpgradePanelLevel": { "_type": "Tree", "_level": 2 } })", 0);
    UpgradePanel& tree = *UpgradePanelFinder::GetPanels(UPEnumType::Tree).front();
    tree.Owner().SetActive(true);
    game.Run(0.1);
    EXPECT_FALSE(Kind().IsDone());
    // Data level 1 meets a step that asks for 2: the step compares the level as shown, which is
    // offset from the data.
    tree.SetOnlyDataLevel(1);
    game.Run(0.1);
    EXPECT_TRUE(Kind().IsDone());
}

TEST_F(LevelSteps, OfSeveralPanelsTheBestIsWatchedAlsoWhenTheirLevelsComeBackAfterTheStepWakes)
{
    UpgradePanel& pickaxes = *UpgradePanelFinder::GetPanels(UPEnumType::BenchPickaxe).front();
    UpgradePanel& guns = *UpgradePanelFinder::GetPanels(UPEnumType::BenchHoover).front();
    // Both panels are given one type, so that the step has two to choose from.
    for (UpgradePanel* const panel : {&pickaxes, &guns}) panel->SetType(UPEnumType::Greenhouse);
    for (UpgradePanel* const best : {&pickaxes, &guns}) {
        // Otherwise the panel raised in the first pass would fulfil the step of the second.
        for (UpgradePanel* const panel : {&pickaxes, &guns}) panel->ResetLevel();
        // The offset belongs to the panel, so the level to ask for is worked out from the one
        // about to be raised.
        const int shown = 2 + best->LevelInfoAdd();
        Stage("", R"({ "QuestKinds::CheckUpgradePanelLevel": { "_type": "Greenhouse", "_level": )" +
                      std::to_string(shown) + "} }");
        Start();
        // Comes after Start on purpose: the step woke while both panels were reset and must notice
        // this within one frame.
        best->SetOnlyDataLevel(2);
        game.RunFrame();
        EXPECT_TRUE(Kind().IsDone()) << best->DebugName();
    }
}

TEST_F(LevelSteps, ARangeCountsItsLevelsAndListsThePriceThatIsToBePaidNext)
{
    Begin(R"({ "OnBuildingRangeUpgrade": { "building": "@mill", "_minLevel": 2, "_maxLevel": 5 } })", 2);
    const auto row =
        std::static_pointer_cast<QuestResourcesRequirment>(Kind<IConditionQuestPanelRequirement>().GetRequirements());
    // The price is 16 planks and 18 screws. The 6 planks in the bag leave 10 to find.
    Bag().Add(Item("Plank"), 6);
    EXPECT_EQ(Count(), "1/3");
    EXPECT_EQ(row->remainedResources().ToString(), "Plank:10, Screw:18, ");

    Mill().DebugBuy();
    // The row moves on to the following price as soon as this one is paid, while the count waits
    // for the level itself.
    EXPECT_EQ(row->requiredResources().ToString(), "Metal Plate:30, Screw:30, ");
    Finish();
    EXPECT_EQ(Count(), "2/3");
    Mill().DebugBuy();
    // After the last purchase nothing is left to pay, but the step stays open until the level
    // arrives.
    EXPECT_TRUE(row->IsComplete());
    EXPECT_FALSE(Kind().IsDone());
    Finish();
    EXPECT_TRUE(Kind().IsDone());
}
