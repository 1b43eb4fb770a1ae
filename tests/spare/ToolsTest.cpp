/*
 * Gives the player a second tool with chosen effects and checks hand, bag and the row of tools on
 * the screen while the effects begin and end. GiveTool builds the tool from text and puts it into
 * the bag, which starts its collect effects; wear effects need the tool in his hand. Where a test
 * decides itself what he holds, it first switches PriorityTools off.
 */
#include "engine/animation/Animator.hpp"
#include "engine/animation/AnimatorGraph.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/time/Time.hpp"
#include "items/HisTools.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "player/tools/PriorityTools.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "support/Game.hpp"
#include "support/Reports.hpp"
#include "support/Shown.hpp"
#include <gtest/gtest.h>

namespace {

/// Lets a test write a tool of its own.
class AuthoredTool final : public Component {
public:
    DESCRIBED(AuthoredTool);
    std::shared_ptr<EquipmentItem> tool;
};
DESCRIBE(AuthoredTool) { FIELDS(tool); }

/// Gives him a second tool of tier 0 with these effects, and the pickaxe at tier 1.
CharacterEquipment::Slot GiveTool(Game& game, const std::string& effects)
{
    // The higher tier tells the two tools apart on the screen: the pickaxe shows "lvl 2" and the
    // given tool "lvl 1".
    game.Run(1);
    Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->UpTierLevel();
    // The text in effects is set between two members and a comma follows it, so it must hold at
    // least one member and no comma at its end.
    const SceneObject& holder = game.Add(R"({ "components": [ { "AuthoredTool": { "tool": { "ExtractionTool": {
        "_type": "Tool", "_animKeyToolID": "tool_id", "_id": 2, "_IsSaveable": false, )" +
                                         effects + R"(,
        "_tiers": [ { "icon": "Pickaxe", "_attachedTemplates": [ { "name": "view", "reference": "Pickaxe" } ],
            "_levelMagntiude": { "_magnitudes": [ { "_magnitude": "Time", "_value": 60 },
                { "_magnitude": "DisplayEquipSlotOrder", "_value": 11 } ] } } ] } } } } ] })");
    // The slot gets a plain pointer; the item itself is held by the component on the holder.
    const auto copy = MakeOwned<EquipmentItemSlot>(holder.Require<AuthoredTool>().tool.get());
    Bag().Add(copy);
    return copy;
}

}

TEST(SpareTools, ATimedToolLeavesHandBagAndRowAfterAMinuteOfPlay)
{
    Game game;
    // The effect sits on the given tool but ends the pickaxe, after the 60 that the given tool has
    // as its "Time".
    GiveTool(game, R"("_collectEffects": [
        { "EquipmentItemLifetime": { "_timer": 1, "_timerMagnitude": "Time", "_equipmentItem": "Pickaxe" } } ])");
    game.Run(59);
    // Five seconds at scale 0 must not count: 59 + 5 would be over the minute, yet the pickaxe is
    // still worn.
    Time::SetScale(0);
    game.Run(5);
    Time::SetScale(1);
    EXPECT_TRUE(Worn().HasSlot(Pickaxe()));
    EXPECT_LT(PixelOf(RequireShown<Text>("lvl 1")).x, PixelOf(RequireShown<Text>("lvl 2")).x)
        << "the higher order comes first";

    // Now 61 seconds of play have passed.
    game.Run(2);
    EXPECT_FALSE(Worn().HasSlot(Pickaxe()) || Bag().HasSlot(&Pickaxe()));
    EXPECT_EQ(CountShown("lvl 2"), 0);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(SpareTools, AToolEndsItselfInHisHandAndWhileItIsPutAside)
{
    for (const std::string effects : {"_wearEffects", "_collectEffects"}) {
        SCOPED_TRACE(effects);
        Game game;
        // Adds the effect to the pickaxe itself, so here the tool that carries the timer is also
        // the one that goes.
        ContentReader().ReadMembers(Pickaxe().GetType(), &Pickaxe(), Json::Parse("{\"" + effects + R"(": [
            { "EquipmentItemLifetime": { "_timer": 1, "_timerMagnitude": "Damage", "_equipmentItem": "Pickaxe" } } ] })"));
        const auto other = GiveTool(game, R"("_wearEffects": [])");
        Worn().Require<PriorityTools>().SetEnabled(false);
        const bool isPutAside = effects == "_collectEffects";
        // Collect effects have to go on while the pickaxe is not in his hand, so the other tool is
        // pushed over it.
        if (isPutAside) Worn().PushEquipment(other);
        // The lifetime is the pickaxe's "Damage" at tier 1, the tier GiveTool has raised it to.
        // The two runs stop 0.1 before and 0.1 after its end.
        game.Run(Pickaxe().GetMagnitude(1, VariableMagnitude::Damage) - 0.1);
        EXPECT_TRUE(Bag().HasSlot(&Pickaxe()));

        game.Run(0.2);
        // Popping gives back what was worn before, but the pickaxe has ended meanwhile and must
        // not return to his hand.
        if (isPutAside) Worn().PopEquipment(*other->Data());
        EXPECT_FALSE(Worn().HasSlot(Pickaxe()) || Bag().HasSlot(&Pickaxe()));
        EXPECT_GT(CountReported(R"(["item","outcome","pickaxe",1,"main_world","Free"])"), 0);
        EXPECT_EQ(game.CountProblems(), 0);
    }
}

TEST(SpareTools, AToolMayTakeAnotherOutOfHisHand)
{
    Game game;
    game.Run(1);
    Worn().Require<PriorityTools>().SetEnabled(false);
    ASSERT_TRUE(Worn().HasSlot(Pickaxe()));
    // Being collected is enough to start the effect: the pickaxe leaves his hand at once but stays
    // in the bag.
    GiveTool(game, R"("_collectEffects": [ { "UnwearEquipment": { "_item": "Pickaxe" } } ])");
    EXPECT_FALSE(Worn().HasSlot(Pickaxe()));
    EXPECT_TRUE(Bag().HasSlot(&Pickaxe()));
}

TEST(SpareTools, OfTwoToolsThatChangeTheSameTheLastToGoGivesItBack)
{
    Game game;
    const auto lend = [&](const std::string& graph) {
        return GiveTool(
            game, R"("_wearEffects": [], "_collectEffects": [ { "HideEquipItemDisplaySlot": { "_item": "Pickaxe" } },
            { "SwitchActorAnimationController": { "_controller": ")" +
                      graph + "\" } } ]");
    };
    const auto graph = [] { return Worn().Require<Animator>().GetGraph()->name; };
    for (const bool isFirstLonger : {false, true}) {
        const CharacterEquipment::Slot tools[] = {lend("Dog Romps"), lend("Hen Pecks")};
        game.Run(1);
        // Each call of GiveTool raises the pickaxe by one more tier, so its label is worked out
        // here; tier 1 shows as "lvl 2".
        const std::string level = "lvl " + std::to_string(Bag().GetSlot<EquipmentItemSlot>("Pickaxe")->TierLevel() + 1);
        EXPECT_EQ(CountShown(level), 0);
        EXPECT_EQ(graph(), "Hen Pecks");
        // The flag serves as an index: false removes the first tool and leaves "Hen Pecks" on,
        // true removes the second and brings back "Dog Romps".
        Bag().RemoveSlot(tools[isFirstLonger]->element);
        game.Run(1);
        // One of the two tools still hides the label, so it must not come back yet.
        EXPECT_EQ(CountShown(level), 0);
        EXPECT_EQ(graph(), isFirstLonger ? "Dog Romps" : "Hen Pecks");
        // With the last tool gone, both the label and his own graph return.
        Bag().RemoveSlot(tools[!isFirstLonger]->element);
        game.Run(1);
        EXPECT_EQ(CountShown(level), 1);
        EXPECT_EQ(graph(), "Person");
    }
}

TEST(SpareTools, AToolThatStandsInForThePickaxeGivesItBack)
{
    Game game;
    const auto tool = GiveTool(game, R"("_wearEffects": [ { "EquipItemFromInventoryOnDisable": { "_item": "Pickaxe" } },
        { "SetEquipmentSlotLockedToWear": {} }, { "HideEquipItemDisplaySlot": { "_item": "Pickaxe" } },
        { "SwitchActorAnimationController": { "_controller": "Person" } } ])");
    Worn().Require<PriorityTools>().SetEnabled(false); // it would push the pickaxe back into his hand
    Worn().WearEquipment(tool);
    game.Run(1);
    EXPECT_TRUE(Worn().IsSlotLocked(EquipmentItemType::Tool));
    EXPECT_EQ(CountShown("lvl 2"), 0);

    Worn().RemoveEquipment(tool);
    game.Run(1);
    // Taking the tool off has put the pickaxe back on by itself, and nothing else is worn.
    EXPECT_EQ(Worn().AllSlots().size(), 1u);
    EXPECT_TRUE(Worn().HasSlot(Pickaxe()));
    // The animator has the pickaxe's id again, not the 2 of the given tool.
    EXPECT_EQ(Worn().Require<Animator>().GetInt("tool_id"), 1);
    EXPECT_EQ(CountShown("lvl 2"), 1);

    Worn().WearEquipment(tool);
    // The scene goes while the tool is still worn, so its effects end during the restart and must
    // do so without a logged problem.
    SceneLoadUtility::RestartScene(/*save*/ false);
    game.Run(1);
    EXPECT_EQ(game.CountProblems(), 0);
}
