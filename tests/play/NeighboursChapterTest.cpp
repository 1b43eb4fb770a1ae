/*
 * Plays the chapter in which neighbours move in, fall ill and are healed. BeginAt jumps to a step
 * with a full bag and puts him at a chosen place; from there each test plays tasks or follows
 * single hints, and checks what the neighbours, the camera and his bag show. Conditions that take
 * time are awaited with RunUntil, and those asked on both sides of a restart look their objects up
 * again.
 */
#include "camera/CameraHandler.hpp"
#include "engine/animation/Animator.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "play/Chapter.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/needs/VillagersStateService.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/sickbay/SickbayConfig.hpp"
#include "villagers/village/Dorm.hpp"

class NeighboursChapter : public Chapter {
protected:
    /// With a dorm, and all that the steps cost.
    void BeginAt(const std::string& step, Vector3 place)
    {
        game.Run(3);
        SkipTo(step);
        for (const char* item : {"Wood", "Plank", "Stone", "Screw", "Metal Plate", "Cap", "Corn"}) Give(item, 100);
        // The goods are given before the restart, so the tests work with a stock that has come
        // through a save. The place is set after it, so the restart cannot change where the test
        // begins.
        Restart();
        PlayerRoot::Find()->SetPosition(place);
    }
    static int ThanksForHealing()
    {
        // Read from the config, so the tests hold when the reward is changed.
        return Assets::Require<SickbayConfig>("Sickbay Config").GetRewardCountFromLevel(0); // in chips
    }
};

TEST_F(NeighboursChapter, ANewcomerMakesRoomAndBringsOttoHome)
{
    BeginAt("Room For More", {0, 0, -2});
    Play("Room For More");
    game.Run(8);
    // Asked before each hint; he is led on until Otto no longer needs help.
    const auto isFree = [] {
        const auto& otto = Place("Otto Rubble").RequireInChildren<VillagerState>();
        return otto.Action() != VillagerState::ActionType::NeedHelp;
    };
    while (!isFree()) newcomer.FollowHint();
    Restart();
    EXPECT_TRUE(TrailLeadsTo(Scenes::RequireObject("Village Entrance").GetPosition()));
    Play("Otto");
    ResourcesCargo& water = Place("Water Collector/Service/Collector Water").Require<ResourcesCargo>();
    EXPECT_TRUE(water.IsFull()) << "nobody pumps at the next task";
    // Finds Otto and the dorm at each call, because it is used before the restart and after it.
    const auto livesInDorm = [] {
        const auto& otto = Place("Otto Rubble").RequireInChildren<VillagerRoot>();
        return Place("Dorm A/Home").Require<Dorm>().HasVillagerSettled(otto);
    };
    EXPECT_TRUE(game.RunUntil(livesInDorm));
    Restart();
    EXPECT_TRUE(livesInDorm());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(NeighboursChapter, ANewcomerBuildsTheSickbayAndHealsVeraWhoPaysWithChips)
{
    BeginAt("Sickbay", {-22, 0, 2});
    Play("Sickbay");
    Play("Heal Vera");
    EXPECT_FALSE(Place("Vera").Require<VillagerState>().IsSick());
    game.Run(20);
    newcomer.WalkTo(Place("Sickbay/Ward/Chips").GetPosition(), 2);
    // Must be the exact reward: neither a part of it nor more will do.
    EXPECT_TRUE(game.RunUntil([] { return Carried("Chips") == ThanksForHealing(); }));
    EXPECT_EQ(Carried("First Aid Kit"), 0);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(NeighboursChapter, TheCameraComesCloseAsVeraThanksHimAndIsBackBeforeTheNextTask)
{
    const auto isCheering = [](const SceneObject& who) {
        const std::string_view state = who.RequireInChildren<Animator>().GetCurrentState().name;
        return state == "Cheer" || state == "Rejoice";
    };
    // Starts at the step itself with a single kit, and follows one hint, so that the test has
    // control while the thanks are still going on.
    BeginAt("Heal Vera", {-30, 0, -8});
    Give("First Aid Kit", 1);
    newcomer.ReadTask();
    newcomer.FollowHint();
    // Both must cheer in the same frame. If that never happens, the camera's place says nothing,
    // so the test ends here.
    ASSERT_TRUE(game.RunUntil([&] { return isCheering(*PlayerRoot::Find()) && isCheering(Place("Vera")); }, 4));
    const Vector3 camera = CameraHandler::GetInstance().mainCamera->Owner().GetPosition();
    EXPECT_LT(Distance(camera, Place("Vera").GetPosition()), 12);
    // Only when the camera is back are the step and the chips checked, as both must be settled by
    // then.
    ASSERT_TRUE(game.RunUntil([] { return !PlayerCameraPoint::IsCameraAway(); }, 4));
    EXPECT_TRUE(Step().IsDone());
    EXPECT_EQ(Carried("Chips"), ThanksForHealing());
}

TEST_F(NeighboursChapter, WhoHasSpentHisChipsIsLedToAPatientAlsoWhileNobodyFallsIllByHimself)
{
    const auto isAnybodyIll = [] {
        return std::ranges::any_of(Scenes::FindComponents<VillagerState>(), &VillagerState::IsSick);
    };
    BeginAt("Radio Tower", {-2, 0, 22});
    // Switches off illness that comes with time, so that a patient can only come from something
    // else.
    DiNodeExternal::Get<VillagersStateService>()->SetEnable(StateType::SickFromTimer, false);
    Give("First Aid Kit", 1);
    Play("Radio Tower");
    // The kit is gone, so the task itself has used it and he can pay for nothing with what is
    // left.
    EXPECT_EQ(Carried("First Aid Kit"), 0);
    // With no chips in his bag, the search below has a reason to look for a source of them.
    Bag().RemoveAllByName("Chips");

    game.Run(10);
    // Had somebody been ill already, the last check would prove nothing about the search.
    ASSERT_FALSE(isAnybodyIll());
    auto& search = PlayerRoot::Find()->Require<Player_FindResources>();
    EXPECT_TRUE(search.FindAndFocusResource({.resourceType = &Assets::Require<InventoryElement>("Chips")}));
    // The search does more than point the way: after it, there is a patient where there was none.
    EXPECT_TRUE(isAnybodyIll());
    EXPECT_EQ(game.CountProblems(), 0);
}
