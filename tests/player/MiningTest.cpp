/*
 * Runs the whole game with the real player beside resource nodes and checks what his automatic
 * mining does to them, to his bag and to his animation. A test places nodes, lets game time pass,
 * mostly by waiting for one swing after another, and then reads health, gains, popups and tags.
 * Nothing here orders a blow: he starts by himself once a node is in reach, and tests that need
 * him idle give him the StopExtraction tag. Positions are metres on the test floor, with the
 * player at the origin looking along +z unless a test moves him.
 */
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/math/Random.hpp"
#include "engine/object/Copier.hpp"
#include "engine/render/particles/Trail.hpp"
#include "engine/time/Time.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/BehaviourContainer.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerAnimationEvents.hpp"
#include "player/PlayerAtWork.hpp"
#include "player/PlayerConfig.hpp"
#include "player/mining/ExtractionBehaviour.hpp"
#include "player/mining/PlayerExtractionComponent.hpp"
#include "player/mining/Player_ResourceTrigger.hpp"
#include "player/tools/PriorityTools.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/AlivePickablesCollection.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "save/user/UserInputSettings.hpp"
#include "support/Shown.hpp"
#include "support/TestBalance.hpp"

namespace {

/// With the reach that players have.
class Reach : public PlayerAtWork {};

// TestBalance stands first among the bases, so it is constructed before PlayerAtWork starts the
// game and destroyed after the game has ended. Swapping the two would start the game without it.
class Mining : TestBalance, public PlayerAtWork {
protected:
    /// `members`: of its `ExtractableResource`.
    ExtractableResource& Node(const std::string& name, Vector2 place, const std::string& members = "")
    {
        // The counter runs across all names, so a tree and then a rock get "Tree1" and "Rock2",
        // and two nodes of one test never share a save key.
        const std::string key = name + std::to_string(++_nodeCount);
        // `members` is pasted between the braces as it stands, so it must be JSON members without
        // a comma at either end. Empty text gives an empty object, which leaves the template's
        // values.
        return Place(name, place,
                     R"("set": { "ExtractableResource": {)" + members + R"(} }, "components": [
                          { "TemplateSaveKeysContainer": { "_keyComponentBinding": { "@it": ")" +
                         key + R"(" } } } ])")
            .Require<ExtractableResource>();
    }
    void SetReach(float metres) { His<GameplayAttributes>().Find(Attribute::ExtractionRadius)->SetBaseValue(metres); }
    /// Until the end of the frame in which the next swing arrives; false when none does.
    bool Swing()
    {
        // The return value comes from the event and not from any damage, so a swing at a node that
        // is too hard or locked counts as well.
        bool hasArrived = false;
        Event<>& event = His<PlayerAnimationEvents>().onExtraction;
        const Subscription listening = event.Add(&Player(), [&] { hasArrived = true; });
        game.RunUntil([&] { return hasArrived; }, 2);
        // The handler writes to a local variable of this call, so it has to go before the return,
        // or the next swing would write to a dead variable.
        event.Remove(listening);
        return hasArrived;
    }
    /// In the bag or on its way there.
    static int Gained(std::string_view item)
    {
        // Adding the pickups still under way makes the sum right at once after a blow, without
        // waiting for them to land. A pickup counts with its amount, since one may stand for
        // several pieces.
        int count = Carried(item);
        for (const auto& pickup : DiNodeExternal::Get<AlivePickablesCollection>()->AliveResources())
            if (pickup->resourceType() == Item(item)) count += pickup->resourceAmount();
        return count;
    }
    static bool IsToolOut() { return His<PriorityTools>().HasActivate(); }
    // Needs the pickaxe's slot in the bag, so it can't be used once the bag has been cleared.
    static void SetTier(int tier) { Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->SetLevel(tier); }

private:
    int _nodeCount = 0;
};

}

// A tree has 10 health and a blow takes 2.5, hence four swings, and the 10 wood come as 3, 3, 2
// and 2.
TEST_F(Mining, FourSwingsFellATreeAndAllItsWoodComesIn)
{
    ExtractableResource& tree = Node("Tree", {0, 1.5f});
    std::vector<int> gains;
    std::vector<double> times;
    std::vector<std::string> records;
    double firstArrival = 0;
    // Zero means that nothing has arrived yet, so later changes of the bag leave the first time as
    // it is.
    Bag().OnChanged.Add(&tree, [&] { firstArrival = firstArrival == 0 ? Time::Now() : firstArrival; });
    // `before` takes the new sum after each round, so sums of 3, 6, 8 and 10 are noted as 3, 3, 2
    // and 2. The loop ends when two seconds pass without a swing, and by then the last wood is in
    // the bag and the tool is away.
    for (int before = 0; Swing(); before = Gained("Wood")) {
        gains.push_back(Gained("Wood") - before);
        times.push_back(Time::Now());
        records.push_back(tree.Save());
    }
    // Has to stop the test on failure, because the lines below index the second and the fourth
    // entry.
    ASSERT_EQ(gains, (std::vector{3, 3, 2, 2}));
    EXPECT_EQ(records[1], R"({"health":5.0,"restoreTime":0.0})");
    EXPECT_EQ(tree.Category(), "Junk");
    // Four blows have three pauses of 0.8 seconds between them.
    EXPECT_NEAR(times[3] - times[0], 3 * 0.8, 0.03);
    EXPECT_LT(firstArrival + 0.1, times[1]) << "the number comes a moment later, and before the next blow";
    EXPECT_EQ(Carried("Wood"), 10);
    EXPECT_FALSE(IsToolOut());
    EXPECT_EQ(Held(), "Pickaxe");
    EXPECT_EQ(Doing(), "Movement");
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Mining, AChestThrowsItsGoodsTowardsHimAndItsPlanksWithTheLastHit)
{
    // A heading of 225 degrees looks towards -x and -z, straight at the chest.
    Put({0, 0}, 225);
    const Vector3 chest = Node("Wood Chest", {-1.4f, -1.4f}).Owner().GetPosition();
    // The pairs are running totals after each blow: the wood is complete with the third, and the
    // fourth adds nothing but the two planks.
    for (const auto& [wood, planks] : {std::pair{3, 0}, {7, 0}, {10, 0}, {10, 2}}) {
        ASSERT_TRUE(Swing());
        EXPECT_EQ(std::pair(Gained("Wood"), Gained("Plank")), std::pair(wood, planks));
        game.Run(0.4);
        // The product is the x offset plus the z offset from the chest, and he stands at +1.4 on
        // both. A pickup that has moved by 0.5 and 0.6 gives 1.1 and passes, while one that flew
        // away from him gives a negative number.
        for (const auto& pickup : DiNodeExternal::Get<AlivePickablesCollection>()->AliveResources())
            EXPECT_GT(Dot(pickup->Owner().GetPosition() - chest, {1, 0, 1}), 1);
    }
    game.Run(1.5);
    EXPECT_EQ(std::pair(Carried("Wood"), Carried("Plank")), std::pair(10, 2));
}

TEST_F(Mining, NothingIsLeftLyingFromWhicheverSideAndDistanceHeWorks)
{
    // A fixed seed makes the scatter of the pickups the same in each run.
    Random::Seed(1);
    ExtractableResource& tree = Node("Tree", {0, 0});
    int expected = 0;
    for (const float distance : {0.8f, 1.9f})
        for (float heading = 45; heading < 360; heading += 90) {
            // Stepping back against the heading leaves the tree exactly in that direction: heading
            // 45 at 0.8 m puts him at about (-0.57, -0.57). He is then turned 60 degrees off it,
            // so he has to find the tree at his side.
            const Vector3 place = Quaternion::Euler({0, heading, 0}) * Vector3::forward * -distance;
            Put({place.x, place.z}, heading + 60);
            // Makes the tree stand again with full health for the next of the eight rounds.
            tree.CompleteFelledState();
            game.Run(4.5);
            // The sum grows inside the check, which evaluates its arguments once, so the bag
            // should hold 10 after the first round and 80 after the last.
            EXPECT_EQ(Carried("Wood"), expected += 10) << distance << " m, looking to " << heading;
        }
}

TEST_F(Mining, ANodeThatIsTooHardSaysWhyAtEachSwing)
{
    EquipmentItem& pickaxe = *Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->Data();
    ContentReader().ReadMembers(pickaxe.GetType(), &pickaxe, Json::Parse(R"({ "_animKeyToolType": 1 })"));
    ExtractableResource& rock = Node("Rock", {0, 2});
    // The popup's text is there 0.9 seconds after the swing and gone by 1.4, so the second round
    // can't pass on what the first one left.
    for (int swing = 0; swing < 2; ++swing) {
        ASSERT_TRUE(Swing());
        EXPECT_EQ(Doing(), "Extract Tool Stop");
        game.Run(0.9);
        EXPECT_TRUE(Shown<Element>("Require Level Popup(Clone)"));
        EXPECT_TRUE(Shown<Text>("lvl 2") && Shown<Text>("Pickaxe"));
        game.Run(0.5);
        EXPECT_FALSE(Shown<Text>("lvl 2"));
    }
    // The full health of a rock, so neither swing has hurt it.
    EXPECT_EQ(rock.CurrentHealth(), 9);

    // He is stopped in front of the rock, and walking away has to free him within a few frames.
    game.HoldStick({0, -1});
    game.Run(0.06);
    EXPECT_EQ(Doing(), "Movement");
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Mining, BesideARockThatIsTooHardHeFellsEachTreeThatGrowsAgain)
{
    Node("Rock", {-1, 1.2f});
    ExtractableResource& tree = Node("Tree", {1, 1.2f});
    // Felled from the start, so that for three seconds the rock is all that stands beside him. He
    // must not stay fixed on it when the tree is back.
    tree.ExtractFully();
    for (int growth = 0; growth < 2; ++growth) {
        game.Run(3);
        tree.CompleteFelledState();
        EXPECT_TRUE(game.RunUntil([&] { return tree.IsFelled(); }, 5)) << growth;
    }
}

TEST_F(Mining, TheToolsTierDecidesWhatCanBeMined)
{
    constexpr int noTool = -1;
    // Health is what one swing leaves of the rock's 9: tier 1 takes 3, tier 2 takes 5 and the bare
    // hand 1. The cases without a tool come last because they clear the bag, and SetTier needs the
    // slot in it.
    const struct {
        int tier, nodeLevel;
        float health;
        std::string_view doing;
    } cases[] = {{1, -1, 6, "Mine"},
                 {1, 3, 9, "Extract Tool Stop"},
                 {2, 3, 4, "Mine"},
                 {noTool, -1, 9, "Extract Hand Stop"},
                 {noTool, 0, 8, "Mine"}};
    for (const auto& [tier, nodeLevel, health, doing] : cases) {
        SCOPED_TRACE(testing::Message() << "tier " << tier << ", node level " << nodeLevel);
        if (tier == noTool) {
            // Before the bag is cleared, since the slot to take off is looked up there.
            His<CharacterEquipment>().RemoveEquipment(Bag().GetSlot<EquipmentItemSlot>("Pickaxe"));
            Bag().Clear();
        } else {
            SetTier(tier);
        }
        ExtractableResource& rock = Node("Rock", {0, 2}, R"("_reqLvl": )" + std::to_string(nodeLevel));
        ASSERT_TRUE(Swing());
        EXPECT_EQ(rock.CurrentHealth(), health);
        EXPECT_EQ(Doing(), doing);
        // The next rock takes the same place, so this one must go first, and he gets two seconds
        // to come to rest.
        rock.Destroy();
        game.Run(2);
    }
}

TEST_F(Mining, ALockedNodeOpensForGoodOnceHeHasBroughtTheItem)
{
    ExtractableResource& chest = Node("Wood Chest", {0, 1.5f}, R"("_blockByItem": true, "_lockMsg": "Key",
        "_lockMsgLocalization": "item_key", "_item": { "CommonItemSerialized": { "element": "Key", "amount": 2 } })");
    // One key of the two that are needed: he swings, but the chest keeps its 10 health.
    Bag().Add(Item("Key"), 1);
    ASSERT_TRUE(Swing());
    game.RunFrame();
    EXPECT_TRUE(Shown<Element>("Require Level Popup 2(Clone)") && Shown<Text>("Key"));
    EXPECT_EQ(chest.CurrentHealth(), 10);

    Bag().Add(Item("Key"), 1);
    ASSERT_TRUE(Swing());
    // With the keys gone, the next blow lands only if the chest remembers that it was opened. Two
    // blows of 2.5 leave 5.
    Bag().RemoveSlot(Item("Key"));
    ASSERT_TRUE(Swing());
    EXPECT_EQ(chest.CurrentHealth(), 5);
}

TEST_F(Mining, TheToolIsOutUpToAStickOfOneTenth)
{
    // With 100 health the tree outlasts both stick lengths, so the tool can't go away merely
    // because the work is done.
    Node("Tree", {0, 1.5f}, R"("_totalHealth": 100)");
    PriorityTools& tools = His<PriorityTools>();
    const auto holdStick = [&](float length) {
        // Rather than look for the pixel, make the finger's place mean that length.
        UserInputSettings& settings = Assets::Require<UserInputSettings>("Input Settings");
        // Length times sensitivity stays at 1.5, so 0.1 needs about 15 and 0.11 about 13.6. The
        // tiny factor shortens the stick by some 2e-7, well within the tolerance below.
        settings.joystickSens = 1.5f / length * 1.000002f; // never longer by rounding
        game.HoldStick({1, 0});
        game.Run(0.5);
        EXPECT_NEAR(User::GetInput().JoystickDirection().Length(), length, 1e-6);
    };

    holdStick(0.1f);
    EXPECT_EQ((std::vector{tools.IsCanAdd(0), tools.IsCanAdd(1), tools.IsCanAdd(2), tools.IsCanAdd(3)}),
              (std::vector{true, false, false, false}));
    EXPECT_EQ(Doing(), "Mine");

    // Just beyond the limit: the work stops and he walks, but the pickaxe stays equipped.
    holdStick(0.11f);
    EXPECT_FALSE(IsToolOut());
    EXPECT_EQ(Held(), "Pickaxe");
    EXPECT_EQ(Doing(), "Movement");
}

TEST_F(Mining, TheTrailShowsWhileHeMinesAndATagStopsHim)
{
    EXPECT_FALSE(His<Trail>().IsEnabled());
    Node("Tree", {0, 1.5f});
    ASSERT_TRUE(Swing());
    EXPECT_TRUE(His<Trail>().IsEnabled());
    GameplayAttributes& attributes = His<GameplayAttributes>();
    EXPECT_TRUE(attributes.HasTags({GameplayTag::PickaxeActive, GameplayTag::CharacterExtractionResourceActive}));

    // The swing that fails to come also lets two seconds pass, in which trail and tags have time
    // to go.
    attributes.AddTag(GameplayTag::StopExtraction);
    EXPECT_FALSE(Swing());
    EXPECT_FALSE(His<Trail>().IsEnabled());
    EXPECT_TRUE(
        attributes.IsExcludedTags({GameplayTag::PickaxeActive, GameplayTag::CharacterExtractionResourceActive}));
}

TEST_F(Reach, HisFirstTreeMayStandBehindHisShoulder)
{
    const float widest = Assets::Require<PlayerConfig>("Player Config").extractionBaseTriggerAngle / 2;
    // 15 degrees inside the edge of the cone. A trigger angle of 270, for example, would put the
    // tree at 120 degrees, behind his shoulder.
    const Vector3 place = Quaternion::Euler({0, widest - 15, 0}) * Vector3::forward * 1.5f;
    Place("Tree", {place.x, place.z});
    EXPECT_TRUE(game.RunUntil([] { return Doing() == "Mine"; }, 1));
}

TEST_F(Reach, ASceneCanLengthenItAndGiveItBack)
{
    ExtractableResource& tree = Place("Tree", {0, 5}).Require<ExtractableResource>();
    // The tree is 5 m away. A range of 5 lets him fell it, and 0 takes the longer range back, so
    // the tree raised again must still stand after six seconds.
    for (const float metres : {5, 0}) {
        His<PlayerExtractionComponent>().SetInteractRange(metres);
        EXPECT_EQ(game.RunUntil([&] { return tree.IsFelled(); }, 6), metres > 0);
        tree.CompleteFelledState();
    }
}

TEST_F(Mining, HeTurnsToTheMostImportantThenTheNearestNodeThatHeSees)
{
    // Keeps him from swinging, so that he doesn't fell or turn to the nodes whose order is being
    // read.
    His<GameplayAttributes>().AddTag(GameplayTag::StopExtraction);
    // Lets the trigger notice what has just changed in the scene before it is asked.
    const auto targets = [&] {
        game.Run(0.1);
        return His<Player_ResourceTrigger>().FindTargetsSortedByDistance();
    };
    using Nodes = Player_ResourceTrigger::Nodes;
    SetReach(2.5f);
    Node("Tree", {0, -1.2f}, R"("_targetPriority": 5)"); // behind him
    Node("Tree", {-2, 0.6f}, R"("_isCantBreak": true)");
    ExtractableResource& near = Node("Tree", {0, 1.2f});
    ExtractableResource& far = Node("Tree", {1.3f, 1.3f});
    game.Run(0.1);
    ExtractableResource& hidden = Node("Tree", {0, 2.4f});
    // The important tree is behind him, the unbreakable one is left out, and `hidden` stands in
    // line behind `near`. That leaves 1.2 m before about 1.84 m.
    EXPECT_EQ(targets(), (Nodes{&near, &far}));

    near.ExtractFully();
    EXPECT_EQ(targets(), (Nodes{&far, &hidden}));
    ExtractableResource& important = Node("Tree", {-1.6f, 2}, R"("_targetPriority": 2)");
    // A higher priority doesn't just come first, it shuts out the others, although this node is
    // farther away than `far`.
    EXPECT_EQ(targets(), Nodes{&important});
    // One entry in the list is enough to take the node out of the choice, and the lower priorities
    // return.
    important.LockExtraction.push_back(&far);
    EXPECT_EQ(targets(), (Nodes{&far, &hidden}));

    SetReach(1);
    EXPECT_EQ(targets(), Nodes{});
}

TEST_F(Mining, OneSwingHitsAllBeforeHimAndHeGoesOnToTheRest)
{
    SetReach(2.5f);
    ExtractableResource& left = Node("Rubble", {-1, 2});
    ExtractableResource& right = Node("Tree", {1, 2});
    ExtractableResource& aside = Node("Tree", {2.5f, -0.2f});
    ExtractableResource& hard = Node("Rock", {-2.6f, 0.6f});
    ASSERT_TRUE(Swing());
    // `left` and `right` are about 27 degrees to either side and both lose 2.5 to the same blow.
    // `aside` and `hard` are too far round to be hit.
    EXPECT_EQ((std::vector{left.CurrentHealth(), right.CurrentHealth(), aside.CurrentHealth(), hard.CurrentHealth()}),
              (std::vector{2.5f, 7.5f, 10.0f, 9.0f}));
    // The check of `aside` is needed to end the loop, because he may swing at the hard rock for as
    // long as it stands there.
    while (Swing() && !aside.IsFelled()) {
    }
    EXPECT_TRUE(left.IsFelled() && right.IsFelled() && aside.IsFelled());
    EXPECT_EQ(hard.CurrentHealth(), 9);
    EXPECT_EQ(AdvertisingAdapter::ShowedInterstitialsSessionCount(), 1) << "only after the last one";
}

TEST_F(Mining, HeGoesOnWhenHisNodeIsGoneButNotThroughAWall)
{
    ExtractableResource& first = Node("Tree", {0, 1.3f});
    ASSERT_TRUE(Swing());
    // The box is 2 m high around a height of 51, so it stands on the floor at 50 and cuts off the
    // left tree. Its twin on the right is a trigger and must not count as a wall.
    game.Add(R"({ "position": [-0.7, 51, 0], "components": [ { "BoxCollider": { "_size": [0.2, 2, 4] } } ] })");
    game.Add(
        R"({ "position": [0.7, 51, 0], "components": [ { "BoxCollider": { "_size": [0.2, 2, 4], "_isTrigger": true } } ] })");
    ExtractableResource& walled = Node("Tree", {-1.4f, 0.7f});
    ExtractableResource& next = Node("Tree", {1.5f, 0.7f});
    game.Run(0.1);
    // Takes the node away while he is still at work on it, so he has to choose again by himself.
    first.Owner().DestroyNow();
    game.Run(8);
    EXPECT_TRUE(next.IsFelled());
    EXPECT_EQ(walled.CurrentHealth(), walled.TotalHealth());
    EXPECT_FALSE(IsToolOut());
}

TEST_F(Mining, ABoughtSuperPickaxeNeverLeavesHisHand)
{
    const auto bought = Copier().CopyOwned(Assets::Require<EquipmentItem>("Pickaxe"));
    bought->name = "Super Pickaxe Iap";
    Bag().Add(MakeOwned<EquipmentItemSlot>(bought.get()));
    std::vector<std::string> worn;
    // Notes each item that he puts on from here. Changing to the ordinary pickaxe for the swing
    // would add a second name.
    His<CharacterEquipment>().OnEquipmentAdded.Add(
        bought.get(), [&](const auto& slot, bool) { worn.push_back(slot->element->name); });
    Node("Tree", {0, 1.5f});
    ASSERT_TRUE(Swing());
    EXPECT_EQ(worn, std::vector{bought->name});
    His<CharacterEquipment>().RemoveEquipment(*bought); // it ends before the game does
    Bag().RemoveSlot(bought.get());
}

TEST_F(Mining, WithoutAnAnimationHeHitsOnceByTheClock)
{
    // Stops his usual mining, so that the one blow below can come only from the behaviour added
    // here.
    His<GameplayAttributes>().AddTag(GameplayTag::StopExtraction);
    const ExtractableResource& tree = Node("Tree", {0, 1.5f});
    // Inactive at first, so that the behaviour is already a child of the player when it starts.
    SceneObject& holder =
        game.Add(R"({ "active": false, "components": [ { "BehaviourContainer": { "_addToNode": false, "_behaviours": [
        { "Behaviour": { "ExtractionBehaviour": { "_resourcesToolsRequirements": "Resources Tools Requirements" } } } ] } } ] })");
    holder.SetParent(&Player());
    game.Run(0.1);
    holder.SetActive(true);
    // Nothing has been hit 0.25 seconds after the start. By 0.65 seconds exactly one blow has
    // landed, 10 to 7.5, and the behaviour has switched itself off.
    game.Run(0.25);
    EXPECT_EQ(tree.CurrentHealth(), 10);
    game.Run(0.4);
    EXPECT_EQ(tree.CurrentHealth(), 7.5f);
    EXPECT_FALSE(holder.Require<BehaviourContainer>().GetBehaviour<ExtractionBehaviour>()->IsEnabled());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Mining, TheGameCanEndInTheMiddleOfASwing)
{
    ExtractableResource& tree = Node("Tree", {0, 1.5f});
    Node("Tree", {0.9f, 1.6f});
    ASSERT_TRUE(Swing());
    // Destroyed between two blows, so the second swing has to go to the other tree.
    tree.Owner().DestroyNow();
    ASSERT_TRUE(Swing());
    // Has to be read while the game is alive. It includes wood still in flight, and after the
    // restart all of it must be in the bag.
    const int gained = Gained("Wood");
    game.engine.reset();
    EXPECT_EQ(game.CountProblems(), 0);
    game.Start();
    EXPECT_EQ(Held(), "Pickaxe");
    EXPECT_EQ(Carried("Wood"), gained);
}
