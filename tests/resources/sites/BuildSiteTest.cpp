/*
 * Pays wood and stone into a building site and checks what it shows, what it saves and how the
 * finished thing appears in its place. The fixture puts an item with an inactive site and an
 * inactive graphic on the player's spot, and Open switches the site on. The record is kept under
 * the key "bench", so placing the same item again after a restart picks up the earlier progress.
 * The last deposit, or a direct PlaceItem, completes the site and shows the graphic.
 */
#include "engine/canvas/Image.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/sites/CraftResourcesPanel.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "resources/sites/UiResourcePanel.hpp"
#include "save/SaveService.hpp"
#include "support/Game.hpp"
#include "support/Item.hpp"
#include <gtest/gtest.h>

class BuildSiteTest : public testing::Test {
protected:
    using Texts = std::vector<std::string>;

    // Members are built before this body runs, so the game is already there for Place.
    BuildSiteTest() { Place(); }

    /// A bench for 10 wood and 5 stone where the player stands, with its site still off.
    void Place()
    {
        SceneObject& place = game.Add(R"({ "template": "Placeable Item",
            "set": { "PlaceableItem": { "_craftableObject": "@site", "_graphicRoot": "@graphic" } },
            "components": [ { "TemplateSaveKeysContainer": { "_keyComponentBinding": { "@site": "bench" } } } ],
            "children": [
              { "id": "site", "template": "Build Site", "active": false, "set": { "CraftableObject": { "_recipe": { "_requiredResources": [
                  { "_craftResource": "Wood", "count": 10 }, { "_craftResource": "Stone", "count": 5 } ] } } } },
              { "id": "graphic", "active": false, "scale": [2, 2, 2], "components": [ { "BoxCollider": { "_center": [0, 0.5, 0] } },
                  { "SphereCollider": { "_isTrigger": true } }, { "PlaceableItem_DisableCollidersIfPlayerInside_Behaviour": {} } ] } ] })");
        // On the player's spot, which the tests of the colliders and of the pulsing panel rely on.
        place.SetPosition(Player().GetPosition());
        item = place.GetComponent<PlaceableItem>();
        site = item->GetCraftableObject();
        graphic = item->GraphicRoot();
    }
    void Open() { site->Owner().SetActive(true); }
    void RestartAndOpen()
    {
        game.Restart();
        // Renews item, site and graphic, which pointed into the scene before the restart.
        Place();
        Open();
    }

    static SceneObject& Player() { return DiNodeExternal::Get<PlayerRoot>()->Owner(); }
    static std::string Record()
    {
        std::string text;
        SaveService::GetInstance()->GetSaveData("bench", text);
        return text;
    }
    Texts Amounts() const { return ShownTexts(site->Owner()); }
    bool IsSolid() const { return !graphic->Require<Collider>().IsTrigger(); }
    bool HasDust() const { return item->Owner().RequireInChildren<ParticleSystem>().IsPlaying(); }

    Game game;
    Ref<PlaceableItem> item;
    Ref<CraftableObject> site;
    Ref<SceneObject> graphic;
};

TEST_F(BuildSiteTest, ShowsAndRemembersWhatIsStillMissing)
{
    Open();
    EXPECT_EQ(Amounts(), (Texts{"10", "5"}));
    site->AddResource(*Item("Wood"), 12);
    // Planks are not in the recipe and leave no trace in progress or record.
    site->AddResource(*Item("Plank"), 3);
    // The surplus wood counts as well: 12 of 15 units make 0.8, where a cap at 10 would give 0.67.
    // The wood's label goes, as nothing of it is missing.
    EXPECT_FLOAT_EQ(site->Progress(), 0.8f);
    EXPECT_EQ(Amounts(), Texts{"5"});

    RestartAndOpen();
    EXPECT_EQ(Record(), R"({"range":[{"uniqueKey":"Wood","count":12},{"uniqueKey":"Stone","count":0}],"done":false})");
    EXPECT_FLOAT_EQ(site->Progress(), 0.8f);
    EXPECT_EQ(Amounts(), Texts{"5"});
    EXPECT_FALSE(graphic->IsActive());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(BuildSiteTest, TheLastDepositLetsTheThingPopUpAndANewStartFindsItStanding)
{
    Open();
    std::string heard;
    item->onItemPlaced.Add(item.Get(), [&] { heard += "item "; });
    item->onPlaced.Add(item.Get(), [&] { heard += "placed "; });
    site->AddResource(*Item("Wood"), 10);
    site->AddResource(*Item("Stone"), 5);
    // Neither a deposit too many nor another PlaceItem may raise the events again, so each is
    // heard once, item first.
    site->AddResource(*Item("Stone"), 1);
    item->PlaceItem();
    EXPECT_EQ(heard, "item placed ");
    EXPECT_FALSE(site->Owner().IsActive());
    EXPECT_TRUE(Record().ends_with(R"("done":true})"));
    EXPECT_TRUE(graphic->IsActive());
    // The graphic starts flat and grows to its own height of 2 rather than to 1, which is why the
    // fixture scales it.
    EXPECT_EQ(graphic->GetLocalScale().y, 0);
    EXPECT_TRUE(HasDust());
    game.Run(0.4);
    EXPECT_EQ(graphic->GetLocalScale().y, 2);

    // Open switches the site on again, but a finished record turns it off. The graphic then stands
    // at full height at once, without growth or dust.
    RestartAndOpen();
    EXPECT_TRUE(item->IsPlacedWithSaves());
    EXPECT_FALSE(site->Owner().IsActive());
    EXPECT_TRUE(graphic->IsActive());
    EXPECT_EQ(graphic->GetLocalScale().y, 2);
    EXPECT_TRUE(IsSolid());
    EXPECT_FALSE(HasDust());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(BuildSiteTest, WhatIsBuiltAroundThePlayerBecomesSolidWhenHeHasLeftIt)
{
    Open();
    game.Run(0.5);
    const Vector3 start = Player().GetPosition();
    item->PlaceItem();
    game.Run(2);
    // Placing directly completes the site though nothing was paid in.
    EXPECT_TRUE(site->IsCraftComplete());
    // The box stays a trigger while the player is inside, so he is not pushed away, as the next
    // check shows.
    EXPECT_FALSE(IsSolid());
    EXPECT_LT(Distance(Player().GetPosition(), start), 0.01f);

    // The item is moved instead of the player, which separates the two just as well.
    item->Owner().SetPosition(start + Vector3{3, 0, 0});
    game.Run(0.35);
    EXPECT_TRUE(IsSolid());
    // The second collider, the sphere, was a trigger from the start and has to remain one. Turning
    // every collider solid would break it.
    EXPECT_TRUE(graphic->GetComponents<Collider>()[1]->IsTrigger());
}

TEST_F(BuildSiteTest, GoodsThatTheRecipeListsTwiceAreNeededTogether)
{
    const std::string recipe =
        R"([ { "_craftResource": "Wood", "count": 10 }, { "_craftResource": "Wood", "count": 5 } ])";
    CraftableObject& dear = game.Add(R"({ "template": "Build Site", "set": {
        "CraftableObject": { "_recipe": { "_requiredResources": )" +
                                     recipe + " } } } }")
                                .Require<CraftableObject>();
    dear.AddResource(*Item("Wood"), 10);
    // Both rows add up to 15, and after 10 a single label shows the 5 that are left.
    EXPECT_EQ(ShownTexts(dear.Owner()), Texts{"5"});
    dear.AddResource(*Item("Wood"), 5);
    EXPECT_TRUE(dear.IsCraftComplete());
}

TEST_F(BuildSiteTest, ARecordWithAnItemThatIsGoneKeepsTheRest)
{
    SaveService::GetInstance()->SetSaveData(
        "bench", std::string(R"({"range":[{"uniqueKey":"Amber","count":9},{"uniqueKey":"Wood","count":4}]})"));
    Open();
    // The unknown item is skipped and the wood after it is still read: 10 - 4 = 6. Stone is absent
    // from the record, so all 5 are missing.
    EXPECT_EQ(Amounts(), (Texts{"6", "5"}));
}

TEST_F(BuildSiteTest, ThePanelPulsesUntilItIsCalmedOrSwitchedOff)
{
    Open();
    SceneObject& board = site->Owner().RequireInChildren<UiResourcePanel>().Owner();
    const float size = board.GetLocalScale().x;
    InventoryCollection carried;
    // One stone is short of the five needed, and there is no wood at all.
    carried.Add(Item("Stone"), 1);
    board.Require<CraftResourcesPanel>().SetNotEnoughResources(carried);
    game.Run(0.7);
    EXPECT_NEAR(board.GetLocalScale().x / size, 0.85f, 0.01f);
    EXPECT_TRUE(board.RequireChild("Board/Outline").Require<Image>().IsEnabled());

    const Vector3 there = Player().GetPosition(), away = there + Vector3{0, 0, 4};
    Player().SetPosition(away); // or it pulses for his empty hands
    board.SetActive(false);
    board.SetActive(true);
    game.Run(0.2);
    // An exact comparison: switching off must put back the original size, not leave the board at
    // some point of the pulse.
    EXPECT_EQ(board.GetLocalScale().x, size);
    EXPECT_FALSE(board.RequireChild("Board/Outline").Require<Image>().IsEnabled());

    const auto isAtItsSize = [&] { return board.GetLocalScale().x == size; };
    Player().SetPosition(there);
    game.Run(0.5);
    EXPECT_FALSE(isAtItsSize());
    Player().SetPosition(away);
    // Time for the running pulse to end. After that a whole second must pass without a change of
    // size, so RunUntil is expected to give up.
    game.Run(0.4);
    EXPECT_FALSE(game.RunUntil(std::not_fn(isAtItsSize), 1)) << "it is calm";
}

TEST_F(BuildSiteTest, MergedRecipesNeedTheSumAndHaveGotNothing)
{
    // The third number is what has been paid in already, so 4 of 10 wood leave 6. The empty entry
    // is passed over.
    CraftRecipe first({{Item("Wood"), 10, 4}, {}, {Item("Stone"), 5}}), merged;
    merged.MergeRecipes({first, CraftRecipe({{Item("Plank"), 1}, {Item("Wood"), 2}})});
    EXPECT_EQ(first.GetRemainedResources().ToString(), "Wood:6, Stone:5, ");
    // Wood is 10 + 2 = 12: the sum of the needs, without the 4 paid into the first recipe.
    EXPECT_EQ(merged.GetRemainedResources().ToString(), "Wood:12, Stone:5, Plank:1, ");
}
