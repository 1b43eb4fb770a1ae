/*
 * Gives ability tests one actor in a bare scene, made from content files that Start writes and
 * then loads. Start has to come before Add and Skill: actor and damage are null until then, and
 * skills are found by the names it gives them. TestActor supplies the attributes on which the
 * effects work.
 */
#pragma once
#include "engine/data/Assets.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/data/TestContent.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/skills/CharacterSkill.hpp"
#include "support/TestLog.hpp"
#include <gtest/gtest.h>

class TestActor final : public Component, public GameplayAttributes::IAtributesInit {
public:
    DESCRIBED(TestActor);
    void Init(GameplayAttributes& attributes) override
    {
        // Each begins at 2, the number from which the tests reckon.
        for (const Attribute attribute : {Attribute::ExtractionDamage, Attribute::MaxHealth, Attribute::Health})
            attributes.Registrate(attribute, MakeOwned<BuffVariable>(2.0f));
    }
};

/// One actor with attributes, in a bare scene.
struct ActorTest : testing::Test, TestContent {
    TestLog log;
    GameplayAttributes* actor = nullptr;
    BuffVariable* damage = nullptr;

    /// With skills of these members, "Skill 0", "Skill 1" and so on.
    void Start(const std::vector<std::string>& skills, const std::string& objectsBelow = "")
    {
        std::string assets;
        for (std::size_t i = 0; i < skills.size(); ++i)
            assets += (i > 0 ? "," : "") + (R"({ "name": "Skill )" + std::to_string(i)) + R"(", "CharacterSkill": { )" +
                      skills[i] + " } }";
        Write("assets/skills.json", "[" + assets + "]");
        Write("game.json", R"({ "scenes": ["Home"] })");
        Write("scenes/Home.json", R"({ "objects": [ { "name": "Actor", "components": [
            { "GameplayAttributes": {} }, { "TestActor": {} } ], "children": [ )" +
                                      objectsBelow + " ] } ] }");
        Scenes::Start("Home");
        // Drops what the start has logged, so that a test compares just its own messages.
        log.Take();
        actor = Scenes::FindComponent<GameplayAttributes>();
        damage = actor->Find(Attribute::ExtractionDamage).Get();
    }
    static const CharacterSkill& Skill(int number)
    {
        return Assets::Require<CharacterSkill>("Skill " + std::to_string(number));
    }
    GameplayEffects Add(int skill, int level = 0) const
    {
        const GameplayEffects effects = Skill(skill).CreateAbilityEffects(level, actor);
        actor->AddEffects(effects);
        return effects;
    }
    // The result goes between the braces that Start puts round a skill. A comma stands before
    // members, so at least one is expected.
    static std::string Buffs(const std::string& members)
    {
        return R"("_abilityEffects": [ { "UniversalEffect": { "_buffs": [ { "_attribute": "ExtractionDamage", )" +
               members + " } ] } } ]";
    }
};
