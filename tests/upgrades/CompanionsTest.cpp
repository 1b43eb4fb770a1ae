#include "buildings/construction/Building.hpp"
#include "buildings/decor/BuildingDecorObject.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/render/Camera.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "upgrades/Builder.hpp"
#include "upgrades/conditions/CustomCondition.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"

/// What may stand beside a panel or a building. The mills cost what the pickaxe does; all levels but the first take
/// time.
class Companions : public Builder {
protected:
    struct Extras {
        std::string panel = "", components = "", children = ""; ///< as a scene writes them; the mill is "@mill"
    };
    static std::string Mill(const std::string& id, int x, const Extras& extras)
    {
        return R"({ "id": ")" + id + R"(", "saveKey": ")" + id + R"(", "template": "Building", "position": [)" +
               std::to_string(x) +
               R"(, 0, -30], "set": { "Building": { "_recipe": "Pickaxe Bench", "_nameBuilding": "Mill" },
            "UpgradableItem": { "_upgradeLevels": [ {}, {}, {}, {}, {} ] },
            "Panel:UpgradePanel": { "_UPType": "Greenhouse" )" +
               (extras.panel.empty() ? "" : ", " + extras.panel) + R"( } },
            "components": [ { "TemplateSaveKeysContainer": {} } )" +
               (extras.components.empty() ? "" : ", " + extras.components) + R"( ], "children": [)" + extras.children +
               "] }";
    }
    SceneObject& Bind(const std::string& object)
    {
        SceneObject& added = game.Add(object);
        for (Building* mill : added.GetComponentsInChildren<Building>(SceneObject::Search::All)) mill->SetInfo(&Bag());
        game.Run(0.1);
        return added;
    }
    SceneObject& AddMill(const Extras& extras) { return Bind(Mill("mill", 0, extras)); }
    void Raise(const SceneObject& mill)
    {
        PanelOf(mill).DebugBuy();
        TimerOf(mill).FullSkip();
        game.Run(1);
    }
    void WalkAway()
    {
        PlayerRoot::Find()->SetPosition({0, 0, -38});
        game.Run(1.5);
    }
};

TEST_F(Companions, ALockedPanelSaysWhyInPlaceOfOpening)
{
    const SceneObject& mill = AddMill({.panel = R"("_isLocked": true, "_lockMessage": "Not yet")"});
    int messages = 0;
    PanelOf(mill).onLockMessgageShow.Add(&mill, [&] { ++messages; });
    StandAt(mill);
    EXPECT_TRUE(Reads("Not yet") && !Shown<Button>("Buy"));
    EXPECT_EQ(messages, 1);
    game.Run(1.5);
    EXPECT_EQ(messages, 2);

    PanelOf(mill).SetLockState(false);
    game.Run(1);
    EXPECT_TRUE(Shown<Button>("Buy"));
}

TEST_F(Companions, TheBarOfOnePanelMakesRoomForItsNeighbour)
{
    const SceneObject& both = Bind(R"({ "components": [ { "SyncUpgradePanelsShowAndHide": {
        "_panels": ["@west/Panel", "@east/Panel"] } } ], "children": [)" +
                                   Mill("west", -4, {}) + "," + Mill("east", 4, {}) + "] }");
    const SceneObject &west = *both.GetChildren()[0], &east = *both.GetChildren()[1];
    Raise(west);
    StandAt(west);
    game.Run(1);
    PanelOf(west).DebugBuy();
    StandAt(east);
    EXPECT_TRUE(PanelOf(east).IsShow() && !PanelOf(west).IsShow());
    WalkAway();
    EXPECT_TRUE(!PanelOf(east).IsShow() && PanelOf(west).IsShow());
}

TEST_F(Companions, APanelThatHangsAtTheCameraComesBackToItsBoard)
{
    const SceneObject& mill = AddMill({.panel = R"("_useDynamicPos": true)"});
    const SceneObject& face = PanelOf(mill).RequiredResource()->Owner();
    const SceneObject* const home = face.GetParent();
    WalkAway();
    game.Run(1); // it rests for 2 s after its load
    for (int visit = 0; visit < 2; ++visit) {
        StandAt(mill);
        EXPECT_EQ(face.GetParent(), &Camera::Main()->Owner());
        EXPECT_TRUE(Shown<Button>("Buy"));
        WalkAway();
        EXPECT_FALSE(PanelOf(mill).IsShow());
        EXPECT_EQ(face.GetParent(), home);
    }
}

TEST_F(Companions, CaptionAndBackgroundFollowTheLevel)
{
    const SceneObject& mill =
        AddMill({.components = R"(
        { "UP_UpdateButtonInfo": { "_upgradePanel": "@mill/Panel", "_buttonText": "@back", "_levelButtonNames": ["A", "B"] } },
        { "UP_ContentResize": { "_upgradePanel": "@mill/Panel", "_datas": [ { "back": "@back" } ] } })",
                 .children = R"({ "id": "back", "name": "Back", "components": [ { "Text": {} } ] })"});
    const Text& back = *mill.FindChild("Back")->GetComponent<Text>();
    const float slot = PanelOf(mill).RequiredResource()->Slot()->Size().x;
    for (const auto& [level, caption, width] : {std::tuple{0, "A", slot + 50}, std::tuple{3, "B", 2 * slot}}) {
        PanelOf(mill).UpdateContent(level, true);
        game.Run(0.1);
        EXPECT_EQ(back.GetText(), caption);
        EXPECT_EQ(back.GetSize().x, width);
    }
}

TEST_F(Companions, DecorStandsDuringALevelUpAlsoAfterARestartAndGrassStays)
{
    const std::string patch = R"({ "components": [ { "ShowGrassMesh": { "_durationRange": [0.2, 0.4] } },
        { "ModelRenderer": { "_model": "Crate" } } ] })";
    const Extras extras{.components = R"({ "ShowBuildingDecor": { "_checkStateOnStart": true, "_building": "@mill",
        "_showOnStartUpgrade": true, "_upgradePanels": ["@mill/Panel"], "_upgradableItem": "@mill",
        "_decorObjects": ["Site Decor", "Site Decor"] } })",
                        .children = R"({ "name": "Grass", "components": [ { "GrassBuildUpgradeLevels": {} } ],
        "children": [)" + patch + "," +
                                    patch + "] }"};
    const auto countSets = [] { return Scenes::FindComponents<BuildingDecorObject>().size(); };
    const auto countPatches = [](const SceneObject& mill) {
        return std::ranges::count_if(mill.FindChild("Grass")->GetChildren(), &SceneObject::IsActive);
    };
    const SceneObject& mill = AddMill(extras);
    Raise(mill);
    EXPECT_EQ(countPatches(mill), 0);
    Raise(mill);
    EXPECT_EQ(countPatches(mill), 1);
    PanelOf(mill).DebugBuy();
    game.Run(1);
    EXPECT_EQ(countSets(), 1u);

    game.Restart();
    const SceneObject& restored = AddMill(extras);
    EXPECT_EQ(countSets(), 1u);
    EXPECT_EQ(countPatches(restored), 1);
    TimerOf(restored).FullSkip();
    game.Run(1);
    EXPECT_EQ(countSets(), 0u);
    EXPECT_EQ(countPatches(restored), 2);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Companions, LevelsAreHeardAndPlayedOnlyOnceEach)
{
    const SceneObject& welder = game.Add(R"({ "id": "it", "components": [ { "Animator": { "_graph": "Welder" } },
        { "UpgradableItem": { "_upgradeLevels": [ {}, {}, {} ],
            "_onAnyUpgrade": [ { "target": "@it:UpgradableItemAnimation", "call": "PlayAnimation" } ] } },
        { "UpgradableItemSoundPlayer": { "_levelUpSounds": ["Pop"] } },
        { "UpgradableItemAnimation": { "_animator": "@it", "_levels": [ { "animKey": "none" },
            { "animKey": "Weld", "enableGO": ["@it/Arm"] } ] } } ],
        "children": [ { "name": "Arm", "active": false }, { "name": "Smoke", "active": false, "children": [ { "id": "sparks", "name": "Sparks", "active": false } ],
            "components": [ { "BuildingAnimationsFx": { "_animator": "@it", "_levels": [ { "AnimationKey": "Welding",
                "FxStates": [ { "_typeObject": "GO", "_typeTrigger": "Percent", "_go": "@sparks", "_valueTriggerPlay": 0.5 } ] } ] } } ] } ] })");
    UpgradableItem& item = *welder.GetComponent<UpgradableItem>();
    item.UpLevel(true);
    item.UpLevel(true);
    EXPECT_FALSE(Scenes::FindObject("TempAudioSource")) << "they come from a save";
    game.Run(0.5);
    EXPECT_EQ(welder.GetComponent<Animator>()->GetCurrentState().name, "Weld");
    welder.FindChild("Smoke")->SetActive(true);
    game.Run(0.2);
    EXPECT_FALSE(welder.FindChild("Smoke/Sparks")->IsActive()) << "not before the middle of the clip";
    item.UpLevel(false);
    EXPECT_TRUE(Scenes::FindObject("TempAudioSource"));
    game.Run(2);
    EXPECT_FALSE(Scenes::FindObject("TempAudioSource"));
    EXPECT_TRUE(welder.FindChild("Arm")->IsActive() && welder.FindChild("Smoke/Sparks")->IsActive());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Companions, ALevelThrowsOutItsGoodsInSharesThatCanBeCollected)
{
    const auto recipe = MakeOwned<UpgradeRecipe>();
    ContentReader().ReadMembers(recipe->GetType(), recipe.get(), Json::Parse(R"({ "_levels": [ { "info": { "actions": [
        { "DropItems": { "_drops": [ { "_item": "Screw", "_count": 10, "_pickable": 3, "_delay": 0.5 } ] } } ] } } ] })"));
    recipe->OnRecipeActions(game.Add(R"({ "position": [3, 0, -28] })"), 0);
    WalkAway();
    game.Run(4);
    std::vector<Vector3> places;
    for (const PickUpResource* pickup : Scenes::FindComponents<PickUpResource>())
        if (pickup->Owner().name.starts_with("Screw")) places.push_back(pickup->Owner().GetPosition());
    EXPECT_EQ(places.size(), 3u);
    for (const Vector3 place : places) {
        PlayerRoot::Find()->SetPosition(place);
        game.Run(1.5);
    }
    EXPECT_EQ(Carried("Screw"), 10);
}

TEST_F(Companions, TheLabelCountsLevelsAsItsSettingsAsk)
{
    const SceneObject& mill = AddMill({.panel = R"("_settings": { "addLevelInfo": 2 }, "_expandedStatePreset": {
        "_defaultStatus": { "addLabelLevelRange": true, "syncLevelRecipe": "Kitchen Levels",
            "useCustomLevelText": true, "currentLevelPrefixText": "Tier " } })"});
    PanelOf(mill).UpdateContent(1, true);
    StandAt(mill);
    EXPECT_TRUE(Reads("Mill") && Reads("Tier 1") && Reads("4/7"));
}

TEST_F(Companions, ALockMayStayHiddenWhileAnythingElseIsMissing)
{
    const SceneObject& mill = AddMill({});
    const auto comingSoon = MakeOwned<CustomCondition>();
    comingSoon->SetPreset(CustomCondition::TypePreset::ComingSoon);
    PanelOf(mill).AddConditions(0, {comingSoon, IUP_Condition::FromCell("CheckUpgradePanelLevel", "Kitchen", "2")});
    StandAt(mill);
    EXPECT_TRUE(Reads("lvl 2") && !Reads("COMING SOON"));
    PanelOf(Place("Kitchen")).SetOnlyDataLevel(2);
    PanelOf(mill).UpdateContent();
    EXPECT_TRUE(!Reads("lvl 2") && Reads("COMING SOON"));
}

TEST_F(Companions, ABarMayCloseAndItsTimeMayRestWhileHeIsAway)
{
    const Extras extras{.panel = R"("_settings": { "instantCollapse": false, "updateOutOfScene": false })"};
    const SceneObject& mill = AddMill(extras);
    PanelOf(mill).SetLevel(1, false, false);
    PanelOf(mill).DebugBuy();
    WalkAway();
    EXPECT_FALSE(PanelOf(mill).IsShow());
    const float left = TimerOf(mill).RemainingTimeFloat();
    const double closed = game.engine->clock.utc;
    game.engine.reset();

    StartAt(closed + 1000);
    const SceneObject& restored = AddMill(extras);
    EXPECT_NEAR(TimerOf(restored).RemainingTimeFloat(), left, 1.2);
    StandAt(restored);
    EXPECT_TRUE(PanelOf(restored).IsShow() && PanelOf(restored).IsProcessUpdate());
}

TEST_F(Companions, ATimerMayAskForNoVideoOrTakeNone)
{
    const std::string video = R"("AdPlacementKey": "ad", "_rewardTimerSkip": 3)";
    const std::tuple<std::string, bool, float, int> cases[] = {{video, false, 7, 0},
                                                               {video, true, 0, 0},
                                                               {video + R"(, "_disableAD": true)", false, 0, 0},
                                                               {video + R"(, "_cancelAd": true)", false, 10, 0},
                                                               {"", false, 0, 1}};
    for (const auto& [members, isFree, left, problems] : cases) {
        game.log.clear();
        ProcessTimer& timer =
            *game.Add(R"({ "components": [ { "ProcessTimer": { )" + members + " } } ] }").GetComponent<ProcessTimer>();
        timer.StartTimer(10, 10);
        timer.SetFreeSkip(isFree);
        timer.Skip();
        game.Run(0.1);
        EXPECT_NEAR(timer.RemainingTimeFloat(), left, 0.2) << members;
        EXPECT_EQ(game.CountProblems(), problems) << members;
    }
}
