#include "engine/animation/Animator.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Files.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Time.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/CharacterEquipmentView.hpp"
#include "items/equipment/Equipmentizer.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/tools/PriorityTools.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/EquipPickup.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "support/Game.hpp"
#include "support/Shown.hpp"
#include <gtest/gtest.h>

namespace {

CharacterInventoryCollection& Bag() { return DiNodeExternal::Get<CharacterInventory>()->Collection(); }
CharacterEquipment& Worn() { return *DiNodeExternal::Get<CharacterEquipment>(); }
EquipmentItem& Pickaxe() { return *Assets::Find<EquipmentItem>("Pickaxe"); }
int CountShown(std::string_view text) { return int(std::ranges::count(ShownTexts(), text)); }

/// Lets a test write a tool of its own.
class AuthoredTool final : public Component {
public:
    DESCRIBED(AuthoredTool);
    std::shared_ptr<EquipmentItem> tool;
};

/// Gives him a second tool of tier 0 with these effects, and the pickaxe at tier 1.
CharacterEquipment::Slot GiveTool(Game& game, const std::string& effects)
{
    game.Run(1);
    Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->UpTierLevel();
    const SceneObject& holder = game.Add(R"({ "components": [ { "AuthoredTool": { "tool": { "ExtractionTool": {
        "_type": "Tool", "_animKeyToolID": "tool_id", "_id": 2, "_IsSaveable": false, )" +
                                         effects + R"(,
        "_tiers": [ { "icon": "Pickaxe", "_attachedTemplates": [ { "name": "view", "reference": "Pickaxe" } ],
            "_levelMagntiude": { "_magnitudes": [ { "_magnitude": "Time", "_value": 60 },
                { "_magnitude": "DisplayEquipSlotOrder", "_value": 11 } ] } } ] } } } } ] })");
    const auto copy = MakeOwned<EquipmentItemSlot>(holder.GetComponent<AuthoredTool>()->tool.get());
    Bag().Add(copy);
    return copy;
}

}

DESCRIBE(AuthoredTool) { FIELDS(tool); }

TEST(Tools, APickupRaisesThePickaxeAndItsSlotTellsSo)
{
    Game game;
    game.Run(1);
    EXPECT_EQ(CountShown("lvl 1"), 1);

    const Ref pickup =
        game.Add(
                R"({ "components": [ { "EquipPickup": { "_equipItem": "Pickaxe", "_level": 1, "_holder": "@holder" } } ],
        "children": [ { "id": "holder" } ] })")
            .GetComponent<EquipPickup>();
    pickup->TweenTo(Bag(), Worn(), nullptr);
    pickup->TweenTo(Bag(), Worn(), &Worn().Owner());
    game.Run(1);
    EXPECT_FALSE(pickup);
    EXPECT_EQ(Bag().GetAmount(&Pickaxe()), 1);
    EXPECT_EQ(CountShown("lvl 2"), 1);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(Tools, ATapOnThePickaxeShowsItsBench)
{
    Game game;
    Scenes::FindObject("Pickaxe Bench", Scenes::Search::All)->SetActive(true);
    game.Run(3);
    Tap(*Shown<Button>("lvl 1"));
    EXPECT_TRUE(game.RunUntil(CameraStaticService::IsRunning, 1));
}

TEST(Tools, ALabelTellsANumberOfAToolAsATime)
{
    Game game;
    const SceneObject& label = game.Add(R"({ "components": [ { "Text": {} },
        { "EquipmentItemLabel": { "_equipmentItem": "Pickaxe", "_magnitude": "Damage", "_isTime": true } } ] })");
    EXPECT_EQ(label.GetComponent<Text>()->GetText(), "00:02min");
}

TEST(Tools, ATimedToolLeavesHandBagAndRowAfterAMinuteOfPlay)
{
    Game game;
    GiveTool(game, R"("_collectEffects": [
        { "EquipmentItemLifetime": { "_timer": 1, "_timerMagnitude": "Time", "_equipmentItem": "Pickaxe" } } ])");
    game.Run(59);
    Time::SetScale(0);
    game.Run(5);
    Time::SetScale(1);
    EXPECT_TRUE(Worn().HasSlot(Pickaxe()));
    EXPECT_LT(PixelOf(*Shown<Text>("lvl 1")).x, PixelOf(*Shown<Text>("lvl 2")).x) << "the higher order comes first";

    game.Run(2);
    EXPECT_FALSE(Worn().HasSlot(Pickaxe()) || Bag().HasSlot(&Pickaxe()));
    EXPECT_EQ(CountShown("lvl 2"), 0);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(Tools, AToolEndsItselfInHisHandAndWhileItIsPutAside)
{
    for (const std::string effects : {"_wearEffects", "_collectEffects"}) {
        SCOPED_TRACE(effects);
        Game game;
        ContentReader().ReadMembers(Pickaxe().GetType(), &Pickaxe(), Json::Parse("{\"" + effects + R"(": [
            { "EquipmentItemLifetime": { "_timer": 1, "_timerMagnitude": "Damage", "_equipmentItem": "Pickaxe" } } ] })"));
        const auto other = GiveTool(game, R"("_wearEffects": [])");
        Worn().GetComponent<PriorityTools>()->SetEnabled(false);
        const bool isPutAside = effects == "_collectEffects";
        if (isPutAside) Worn().PushEquipment(other);
        game.Run(Pickaxe().GetMagnitude(1, VariableMagnitude::Damage) - 0.1);
        EXPECT_TRUE(Bag().HasSlot(&Pickaxe()));

        game.Run(0.2);
        if (isPutAside) Worn().PopEquipment(*other->Data());
        EXPECT_FALSE(Worn().HasSlot(Pickaxe()) || Bag().HasSlot(&Pickaxe()));
        EXPECT_NE(
            Files::Read(game.data / "analytics.log").find(R"(["item","outcome","pickaxe",1,"main_world","Free"])"),
            std::string::npos);
        EXPECT_EQ(game.CountProblems(), 0);
    }
}

TEST(Tools, AToolMayTakeAnotherOutOfHisHand)
{
    Game game;
    game.Run(1);
    Worn().GetComponent<PriorityTools>()->SetEnabled(false);
    ASSERT_TRUE(Worn().HasSlot(Pickaxe()));
    GiveTool(game, R"("_collectEffects": [ { "UnwearEquipment": { "_item": "Pickaxe" } } ])");
    EXPECT_FALSE(Worn().HasSlot(Pickaxe()));
    EXPECT_TRUE(Bag().HasSlot(&Pickaxe()));
}

TEST(Tools, AToolThatStandsInForThePickaxeGivesItBack)
{
    Game game;
    const auto tool = GiveTool(game, R"("_wearEffects": [ { "EquipItemFromInventoryOnDisable": { "_item": "Pickaxe" } },
        { "SetEquipmentSlotLockedToWear": {} }, { "HideEquipItemDisplaySlot": { "_item": "Pickaxe" } },
        { "SwitchActorAnimationController": { "_controller": "Person" } } ])");
    Worn().GetComponent<PriorityTools>()->SetEnabled(false); // it would push the pickaxe back into his hand
    Worn().WearEquipment(tool);
    game.Run(1);
    EXPECT_TRUE(Worn().IsSlotLocked(EquipmentItemType::Tool));
    EXPECT_EQ(CountShown("lvl 2"), 0);

    Worn().RemoveEquipment(tool);
    game.Run(1);
    EXPECT_EQ(Worn().AllSlots().size(), 1u);
    EXPECT_TRUE(Worn().HasSlot(Pickaxe()));
    EXPECT_EQ(Worn().GetComponent<Animator>()->GetInt("tool_id"), 1);
    EXPECT_EQ(CountShown("lvl 2"), 1);

    Worn().WearEquipment(tool);
    SceneLoadUtility::RestartScene(/*save*/ false);
    game.Run(1);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(Tools, WornClothesFollowTheJointsOfTheFigure)
{
    Game game;
    SceneObject& coat =
        game.Add(R"({ "components": [ { "ModelRenderer": { "_model": "Player" } }, { "Equipmentizer": {} } ] })");
    auto& figure = *Worn().GetComponent<ModelRenderer>();
    coat.GetComponent<Equipmentizer>()->Equip(figure);
    EXPECT_EQ(coat.GetComponent<ModelRenderer>()->GetJoint("Head"), figure.GetJoint("Head"));
}

TEST(Tools, AFigureHoldsWhatIsWornOnItsJointsAndAsksForABinder)
{
    Game game;
    SceneObject& actor = game.Add(R"({ "id": "actor", "components": [ { "CharacterEquipment": {} },
            { "CharacterEquipmentView": { "_equipment": "@actor", "_viewSlots": [
                { "_slotType": "Tool", "_holderType": "SkinnedMesh", "_rigHolder": "@figure" } ] } } ],
        "children": [ { "id": "figure", "name": "Figure", "components": [ { "ModelRenderer": { "_model": "Player" } } ] } ] })");
    auto& equipment = *actor.GetComponent<CharacterEquipment>();
    equipment.WearEquipment(Pickaxe(), 0);
    const Ref model = actor.GetComponent<CharacterEquipmentView>()->Slots()[0].View();
    EXPECT_EQ(model->GetParent(), actor.FindChild("Figure"));
    EXPECT_EQ(game.CountLogged("needs an Equipmentizer"), 1);

    equipment.RemoveEquipment(Pickaxe());
    game.Run(0.2);
    EXPECT_FALSE(model);
}
