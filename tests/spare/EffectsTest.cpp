/*
 * Checks components and effects that change an actor's tags and attributes for a time, and that
 * the change is undone when its cause ends. Most tests start an actor with extra children or
 * abilities, then read its attributes while objects are switched or frames run. The cooldown at
 * the end needs no actor, just the engine's frames.
 */
#include "items/ActorTest.hpp"
#include "spare/items/AbilityCooldownComponent.hpp"
#include "spare/items/PoisoningEffect.hpp"
#include <gtest/gtest.h>

using SpareEffects = ActorTest;

// The torch gives the actor a tag while it is on, and the light follows the actor's tags. Died is
// an excluding tag: it puts the light out although Monowheel is still there, and taking it away
// lights it again. A list with no tags at all keeps its target off.
TEST_F(SpareEffects, ObjectsAndTagsGoTogether)
{
    Start({},
          R"({ "name": "Torch", "active": false, "components": [ { "AddTagOnEnable": { "_tags": ["Monowheel"] } } ] },
                 { "name": "Light", "active": false, "id": "light" }, { "name": "Never", "id": "never" },
                 { "name": "Switch", "components": [
                     { "SetActiveOnTag": { "_tags": ["Monowheel"], "_exludeTags": ["Died"], "_targets": ["@light"] } },
                     { "SetActiveOnTag": { "_targets": ["@never"] } } ] })");
    SceneObject& torch = actor->Owner().RequireChild("Torch");
    const SceneObject& light = actor->Owner().RequireChild("Light");
    EXPECT_FALSE(light.IsActive());
    torch.SetActive(true);
    EXPECT_TRUE(light.IsActive());
    actor->AddTag(GameplayTag::Died);
    EXPECT_FALSE(light.IsActive());
    actor->RemoveTag(GameplayTag::Died);
    EXPECT_TRUE(light.IsActive());
    torch.SetActive(false);
    EXPECT_FALSE(light.IsActive());
    EXPECT_FALSE(actor->Owner().RequireChild("Never").IsActive()) << "without excluding tags";
}

TEST_F(SpareEffects, AnEffectListActsWhileItsObjectIsOnAndOnlyBelowAnActor)
{
    const std::string list = R"("components": [ { "GameplayEffectList": { "_effects": [ { "UniversalEffect": {
        "_buffs": [ { "_attribute": "ExtractionDamage", "_magnitude": "Damage" } ] } } ],
        "_levels": [ { "_magnitudes": [ { "_magnitude": "Damage", "_value": 3 } ] } ] } } ])";
    Start({}, R"({ "name": "Totem", )" + list + " }");
    SceneObject& totem = actor->Owner().RequireChild("Totem");
    // The base damage is 2 and the list adds 3. The second round shows that switching on again
    // neither stacks the buff nor loses it.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(damage->value(), 5);
        totem.SetActive(false);
        EXPECT_EQ(damage->value(), 2);
        totem.SetActive(true);
    }
    // The totem is on when it leaves the actor, and its buff stays, so 5 is still 2 + 3. The copy
    // has no actor above it and adds nothing, without a word in the log.
    totem.SetParent(nullptr);
    totem.Copy();
    EXPECT_EQ(damage->value(), 5);
    EXPECT_EQ(log.Take(), "");
}

TEST_F(SpareEffects, PoisonWearsOffDoseByDose)
{
    Start(
        {R"("_abilityEffects": [ { "PoisoningEffect": { "_stackLength": 3, "_stackLengthAttribute": "Health" } } ])"});
    Add(0);
    auto& poison = *actor->FindEffect<PoisoningEffect>();
    poison.AddStacks(2, 1);
    // Two doses of 2 would make 4, but the stack length holds them at 3. After 0.2 seconds the
    // second one, good for 0.15, takes its full 2 away and leaves 1.
    poison.AddStacks(2, 0.15f);
    const BuffVariable& doses = *actor->Find(Attribute::Health);
    engine.RunFrame(0.1);
    EXPECT_EQ(doses.value(), 3);
    engine.RunFrame(0.1);
    EXPECT_EQ(doses.value(), 1);
}

TEST_F(SpareEffects, WhoIsCuredOfPoisonIsAsStrongAsBefore)
{
    Start({R"("_abilityEffects": [ { "PoisoningEffect": { "_damageResistance": -0.5, "_duration": 9,
        "_damageResistanceAttribute": "ExtractionDamage", "_stackLengthAttribute": "Health" } } ])"});
    // The cure comes first because the other way out switches the actor off for good. In both
    // rounds the doses still have most of their 9 seconds left, so it is the removal that brings
    // the damage back, not time.
    for (const bool isCured : {true, false}) {
        const GameplayEffects poison = Add(0);
        actor->FindEffect<PoisoningEffect>()->AddStacks(2, 9);
        engine.RunFrame(0.1);
        EXPECT_EQ(damage->value(), 1);
        if (isCured)
            actor->RemoveEffects(poison);
        else
            actor->Owner().SetActive(false);
        EXPECT_EQ(damage->value(), 2);
    }
}

TEST_F(SpareEffects, AnAbilityCoolsDown)
{
    BuffVariable half(0.5f);
    std::string heard;
    AbilityCooldownComponent cooldown(0.4f, [&] { heard += "ready "; });
    // Halves the 0.4 seconds to 0.2. The second Cooldown call falls inside that time and must not
    // lead to a second report, and the callback from the constructor is heard before the event.
    cooldown.multiplier = &half;
    cooldown.OnCooldownComplete.Add(&engine, [&] { heard += "told "; });
    cooldown.Cooldown();
    engine.RunFrame(0.09);
    cooldown.Cooldown();
    EXPECT_TRUE(cooldown.isCooldown);
    for (int i = 0; i < 3; ++i) engine.RunFrame(0.09);
    EXPECT_FALSE(cooldown.isCooldown);
    EXPECT_EQ(heard, "ready told ");
}
