/*
 * Adds and removes gameplay tags on the player and checks what depends on them: a state machine
 * that waits for two tags, and a checker that counts how long he has been moving without a stop.
 */
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/IDiNode.hpp"
#include "kernel/states/Fsm.hpp"
#include "player/Clearing.hpp"
#include "player/PlayerRoot.hpp"
#include "spare/player/character/AfkChecker.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

namespace {
// Carries a condition, so that the test can write it as text and hand it to a machine built in
// code.
struct TagRule final : Component {
    DESCRIBED(TagRule);
    std::shared_ptr<Kernel::Condition> condition;
};
DESCRIBE(TagRule) { FIELDS(condition); }
}

TEST(HasTags, LetsAStateMachineGoOnOnceAllAreHeld)
{
    Game game;
    const PlayerRoot& player = *DiNodeExternal::Get<PlayerRoot>();
    const SceneObject& rule = game.Add(
        R"({ "components": [ { "TagRule": { "condition": { "HasTags": { "_tags": ["Monowheel", "StopExtraction"] } } } } ] })");
    // The rule object is not part of the player, so the machine is given his node.
    Fsm<std::string> machine(player.GetComponent<IDiNode>());
    machine.AddState("before").Transition("after", {rule.Require<TagRule>().condition});
    machine.AddState("after");
    machine.Entry("before");
    // One of the two tags is not enough; the second lets the machine go on.
    for (const auto& [tag, state] :
         {std::pair{GameplayTag::Monowheel, "before"}, {GameplayTag::StopExtraction, "after"}}) {
        player.Require<GameplayAttributes>().AddTag(tag);
        machine.Update();
        EXPECT_EQ(machine.CurrentStateKey(), state);
    }
}

using Afk = Clearing;

TEST_F(Afk, HalfAMinuteWithoutAStopCountsAsAway)
{
    Enter();
    const AfkChecker& checker = Player().AddComponent<AfkChecker>();
    auto& attributes = Player().Require<GameplayAttributes>();
    attributes.AddTag(GameplayTag::CharacterIsMoving);
    Wait(29.9);
    EXPECT_FALSE(checker.IsAFK());
    // Passes the half minute: 29.9 + 0.2 = 30.1 seconds.
    Wait(0.2);
    EXPECT_TRUE(checker.IsAFK());
    attributes.RemoveTag(GameplayTag::CharacterIsMoving);
    Run(1);
    // Without the tag the count goes back to 0 rather than just standing still.
    EXPECT_EQ(checker.AFKTime(), 0);
}
