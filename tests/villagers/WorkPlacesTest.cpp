/*
 * Checks what a villager wears, shows and feels while she works at a spot, idles there or leaves
 * it. The fixture puts a shop, a seat, a spot and Ada into the scene, with Ada's own routine
 * disabled so that she moves on command. GoToWork claims the spot and starts its action, and
 * SetWork then turns the shop's work on or off. Each test passes its own behaviour and settings to
 * Begin, which must come first, since the other helpers look up what it has added.
 */
#include "engine/animation/Animator.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/services/IDiNode.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/IActorWorkPlace.hpp"
#include "spots/SmartActionObject.hpp"
#include "villagers/Village.hpp"
#include "villagers/people/Emotions.hpp"

/// A place that has work when a test says so.
class TestWorkshop final : public Component, public IActorBulldozerWorkPlace {
public:
    DESCRIBED(TestWorkshop);
    // The spot's behaviour reads these through InProgress and IsBuilded, so a test can change them
    // in the middle of an action. The start values mean built, but with nothing to do.
    bool isBuilt = true, hasWork = false;

    void SetActive(SceneObject*) override {}
    bool InProgress() const override { return hasWork; }
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override { return isBuilt; }
    bool IsBuilding() const override { return false; }
    bool IsBackward() const override { return false; }
    bool IsUsingCrane() const override { return false; }
    Ref<SceneObject> HeadTarget() const override { return {}; }
};
DESCRIBE(TestWorkshop) {}

/// Ada, who does only what a test tells her, and a spot beside her.
class WorkPlaces : public Village {
protected:
    void Begin(const std::string& behaviour, const std::string& members, const std::string& ada = "")
    {
        // `members` follows a comma and must not be empty. `ada` is pasted in directly behind the
        // last of her settings, so it is either empty or begins with a comma of its own. The
        // TestWorkshop sits on the shop itself, which makes "@shop" the work place.
        Add(R"({ "id": "shop", "name": "Shop", "position": [0, 0, -2], "components": [ { "TestWorkshop": {} } ], "children": [
            { "id": "seat", "name": "Seat", "position": [0, 1, 0] },
            { "name": "Post", "template": "Spot", "set": { "SmartActionObject": { "_alignActor": false, "_actionBehaviour": { ")" +
            behaviour + R"(": { "WorkPlace": "@shop", )" + members + R"( } } } } },
            { "name": "Ada", "saveKey": "ada", "template": "Villager", "components": [ { "TemplateSaveKeysContainer": {} } ], "set": { "DataContainer": { "_saveData": false },
                "VillagerState": { "_disabled": true, "_actionType": "Routine" },
                "Figure:CharacterEquipmentView": { "+_viewSlots": [ { "_slotType": "Tool", "_joint": "Tool" } ] })" +
            ada + " } } ] }");
    }
    void GoToWork()
    {
        auto& hands = Get<CharacterSmartActionSystem>("Ada");
        // The claim comes first, and the action is not tried if the claim fails.
        ASSERT_TRUE(hands.ClaimSmartObject(Post()) && hands.StartAction(Post()));
        game.Run(0.3);
    }
    void SetWork(bool hasWork)
    {
        Get<TestWorkshop>("Shop").hasWork = hasWork;
        // Time for the running action to notice the change and swap animation and equipment.
        game.Run(0.3);
    }
    static SmartActionObject& Post() { return Get<SmartActionObject>("Shop/Post"); }
    static Animator& Figure() { return Get<Animator>("Ada/Figure"); }
    static std::string Holds(EquipmentItemType place)
    {
        const auto slot = Get<CharacterEquipment>("Ada").GetSlot(place);
        // An empty slot gives "", so a test can compare bare hands like any item name.
        return slot ? slot->Data()->name : "";
    }
};

TEST_F(WorkPlaces, SheIdlesAsAuthoredBeforeHerFirstWorkAndGetsHerOwnThingsBack)
{
    Begin("WorkAtPlaceCharacter", R"("_animationKey": "Cook", "_animationIdleKeyBool": "harvest", "_equips": ["Ladle"],
        "_idleEquips": ["Hoover"], "_useEmotionIfNotBuilded": true, "_emotionType": "Sad",
        "_setActorChild": true, "_actorParent": "@seat")");
    auto& worn = Get<CharacterEquipment>("Ada");
    const auto own = MakeOwned<EquipmentItemSlot>(&Assets::Require<EquipmentItem>("Pickaxe"));
    Get<CharacterInventory>("Ada").Collection().Add(own);
    worn.WearEquipment(own);
    // Ada now has something of her own in both places that the job will use: the Pickaxe where the
    // Hoover goes, the Bowl where the Ladle goes.
    worn.WearEquipment(Assets::Require<EquipmentItem>("Bowl"), 0);
    Get<TestWorkshop>("Shop").isBuilt = false;

    // The second day shows that the first left nothing behind. On day 0 she comes to an unbuilt
    // shop and is sad; it is built during that day and stays so, hence no emotion on day 1.
    for (int day = 0; day < 2; ++day) {
        GoToWork();
        EXPECT_TRUE(Figure().GetBool("harvest"));
        EXPECT_EQ(Holds(EquipmentItemType::Tool), "Hoover");
        EXPECT_EQ(Get<Emotions>("Ada").Emotion, day == 0 ? EmotionType::Sad : EmotionType::None);
        Get<TestWorkshop>("Shop").isBuilt = true;
        SetWork(true);
        EXPECT_EQ(Get<Emotions>("Ada").Emotion, EmotionType::None) << "the house stands";
        EXPECT_FALSE(Figure().GetBool("harvest"));
        // Work puts away the idle Hoover without giving back the Pickaxe, which returns when the
        // action ends.
        EXPECT_EQ(Holds(EquipmentItemType::Tool), "");
        EXPECT_EQ(Holds(EquipmentItemType::RightHand), "Ladle");
        SetWork(false);
        EXPECT_EQ(Holds(EquipmentItemType::Tool), "Hoover");
        EXPECT_EQ(Holds(EquipmentItemType::RightHand), "Bowl");
        Post().InteruptAction(true);
        EXPECT_EQ(Holds(EquipmentItemType::Tool), "Pickaxe");
    }
    // She was made a child of the seat for the action. Were she still under it, switching it off
    // would make her inactive as well.
    Find("Shop/Seat").SetActive(false);
    EXPECT_TRUE(Find("Ada").IsActiveInHierarchy()) << "she has left it";
}

TEST_F(WorkPlaces, ADriverMendsWhatIsNotBuiltAndIdlesOnceHeIsUp)
{
    // "Hammer" is two things here: the item he holds and the animation state he shows while the
    // shop is not built.
    Begin("BulldozerDriverWorkPlace", R"("_actorParent": "@seat", "_useIdleAnimation": true, "_equips": ["Hammer"],
        "_animationClimbBuildKey": "Hammer", "_animationClimbKey": "ladder_start_up", "_animationIdleKey": "Sit")");
    Get<TestWorkshop>("Shop").isBuilt = false;
    GoToWork();
    EXPECT_EQ(Figure().GetCurrentState().name, "Hammer");
    EXPECT_EQ(Holds(EquipmentItemType::RightHand), "Hammer");
    Post().InteruptAction(true);
    // The figure needs a moment to blend back to "Movement" before its state is read.
    game.Run(0.3);
    EXPECT_EQ(Figure().GetCurrentState().name, "Movement");
    EXPECT_EQ(Holds(EquipmentItemType::RightHand), "");

    Get<TestWorkshop>("Shop").isBuilt = true;
    GoToWork();
    float climbed = 0;
    // Blends are skipped, so `climbed` keeps the last time seen while the climb was shown alone.
    // If he sat down halfway up, it would stay well below 0.9.
    const auto sits = [&] {
        if (Figure().IsInTransition()) return false;
        const Animator::StateInfo shown = Figure().GetCurrentState();
        if (shown.name == "ladder_start_up") climbed = shown.time;
        return shown.name == "Sit";
    };
    EXPECT_TRUE(game.RunUntil(sits, 3));
    EXPECT_GT(climbed, 0.9f) << "the whole climb";
}

TEST_F(WorkPlaces, WhoKeepsHisSpotWhileHeIsOffLeavesItWhenHeEnds)
{
    Begin("WorkAtPlaceCharacter", R"("_animationKey": "Cook")",
          R"(, "CharacterSmartActionSystem": { "_unclaimOnDisable": false })");
    GoToWork();
    SceneObject& ada = Find("Ada");
    auto& feeling = ada.Require<Emotions>();
    feeling.SetEmotion(EmotionType::Happy, "", 1);
    ada.SetActive(false);
    // No time has run since SetActive, so the emotion must end with the switch itself and not by
    // its second running out.
    EXPECT_EQ(feeling.Emotion, EmotionType::None) << "nothing counts its second now";
    EXPECT_EQ(Post().Actor(), &ada);
    // Being inactive left the claim in place, so the spot must be freed by her destruction. `ada`
    // and `feeling` are not to be used after this.
    ada.DestroyNow();
    EXPECT_EQ(Post().CurrentState(), SmartActionObject::State::Free);
}
