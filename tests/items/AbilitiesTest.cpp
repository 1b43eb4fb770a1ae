/*
 * Puts effects built from small pieces of JSON on an actor and reads what they make of his
 * ExtractionDamage, which starts at 2. Start makes assets and a scene of the text, and Add turns a
 * skill into live effects on him. A plain buff adds 1, so 3 often means that it acts and 2 that it
 * does not. Effects come off by the handles Add returns or by the skill they came from.
 */
#include "engine/data/ContentReader.hpp"
#include "items/ActorTest.hpp"
#include "items/effects/UniversalEffect.hpp"
#include "spare/items/IEffectContainer.hpp"
#include <gtest/gtest.h>

namespace {

using AbilitiesTest = ActorTest;

TEST_F(AbilitiesTest, BuffsChangeAnAttributeWhileTheyAct)
{
    struct Case {
        const char* buff;
        float during, after;
    };
    // On a base of 2: 2 + 0.5 = 2.5, 2 - 5 stops at 0, 2 * 1.2 = 2.4, and the buff with the source
    // tag leaves the value alone. SetBase writes the base itself, so its result outlasts the
    // effect. Those rows stand last because all share one actor and later rows would no longer
    // start from 2.
    const std::vector<Case> cases = {
        {R"("_value": 0.5)", 2.5f, 2},
        {R"("_value": -5)", 0, 2},
        {R"("_operator": "AddMultiply", "_value": 0.2)", 2.4f, 2},
        {R"("_value": 3, "_sourceTags": ["UseBuffForEvaluateVar"])", 2, 2},
        {R"("_operator": "SetBase", "_value": 7, "_valueOnDisable": 3)", 7, 3},
        {R"("_operator": "SetBase", "_value": 7)", 7, 7},
    };
    std::vector<std::string> skills;
    for (const Case& one : cases) skills.push_back(Buffs(one.buff));
    Start(skills);
    for (std::size_t i = 0; i < cases.size(); ++i) {
        const GameplayEffects effects = Add(int(i));
        EXPECT_FLOAT_EQ(damage->value(), cases[i].during) << cases[i].buff;
        actor->RemoveEffects(Skill(int(i)));
        EXPECT_FLOAT_EQ(damage->value(), cases[i].after) << cases[i].buff;
    }

    // The last row left 7 behind. From 2 the result is (2 + 0.5) * (1 + 0.2 + 0.2) = 3.5; factor
    // by factor it would be 3.6.
    damage->SetBaseValue(2);
    for (const int skill : {0, 2, 2}) Add(skill);
    EXPECT_FLOAT_EQ(damage->value(), 3.5f) << "multipliers add up";
}

TEST_F(AbilitiesTest, AnUnknownAttributeHarmsNobody)
{
    Start({R"("_abilityEffects": [ { "StatsEffect": { "buffs": [
        { "_attribute": "Weapon_VG_Energy" }, { "_attribute": "ExtractionDamage" } ] } } ])"});
    // The failing buff stands first, to show that the one behind it still acts.
    actor->ReplaceEffects({}, Skill(0).CreateAbilityEffects(0, actor));
    EXPECT_EQ(log.Take(), "The actor has no attribute Weapon_VG_Energy|");
    EXPECT_EQ(damage->value(), 3);
}

TEST_F(AbilitiesTest, ExchangedEffectsTellAChangeOnce)
{
    Start({Buffs(R"("_value": 1)"), Buffs(R"("_value": 3)")});
    const GameplayEffects old = Add(0);
    std::string heard;
    // Packs both values into one number: 3 to 5 reads as 35. A step through 2 in between would
    // show as a second entry.
    damage->onChanged2.Add(actor, [&](float from, float to) { heard += std::to_string(int(from * 10 + to)) + " "; });
    actor->ReplaceEffects(old, Skill(1).CreateAbilityEffects(0, actor));
    EXPECT_EQ(heard, "35 ");
    damage->onChanged2.Clear(); // the end of the game changes it again
}

TEST_F(AbilitiesTest, VariablesFollowOthers)
{
    // What each factor differs from 1 is summed: 10 * (1 + 0.5 - 0.5) = 10, then 10 * (1 + 1 -
    // 0.5) = 15, and with a weight of 4, 10 * (1 + 1 - 0.75) = 12.5. The null variable is skipped.
    BuffVariable speed(10), factor(1.5f), weight(2);
    speed.AddMultiplierVar(&factor);
    speed.AddInverseMultiplierVar(&weight);
    speed.AddMultiplierVar(nullptr);
    EXPECT_FLOAT_EQ(speed.value(), 10);
    factor.SetBaseValue(2);
    EXPECT_FLOAT_EQ(speed.value(), 15);
    weight.SetBaseValue(0);
    EXPECT_FLOAT_EQ(speed.value(), 20) << "a weight of 0 counts like 1";
    weight.SetBaseValue(4);
    EXPECT_FLOAT_EQ(speed.value(), 12.5f);
}

TEST_F(AbilitiesTest, TagsAreCounted)
{
    Start({});
    std::string heard;
    actor->onTagsChanged.Add(actor, [&] { heard += actor->HasTag(GameplayTag::Died) ? "on " : "off "; });
    actor->onTagsChangedDeffered.Add(actor, [&] { heard += "frame "; });
    const auto change = [&](std::string_view steps) {
        for (const char step : steps)
            step == '+' ? actor->AddTag(GameplayTag::Died) : actor->RemoveTag(GameplayTag::Died);
        return std::exchange(heard, {});
    };
    EXPECT_EQ(change("++"), "on ");
    EXPECT_EQ(change("--"), "off ");
    // The count goes to -1 and back to 0, so the tag is not there at any time and nothing is told.
    EXPECT_EQ(change("-+"), "") << "who takes too much owes one";
    EXPECT_EQ(change("+"), "on ");
    // The deferred event sums up the changes above in one call; the second frame shows that it
    // does not repeat.
    engine.RunFrame(0.02);
    engine.RunFrame(0.02);
    EXPECT_EQ(heard, "frame ");
}

TEST_F(AbilitiesTest, AnEffectIsAppliedWhileTheTagsFit)
{
    // The effect stays attached throughout and the tags decide whether it acts. While it does, it
    // lends PickaxeActive and withholds Default; when it pauses, both go back.
    Start({R"("_abilityEffects": [ { "UniversalEffect": { "_buffs": [ { "_attribute": "ExtractionDamage" } ],
        "_tags": { "requireTags": ["Monowheel"], "ignoreTargs": ["Died"], "added": ["PickaxeActive"], "removed": ["Default"] } } } ])"});
    actor->AddTag(GameplayTag::Default);
    Add(0);
    const auto state = [&] {
        return std::to_string(int(damage->value())) + (actor->HasTag(GameplayTag::PickaxeActive) ? " active" : "") +
               (actor->HasTag(GameplayTag::Default) ? " default" : "");
    };
    EXPECT_EQ(state(), "2 default");
    actor->AddTag(GameplayTag::Monowheel);
    EXPECT_EQ(state(), "3 active");
    actor->AddTag(GameplayTag::Died);
    EXPECT_EQ(state(), "2 default");
    actor->RemoveTag(GameplayTag::Died);
    actor->Owner().SetActive(false);
    EXPECT_EQ(state(), "2 default");
    actor->Owner().SetActive(true);
    EXPECT_EQ(state(), "3 active");
}

TEST_F(AbilitiesTest, WhatIsRemovedDuringAChangeOfTagsIgnoresIt)
{
    Start({Buffs(R"("_magnitude": "Damage")")},
          R"({ "name": "Light", "id": "light" }, { "name": "Switch", "active": false,
        "components": [ { "SetActiveOnTag": { "_tags": ["Monowheel"], "_exludeTags": ["Died"], "_targets": ["@light"] } } ] })");
    SceneObject& lightSwitch = actor->Owner().RequireChild("Switch");
    GameplayEffects effects;
    // Subscribed before the effect and the switch come to life, so that it runs first and removes
    // them in the middle of the event. If they still heard this change, Monowheel would turn the
    // light on.
    const Subscription first = actor->onTagsChanged.Add(actor, [&] {
        actor->RemoveEffects(effects);
        lightSwitch.SetActive(false);
    });
    effects = Add(0);
    lightSwitch.SetActive(true);
    ASSERT_EQ(damage->value(), 3);
    actor->AddTag(GameplayTag::Monowheel);
    EXPECT_EQ(damage->value(), 2);
    EXPECT_FALSE(actor->Owner().RequireChild("Light").IsActive());
    // The callback refers to local variables, which end before the actor does.
    actor->onTagsChanged.Remove(first);
}

TEST_F(AbilitiesTest, EffectsEndByTimeOrForNewerOnes)
{
    const std::string stacking = R"("_staking": { "tag": "ArrowDefault" } } } ])";
    // At level 1 the effect lasts 4 * 1.5 = 6 s and brings the damage to 2 + 3 = 5.
    Start({R"("_abilityEffects": [ { "UniversalEffect": { "_dirationType": "HasDuration", "_duration": 4,
               "_durationMagnitude": "Time", "_buffs": [ { "_attribute": "ExtractionDamage", "_magnitude": "Damage" } ] } } ],
               "_levelMagnitudes": [ {}, { "_magnitudes": [
                   { "_magnitude": "Time", "_value": 1.5 }, { "_magnitude": "Damage", "_value": 3 } ] } ])",
           R"("_abilityEffects": [ { "UniversalEffect": { "_buffs": [ { "_attribute": "ExtractionDamage" } ], )" +
               stacking,
           R"("_abilityEffects": [ { "UniversalEffect": { "_application": { "chanceToApplyToTarget": 0 },
               "_buffs": [ { "_attribute": "ExtractionDamage" } ] } } ])"});
    const GameplayEffects effects = Add(0, 1);
    EXPECT_EQ(damage->value(), 5);
    const auto run = [&](double seconds) {
        for (; seconds > 0; seconds -= 0.1) engine.RunFrame(0.1);
    };
    run(5);
    // 5 s are used up here. If they still counted, the next 5.5 would pass the limit of 6.
    actor->RemoveEffects(effects);
    actor->AddEffects(effects);
    run(5.5);
    EXPECT_EQ(damage->value(), 5) << "its time begins anew";
    run(1);
    EXPECT_EQ(damage->value(), 2);

    Add(1);
    Add(1);
    EXPECT_EQ(damage->value(), 3) << "the newer one replaces the older one";
    Add(2);
    EXPECT_EQ(damage->value(), 3) << "without a chance";
}

TEST_F(AbilitiesTest, ASkillTellsItsNumbers)
{
    // Texts count levels from 1 and GetDescription from 0. Doubled braces print one, -0.25 becomes
    // 0.25 and is rounded to 0.3, and the override for argument 7, which the text does not use,
    // changes nothing.
    Start(
        {R"("_levelMagnitudes": [ { "_magnitudes": [ { "_magnitude": "Damage", "_value": 2.5 }, { "_magnitude": "Radius", "_value": -0.25 } ] }, {},
                                    { "_magnitudes": [ { "_magnitude": "Damage", "_value": 12 }, { "_magnitude": "Radius", "_value": 1 } ] } ],
              "_description": { "_levels": [ { "text": "{0} damage, {{{1}}}", "level": 1 }, { "text": "{0:D3}!", "level": 3 } ],
                                "_overrideArgs": [ { "sourceArgId": 1, "format": "{0:F1} m", "useAbsoluteValue": true }, { "sourceArgId": 7 } ] })"});
    EXPECT_EQ(Skill(0).GetDescription(0), "2.5 damage, {0.3 m}");
    EXPECT_EQ(Skill(0).GetDescription(2), "012!");
    EXPECT_ANY_THROW(Skill(0).GetDescription(1)) << "the level has no numbers for its text";
    EXPECT_EQ(Skill(0).saveKey(), "skill_Skill_0");
}

TEST_F(AbilitiesTest, TaggedEffectsOfASkillAreHandedOutAndTheOwnersOwnOnesChangeTheirTime)
{
    Start({R"("_abilityEffects": [ { "UniversalEffect": { "_buffs": [
               { "_attribute": "Health", "_operator": "AddMultiply", "_sourceTags": ["UseBuffForEvaluateVar"] } ] } } ])",
           R"("_optionalEffects": [
               { "UniversalEffect": { "_tags": { "selfTags": ["Monowheel", "Died"] }, "_buffs": [ { "_attribute": "ExtractionDamage" } ] } },
               { "UniversalEffect": { "_tags": { "selfTags": ["Died"] } } }, { "StatsEffect": {} } ])"});
    // An effect must carry both tags: the second has one of them and the third none. What is
    // handed out still knows its skill, so RemoveEffects finds it below.
    const GameplayEffects handedOut =
        CharacterSkillEffectContainer(Skill(1), 0).CreateEffects({GameplayTag::Monowheel, GameplayTag::Died});
    ASSERT_EQ(handedOut.size(), 1u);
    actor->AddEffects(handedOut);
    EXPECT_EQ(damage->value(), 3);
    actor->RemoveEffects(Skill(1));
    EXPECT_EQ(damage->value(), 2);

    OwnerMetaAttributeModifier longer;
    ContentReader().ReadMembers(longer.GetType(), &longer, Json::Parse(R"({ "_metaAttribute": "Health" })"));
    EXPECT_EQ(longer.Apply(4, actor), 4);
    // The source tag keeps this buff off Health itself and leaves it to the modifier: 4 * (1 + 1)
    // = 8.
    Add(0);
    EXPECT_EQ(longer.Apply(4, actor), 8);
    EXPECT_EQ(actor->Find(Attribute::Health)->value(), 2) << "his own stays";
}

} // namespace
