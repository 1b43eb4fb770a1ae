/*
 * Plays the real game to check how tools are picked up, worn, shown in the row of slots and drawn
 * on a figure. Most tests add a small object from JSON, act on it or move the player, and run the
 * game for a moment, because pickups, labels and views settle over frames and not within the call.
 * They then look at the texts on screen, the bag or the models. Where problems are counted, the
 * game must also have logged none.
 */
#include "engine/data/Assets.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "items/HisTools.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/CharacterEquipmentView.hpp"
#include "items/equipment/Equipmentizer.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/EquipPickup.hpp"
#include "support/Game.hpp"
#include "support/Shown.hpp"
#include "support/TestBalance.hpp"
#include "ui/equipment/UIDisplayEquipRoot.hpp"
#include <gtest/gtest.h>

TEST(Tools, APickupRaisesThePickaxeAndItsSlotTellsSo)
{
    Game game;
    game.Run(1);
    // The label counts from one and the level from zero, so a pickup with _level 1 leads to "lvl
    // 2" below.
    EXPECT_EQ(CountShown("lvl 1"), 1);

    // A Ref, because it turns empty once the pickup is destroyed, and that is checked below.
    const Ref pickup =
        game.Add(
                R"({ "components": [ { "EquipPickup": { "_equipItem": "Pickaxe", "_level": 1, "_holder": "@holder" } } ],
        "children": [ { "id": "holder" } ] })")
            .GetComponent<EquipPickup>();
    pickup->TweenTo(Bag(), Worn(), nullptr);
    // Asks a second time before a frame has run. The bag must still end up with one pickaxe.
    pickup->TweenTo(Bag(), Worn(), &Worn().Owner());
    game.Run(1);
    EXPECT_FALSE(pickup);
    EXPECT_EQ(Bag().GetAmount(&Pickaxe()), 1);
    EXPECT_EQ(CountShown("lvl 2"), 1);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(Tools, APickupThatIsOnlySwitchedOffCanBeTakenAgain)
{
    Game game;
    SceneObject& pickup =
        game.Add(R"({ "position": [0, 0, -34], "components": [ { "SphereCollider": { "_isTrigger": true } },
        { "EquipPickup": { "_equipItem": "Pickaxe", "_holder": "@holder", "_destroyAction": "Diactivate" } } ],
        "children": [ { "id": "holder" } ] })");
    for (const char* const time : {"first", "second"}) {
        pickup.SetActive(true);
        // Guards against a model that stays shrunk or missing after it was taken once.
        EXPECT_GT(pickup.RequireInChildren<ModelRenderer>().GetBounds().Size().Length(), 0.1f) << time;
        PlayerRoot::Find()->SetPosition({0, 0, -34});
        game.Run(1);
        EXPECT_FALSE(pickup.IsActive()) << time;
        // Steps out of the trigger, so that the second round enters it anew.
        PlayerRoot::Find()->SetPosition({0, 0, -38});
        game.Run(0.1);
    }
}

TEST(Tools, EachOfThemCanLieInTheWorld)
{
    Game game;
    for (const EquipmentItem* tool : Assets::FindAll<EquipmentItem>()) {
        SceneObject& pickup = game.Add(R"({ "components": [ { "EquipPickup": { "_holder": "@holder", "_equipItem": ")" +
                                       tool->name + R"(" } } ], "children": [ { "id": "holder" } ] })");
        // Bounds are the length of the diagonal in world units, so a tool added with a far too
        // large model fails here under its own name.
        EXPECT_LT(pickup.RequireInChildren<ModelRenderer>().GetBounds().Size().Length(), 2) << tool->name;
    }
    game.Run(0.1);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(Tools, ATapOnThePickaxeShowsItsBench)
{
    Game game;
    Scenes::RequireObject("Pickaxe Bench", Scenes::Search::All).SetActive(true);
    game.Run(3);
    // The tap goes by the text, so the pickaxe must still be at its first level.
    Tap("lvl 1");
    // Gives the camera up to a second to start its move to the bench.
    EXPECT_TRUE(game.RunUntil(CameraStaticService::IsRunning, 1));
}

TEST(Tools, ALockedSlotComesBackAlsoByAndBy)
{
    Game game;
    game.Run(1);
    auto& row = Scenes::Require<UIDisplayEquipRoot>();
    // Goes through both ways, at once and gradually; half a second is enough for either to finish.
    for (const bool instant : {true, false}) {
        row.SetSlotState(Pickaxe(), false, instant, /*lockSlot*/ true);
        game.Run(0.5);
        EXPECT_EQ(CountShown("lvl 1"), 0);
        row.SetSlotState(Pickaxe(), true, instant, false);
        game.Run(0.5);
        EXPECT_EQ(CountShown("lvl 1"), 1) << instant;
    }
}

TEST(Tools, ALabelTellsANumberOfAToolAsATime)
{
    const TestBalance balance;
    Game game;
    const SceneObject& label = game.Add(R"({ "components": [ { "Text": {} },
        { "EquipmentItemLabel": { "_equipmentItem": "Pickaxe", "_magnitude": "Damage", "_isTime": true } } ] })");
    // With _isTime the damage is written as minutes and seconds, so 2 reads as 00:02.
    EXPECT_EQ(label.Require<Text>().GetText(), "00:02 min");
}

TEST(Tools, WornClothesFollowTheJointsOfTheFigure)
{
    Game game;
    SceneObject& coat =
        game.Add(R"({ "components": [ { "ModelRenderer": { "_model": "Player" } }, { "Equipmentizer": {} } ] })");
    auto& figure = Worn().Require<ModelRenderer>();
    coat.Require<Equipmentizer>().Equip(figure);
    // Equal pointers: after Equip the coat uses the very joints of the figure and moves with it,
    // rather than having a Head of its own.
    EXPECT_EQ(coat.Require<ModelRenderer>().GetJoint("Head"), figure.GetJoint("Head"));
}

TEST(Tools, AFigureHoldsWhatIsWornOnItsJointsAndAsksForABinder)
{
    Game game;
    SceneObject& actor = game.Add(R"({ "id": "actor", "components": [ { "CharacterEquipment": {} },
            { "CharacterEquipmentView": { "_equipment": "@actor", "_viewSlots": [
                { "_slotType": "Tool", "_holderType": "SkinnedMesh", "_rigHolder": "@figure" } ] } } ],
        "children": [ { "id": "figure", "name": "Figure", "components": [ { "ModelRenderer": { "_model": "Player" } } ] } ] })");
    auto& equipment = actor.Require<CharacterEquipment>();
    equipment.WearEquipment(Pickaxe(), 0);
    // Held as a Ref to see the view go away after the tool is taken off.
    const Ref model = actor.Require<CharacterEquipmentView>().Slots()[0].View();
    // The view hangs on the object that _rigHolder names.
    EXPECT_EQ(model->GetParent(), actor.FindChild("Figure"));
    // The pickaxe's model has no Equipmentizer to bind it to the joints, which is reported once
    // and does not keep it from being shown.
    EXPECT_EQ(game.CountLogged("needs an Equipmentizer"), 1);

    equipment.RemoveEquipment(Pickaxe());
    // The view is not expected to vanish within the call, so a few frames pass first.
    game.Run(0.2);
    EXPECT_FALSE(model);
}
