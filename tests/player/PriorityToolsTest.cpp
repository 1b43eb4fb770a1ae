/*
 * Drives PriorityTools through gameplay tags and checks which tool comes out, what the animator is
 * told and what the player holds. The fixture silences the player's own PriorityTools and hangs a
 * second set under him, whose two tools merely record their activation. The tests add and remove
 * tags, run the game where a change needs time, and read the outcome through isOut, Pose() and
 * Held().
 */
#include "player/tools/PriorityTools.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/data/ContentReader.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "player/PlayerAtWork.hpp"

/// Only notes whether it is out.
class TestHandTool final : public Component, public IPriorityTool {
public:
    DESCRIBED(TestHandTool);
    GameplayTag tag = GameplayTag::None;
    int index = 0;
    // The gun gets the Pickaxe from its JSON; the can names none, so this stays empty there until
    // a test assigns it.
    Ref<EquipmentItem> item;
    bool isOut = false;

    GameplayTag Tag() const override { return tag; }
    int Index() const override { return index; }
    void Deactivate() override { isOut = false; }
    void Activate() override { isOut = true; }
    Ref<EquipmentItem> GetEquipmentItem() const override { return item.Get(); }
};
// isOut is left out of the list: it is a result to read, not something content sets.
DESCRIBE(TestHandTool) { FIELDS(tag, index, item); }

namespace {

/// Beside the player's own tools stands a second set: a gun that he owns and carries, and a can that he is lent.
class HandTools : public PlayerAtWork {
protected:
    HandTools()
    {
        His<PriorityTools>().SetEnabled(false);
        // The empty middle entry belongs to no tool. The values 2 and 3 are what Pose() reports
        // while the gun or the can is out.
        SceneObject& set =
            game.Add(R"({ "active": false, "components": [ { "PriorityTools": { "_defaultTool": { "item": "@gun" },
                "_priorityItems": [ { "item": "@gun", "toolsTypeValue": 2 }, {}, { "item": "@can", "toolsTypeValue": 3, "createSlot": true } ] } } ],
            "children": [
              { "id": "gun", "name": "Gun", "components": [ { "TestHandTool": { "tag": "HooverActive", "index": 2, "item": "Pickaxe" } } ] },
              { "id": "can", "name": "Can", "components": [ { "TestHandTool": { "tag": "WateringCanActive" } } ] } ] })");
        // Parent first, activation second, so that the components wake up already beneath the
        // player.
        set.SetParent(&Player());
        set.SetActive(true);
        tools = set.GetComponent<PriorityTools>();
        gun = set.RequireChild("Gun").GetComponent<TestHandTool>();
        can = set.RequireChild("Can").GetComponent<TestHandTool>();
    }
    static float Pose() { return His<Animator>().GetFloat("tools_type"); }

    Ref<PriorityTools> tools;
    Ref<TestHandTool> gun, can;
};

}

TEST_F(HandTools, OneIsOutAtATime)
{
    tools->Add(GameplayTag::HooverActive);
    // A lower index wins: with the gun at index 2 out, 1 may still be added, but an equal 2 may
    // not.
    EXPECT_TRUE(gun->isOut && tools->IsCanAdd(1) && !tools->IsCanAdd(2));
    EXPECT_EQ(Pose(), 2);

    // The can has index 0 and so takes over although the gun's tag is still set.
    tools->Add(GameplayTag::WateringCanActive);
    tools->Remove(GameplayTag::HooverActive);
    game.Run(0.2);
    EXPECT_TRUE(can->isOut && !gun->isOut && !tools->IsCanAdd(0));
    EXPECT_FALSE(His<GameplayAttributes>().HasTag(GameplayTag::HooverActive));
    EXPECT_EQ(Pose(), 3);
    EXPECT_EQ(Held(), "");

    // Without a tag the default tool's Pickaxe returns to the hand, but no tool counts as active
    // and the pose is 0.
    tools->Remove(GameplayTag::WateringCanActive);
    EXPECT_FALSE(tools->HasActivate());
    EXPECT_EQ(Pose(), 0);
    EXPECT_EQ(Held(), "Pickaxe");

    tools->Add(GameplayTag::HooverActive);
    tools->Add(GameplayTag::FlamethrowerActive);
    EXPECT_FALSE(tools->HasActivate()) << "he has no such tool";
}

TEST_F(HandTools, AToolThatHeDoesNotOwnIsLentOnlyIfItsEntrySaysSo)
{
    // Both tools now name the same Pickaxe, and he owns none: neither worn nor in the bag.
    can->item = gun->item;
    His<CharacterEquipment>().RemoveEquipment(*gun->item);
    Bag().Clear();
    // The gun's entry has no createSlot, so the tool comes out while the hand stays empty.
    tools->Add(GameplayTag::HooverActive);
    EXPECT_TRUE(gun->isOut);
    EXPECT_EQ(Held(), "");

    tools->Add(GameplayTag::WateringCanActive);
    // Fatal on failure, because the next line dereferences the slot of the lent item.
    ASSERT_EQ(Held(), "Pickaxe");
    EXPECT_EQ(His<CharacterEquipment>().GetSlot(*can->item)->TierLevel(), 1);
    tools->Remove(GameplayTag::WateringCanActive);
    EXPECT_EQ(Held(), "");
}

TEST_F(HandTools, HisHandStaysEmptyDuringAnActionAndIsFilledAgainAfterIt)
{
    tools->Add(GameplayTag::HooverActive);
    tools->OnAddActionTag();
    game.Run(0.2);
    EXPECT_FALSE(gun->isOut || tools->IsCanAdd(0));
    EXPECT_EQ(Held(), "");

    // With the tag still set, ending an action allows tools again but leaves the hand empty; the
    // second call, without the tag, fills it.
    His<GameplayAttributes>().AddTag(GameplayTag::CharacterInAction);
    tools->OnRemoveActionTag();
    EXPECT_TRUE(tools->IsCanAdd(3));
    EXPECT_EQ(Held(), "");
    His<GameplayAttributes>().RemoveTag(GameplayTag::CharacterInAction);
    tools->OnRemoveActionTag();
    EXPECT_EQ(Held(), "Pickaxe");

    // The refill is delayed: the hand is still empty after 0.06 seconds and filled by 0.16.
    His<CharacterEquipment>().RemoveEquipment(*gun->item);
    game.Run(0.06);
    EXPECT_EQ(Held(), "");
    game.Run(0.1);
    EXPECT_EQ(Held(), "Pickaxe");

    // Gives the Pickaxe itself a pose of 4, so the pose comes from the worn item and not from a
    // tool's entry.
    ContentReader().ReadMembers(gun->item->GetType(), gun->item.Get(), Json::Parse(R"({ "_animKeyToolType": 4 })"));
    His<GameplayAttributes>().AddTag(GameplayTag::CharacterInAction);
    His<CharacterEquipment>().WearEquipment(*gun->item, 0);
    EXPECT_EQ(Pose(), 4) << "he holds it for the action";
    His<GameplayAttributes>().RemoveTag(GameplayTag::CharacterInAction);
    game.Run(0.1);
    EXPECT_EQ(Pose(), 0) << "now he only carries it";
}
