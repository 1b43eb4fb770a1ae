/*
 * Checks that gains are shown once and counted once, whether the player collects, leaves, saves or
 * is cut off. Items that lie about or fly to him belong to him under certain conditions, and the
 * tests compare his bag before and after a change of scene or a new start. Kill and KillAndRestart
 * end the game without its closing save, so only what was saved before counts. The last test
 * repeats this in the real valley at different moments of cutting a tree.
 */
#include "camera/CameraHandler.hpp"
#include "engine/platform/Files.hpp"
#include "player/Clearing.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Game.hpp"
#include "support/Item.hpp"
#include "support/TestBalance.hpp"
#include "ui/popups/CountIconPopup.hpp"
#include "world/World.hpp"

class GainsTest : public Clearing {
protected:
    // One text from the popups on screen, each as its icon's name, its number and a space, such as
    // "Wood+10 ".
    static std::string Popups()
    {
        std::string texts;
        for (const auto* popup : Scenes::FindComponents<CountIconPopup>())
            texts += popup->data.icon->name + popup->GetText()->GetText() + " ";
        return texts;
    }

    /// Out of his reach.
    static PickUpResource& Drop(const char* item, int amount)
    {
        SceneObject& object = *Item(item)->CreatePickUpObject(amount);
        object.SetPosition({20, 0, 0});
        // The tag marks it as something the player has caused to fall, which is what makes it his
        // when he leaves.
        object.Require<PickUpResource>().Tags = {PickUpResource::Tag::IsDrop};
        return object.Require<PickUpResource>();
    }
    const std::string placedWood = R"({ "name": "Placed", "template": "Wood Pickup", "position": [0, 0, 20] })";

    /// The system ends the game without a word.
    void Kill()
    {
        // Ending the engine also saves. The file is therefore read before and put back after, so
        // that it holds the last save made during play.
        const std::string onDisk = Files::Read(file);
        engine.reset();
        Files::Write(file, onDisk);
    }
};

TEST_F(GainsTest, ABurstFloatsUpAsOneNumber)
{
    Enter();
    // The gains come 0.04 seconds apart, and each one puts the popup off. It appears only when
    // they pause, with the sum of ten.
    for (int i = 0; i < 10; ++i, Wait(0.04)) Bag().Add(Item("Wood"), 1);
    EXPECT_EQ(Popups(), "");
    Wait(0.1);
    EXPECT_EQ(Popups(), "Wood+10 ");

    // The first popup is still up, so the count goes on from 10 to 12, while the planks get a
    // popup of their own.
    Bag().Add(Item("Wood"), 2);
    Bag().Add(Item("Plank"), 3);
    Wait(0.14);
    ASSERT_EQ(Popups(), "Wood+12 Plank+3 ");
    const auto popups = Scenes::FindComponents<CountIconPopup>();
    EXPECT_GT(PixelOf(*popups[1]).x - PixelOf(*popups[0]).x, 100) << "side by side";

    Wait(1.1);
    // A loss shows nothing, and it does not lower the count of later gains.
    Bag().Remove(Item("Wood"), 5);
    Wait(0.14);
    EXPECT_EQ(Popups(), "");
    Bag().Add(Item("Wood"), 1);
    Wait(0.14);
    EXPECT_EQ(Popups(), "Wood+1 ") << "after a pause it counts anew";
}

TEST_F(GainsTest, WhatComesWhileTheCameraIsElsewhereFloatsUpOnceItIsBackWithHim)
{
    Enter(R"({ "name": "Site", "position": [20, 0, 0] })");
    Wait(0.5);
    CameraHandler::GetInstance().mainCameraFollower->SetTarget(&Scenes::RequireObject("Site"));
    // Both gains are held back while the camera follows the site, and then appear as one number, 3
    // + 3.
    for (int i = 0; i < 2; ++i, Wait(1)) Bag().Add(Item("Wood"), 3);
    EXPECT_EQ(Popups(), "") << "over the site";
    Player().GetComponentInChildren<PlayerCameraPoint>()->SetTarget();
    Wait(0.1);
    EXPECT_EQ(Popups(), "Wood+6 ");
}

TEST_F(GainsTest, WhoLeavesTakesHisDropsAlong)
{
    Enter(placedWood);
    Drop("Wood", 2);
    Drop("Wood", 2);
    // This one is already flying to him. It must count once, not once for the flight and again for
    // leaving: 3 times 2 is 6.
    Drop("Wood", 2).TweenTo(Inventory(), Player());
    Wait(0.2);
    SceneLoadUtility::FireBeforeSceneLoaded();
    Wait(1); // a scene that is loaded in the background lets this one live on
    EXPECT_EQ(Bag().GetAmount(Item("Wood")), 6);
    EXPECT_EQ(PickUps(), std::vector{Ref(Find<PickUpResource>("Placed"))});
    // The drops were handed over before, so loading the scene must not add them a second time.
    SceneLoadUtility::LoadScene("Away");
    Wait(1);
    EXPECT_EQ(Bag().GetAmount(Item("Wood")), 6);

    Drop("Stone", 3);
    Enter();
    EXPECT_EQ(Bag().GetAmount(Item("Stone")), 3) << "closing the game is leaving, too";
}

TEST_F(GainsTest, WhatHeHasClaimedIsHisAndWhatOthersHaveIsNot)
{
    Enter(placedWood + R"(, { "name": "Basket", "components": [ { "TestBasket": {} } ] })");
    auto& basket = *Find<TestBasket>("Basket");
    // Also a drop, but it is on its way to the basket, so his leaving must not give it to him.
    Drop("Stone", 5).TweenTo(basket, basket.Owner());
    auto& placed = *Find<PickUpResource>("Placed");
    int taken = 0;
    placed.onTake.Add(engine.get(), [&] { ++taken; });
    // Not a drop, but flying to him makes it his. Leaving completes the flight and calls onTake
    // once.
    placed.TweenTo(Inventory(), Player());
    SceneLoadUtility::FireBeforeSceneLoaded();
    Wait(1);
    EXPECT_EQ(Bag().GetAmount(Item("Wood")), 1);
    EXPECT_EQ(taken, 1);
    EXPECT_EQ(Bag().GetAmount(Item("Stone")), 0);
    EXPECT_EQ(basket.count, 5);
}

TEST_F(GainsTest, ASaveCountsDropsAsCarried)
{
    Enter(placedWood);
    Bag().Add(Item("Wood"), 10);
    Drop("Wood", 2);
    Drop("Stone", 3).TweenTo(Inventory(), Player());
    PickUpResource& spilled = Drop("Plank", 4);
    // Without the tag the planks count only because they fly to him.
    spilled.Tags.clear();
    spilled.TweenTo(Inventory(), Player());
    // Flies to him too, but the save leaves it out: it belongs to the scene and will lie there
    // again. That is why 12 pieces are expected later, not 13.
    Find<PickUpResource>("Placed")->TweenTo(Inventory(), Player());
    Save();
    EXPECT_EQ(Bag().GetAmount(Item("Wood")), 10) << "only in the record";
    EXPECT_FALSE(Bag().HasSlot(Item("Stone")));

    Kill();
    Enter(placedWood);
    EXPECT_EQ(Bag().GetAmount(Item("Wood")), 12) << "the placed one lies in the scene again";
    EXPECT_EQ(Bag().GetAmount(Item("Stone")), 3);
    EXPECT_EQ(Bag().GetAmount(Item("Plank")), 4);
}

TEST_F(GainsTest, AChestThatBreaksWhileASaveWaitsForItsTurnIsSavedWithItsDrops)
{
    const std::string chest = R"({ "id": "chest", "template": "Wood Chest", "position": [20, 0, 0] })";
    Enter(chest, {"chest"});
    // The save is only requested here and runs in a later frame. The chest breaks in between, so
    // its record and its planks must reach the disk together, or the planks would be lost.
    User::GetData().SaveDataAsync();
    Find("Wood Chest")->ExtractFully(); // it stores its record at once, because it will end
    Wait(0.2);
    Kill();
    Enter(chest, {"chest"});
    EXPECT_TRUE(Find("Wood Chest")->IsFelled());
    EXPECT_EQ(Bag().GetAmount(Item("Plank")), 2);
}

/// The pieces that the trees of the valley have given up.
static int CountCutWood()
{
    // The pieces a tree has given after each quarter of its health. Half the health is two
    // quarters, so 6 pieces; a felled tree has given 10.
    constexpr int afterSteps[] = {0, 3, 6, 8, 10};
    int wood = 0;
    for (const auto& node : World::GetActualWorld()->All<ExtractableResource>())
        if (node && node->Owner().IsActiveInHierarchy() && node->Item() && node->Item()->name == "Wood")
            wood += afterSteps[std::lround((1 - node->GetHealthNormalized()) * 4)];
    return wood;
}

static void StandBesideATree()
{
    // Takes the first tree that still has wood and puts him 1.5 metres before it. If none is left,
    // he stays where he is.
    for (const auto& node : World::GetActualWorld()->All<ExtractableResource>())
        if (node && node->Item() && node->Item()->name == "Wood" && node->IsResourceAvailable())
            return Scenes::RequireObject("Player").SetPosition(node->Owner().GetPosition() - Vector3::forward * 1.5f);
}

TEST(Gains, AKillWhileHeCutsTreesNeitherLosesNorDoublesWood)
{
    const TestBalance balance;
    Game game;
    const auto carried = [] { return Scenes::Require<CharacterInventory>().Collection().GetAmount(Item("Wood")); };
    int killsWithWoodUnderWay = 0;
    // Nine rounds from 0.3 to 3.1 seconds, so that the saves fall into different moments of the
    // work.
    for (double seconds = 0.3; seconds < 3.2; seconds += 0.35) {
        game.Run(0.1);
        StandBesideATree();
        game.Run(seconds);
        const int cut = CountCutWood();
        // Fewer pieces carried than cut means that some were still on their way when the save was
        // requested.
        killsWithWoodUnderWay += carried() < cut;
        User::GetData().SaveDataAsync();
        game.Run(0.5); // he works on after the save
        game.KillAndRestart();
        // The trees return to their state at the save, and the pieces that were under way are in
        // his bag. Both numbers have to match, or wood would be lost or doubled.
        EXPECT_EQ(CountCutWood(), cut) << seconds;
        EXPECT_EQ(carried(), cut) << seconds;
    }
    // At least five of the nine rounds must have caught wood on its way, or the test would not
    // have tried the case it is for.
    EXPECT_GT(killsWithWoodUnderWay, 4);
}
