/*
 * Checks how the player takes what lies about: at once, after he made room, or with a gesture that
 * stops him. The gesture takes his control, puts his tool away and has to give both back, however
 * it ends. ExpectControl compares the input, the tools and three tags together, so a test fails if
 * only some of them are returned. The tests place objects near him, let time pass and look at his
 * bag, his hand and his animation.
 */
#include "engine/animation/Animator.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "player/PlayerAtWork.hpp"
#include "player/collecting/CharacterPickupAnimation.hpp"
#include "player/tools/PriorityTools.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserInput.hpp"

namespace {

class Collecting : public PlayerAtWork {
protected:
    // Each drop holds two pieces. The PickUpTarget component is what makes him stoop for it.
    SceneObject& Drop(Vector2 place, bool isWorthStooping = false)
    {
        return Place("Wood Pickup", place,
                     R"("set": { "PickUpResource": { "_resourceAmount": 2 } }, "components": [)" +
                         std::string(isWorthStooping ? R"({ "PickUpTarget": {} })" : "") + "]");
    }
    static void ExpectControl(bool hasIt)
    {
        EXPECT_EQ(User::GetInput().IsOn(), hasIt);
        EXPECT_EQ(His<PriorityTools>().IsCanAdd(0), hasIt);
        for (const GameplayTag tag : {GameplayTag::CharacterInAction, GameplayTag::DiggingSand_LockDigging,
                                      GameplayTag::Character_PickUpAction})
            EXPECT_EQ(His<GameplayAttributes>().HasTag(tag), !hasIt);
    }
};

}

TEST_F(Collecting, WhatFindsNoRoomHopsAndWaitsUntilHeComesBack)
{
    // The pickaxe fills the bag, so the wood can only hop: it is in the air after 0.3 seconds and
    // still not his a second later.
    Bag().SetMaxItems(1); // the pickaxe
    const SceneObject& pickup = Drop({0, 3});
    game.Run(0.3);
    EXPECT_GT(pickup.GetPosition().y, floor + 0.5f);
    game.Run(1);
    EXPECT_EQ(Carried("Wood"), 0);

    Bag().SetMaxItems(100);
    Put({0, -3});
    // The frames between the two moves let the game notice that he left, so that his return counts
    // as coming near again.
    game.Run(0.1);
    Put({0, 0});
    game.Run(0.1);
    ExpectControl(true);
    game.Run(0.5);
    EXPECT_EQ(Carried("Wood"), 2);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Collecting, HisMoneyTakesNoRoomFromWhatLiesAbout)
{
    // The three million are carried as "Cap" in the same bag. If they took up room, the wood would
    // not fit.
    User::GetData().AddMoneys(3'000'000);
    Drop({0, 3});
    game.Run(1);
    EXPECT_EQ(Carried("Cap"), 3'000'000);
    EXPECT_EQ(Carried("Wood"), 2);
}

TEST_F(Collecting, HeStopsAndStoopsOnceForWhatIsWorthIt)
{
    EquipmentItem& pickaxe = *Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->Data();
    // Gives the pickaxe a tool type other than 0, so that the 0 expected at the end shows that it
    // was really reset.
    ContentReader().ReadMembers(pickaxe.GetType(), &pickaxe, Json::Parse(R"({ "_animKeyToolType": 1 })"));
    game.HoldStick({0, 1});
    game.Run(0.1);
    Drop({0, 2}, true);
    game.Run(0.2);
    // The stick is still held forward, so only the gesture keeps him at this place until he has
    // control again.
    const Vector3 place = Player().GetPosition();
    ExpectControl(false);
    EXPECT_EQ(Held(), "");
    EXPECT_EQ(Doing(), "Movement") << "the tool leaves his hand first";
    game.Run(0.2);
    EXPECT_EQ(Doing(), "Pick Up");

    // Falls while he stoops and is taken by the same gesture: 2 + 2 pieces, and he is back in
    // "Movement" right after it.
    Drop({1, 2}, true);
    ASSERT_TRUE(game.RunUntil([] { return User::GetInput().IsOn(); }, 0.8));
    EXPECT_LT(Distance(Player().GetPosition(), place), 0.01f);
    ExpectControl(true);
    EXPECT_EQ(Held(), "Pickaxe");
    EXPECT_EQ(Carried("Wood"), 4);
    game.Run(0.1);
    EXPECT_EQ(Doing(), "Movement");
    EXPECT_EQ(His<Animator>().GetFloat("tools_type"), 0) << "he only carries it";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Collecting, AHintThatEndsDuringTheGestureLeavesHimOnHisKnees)
{
    CameraStaticService::ShowTutorCamera(Player().GetPosition() + Vector3::right * 9, 1);
    game.Run(1.2);
    game.HoldStick({0, 1});
    game.Run(0.2);
    Drop({0, 2}, true);
    game.Run(0.4);
    ASSERT_TRUE(CameraStaticService::IsRunning());
    const Vector3 place = Player().GetPosition();
    // The hint withholds control as well. Its end comes during the gesture and must not return
    // what the gesture still holds.
    ASSERT_TRUE(game.RunUntil([] { return !CameraStaticService::IsRunning(); }, 0.3));
    game.Run(0.1);
    ExpectControl(false);
    EXPECT_LT(Distance(Player().GetPosition(), place), 0.01f);
    EXPECT_TRUE(game.RunUntil([] { return User::GetInput().IsOn(); }, 1));
}

TEST_F(Collecting, TheToolThatWasOutIsBackInHisHandAfterTheGesture)
{
    SceneObject& tree = Place("Tree", {0, 1.5f});
    ASSERT_TRUE(game.RunUntil([] { return Doing() == "Mine"; }, 1));
    int completions = 0;
    // The second call comes while the first gesture runs, so its callback is dropped. Adding 1 and
    // 10 tells the two apart: the result is 1, not 10 or 11.
    His<CharacterPickupAnimation>().PlayAnimation(nullptr, [&] { ++completions; });
    His<CharacterPickupAnimation>().PlayAnimation(nullptr, [&] { completions += 10; });
    game.Run(0.5);
    EXPECT_FALSE(His<PriorityTools>().HasActivate());
    // Without the tree there is nothing left to mine, so the pickaxe must be back because of the
    // gesture.
    tree.DestroyNow();
    game.Run(1);
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(Held(), "Pickaxe");
}

TEST_F(Collecting, WhicheverToolWasOutHeGoesOnWithHisPickaxe)
{
    for (const char* tool : {"Hoover", "Flamethrower"})
        Bag().Add(MakeOwned<EquipmentItemSlot>(&Assets::Require<EquipmentItem>(tool)));
    for (const auto tool : {GameplayTag::HooverActive, GameplayTag::FlamethrowerActive, GameplayTag::WateringCanActive})
        for (const bool isRestart : {false, true}) {
            SCOPED_TRACE(testing::Message() << TextOfKey(tool) << (isRestart ? ", a restart" : ", a find"));
            His<PriorityTools>().Add(tool);
            // Makes sure that another tool was really out, because the check below would otherwise
            // prove nothing.
            ASSERT_NE(Held(), "Pickaxe");
            isRestart ? game.Restart() : His<CharacterPickupAnimation>().PlayAnimation();
            game.Run(3);
            EXPECT_EQ(Held(), "Pickaxe");
        }
}

TEST_F(Collecting, AGestureThatIsCutShortGivesTheControlBack)
{
    // The gesture is cut short once by switching off the whole player and once by switching off
    // only its component.
    for (const bool isWholePlayer : {true, false}) {
        auto& gesture = His<CharacterPickupAnimation>();
        gesture.PlayAnimation();
        game.Run(0.4);
        ExpectControl(false);
        // Off and on again without a frame between them, so control has to be returned by the
        // switching itself and not by a later update.
        for (const bool isOn : {false, true})
            isWholePlayer ? gesture.Owner().SetActive(isOn) : gesture.SetEnabled(isOn);
        ExpectControl(true);
        // Long enough for a whole gesture: the interrupted one must not resume and take the
        // control again.
        game.Run(2);
        ExpectControl(true);
    }
}
