/*
 * Creates each registered class that can be created, with hardly any of the data it would get from
 * a designer, and drives it through its life. TryAll walks the list of types and gives each a
 * fresh object; UseAll builds on it for kinds that are not components, and AddParts fills the
 * reference members. The first two tests expect no values: they pass if the process lives to their
 * end. The last one checks the opposite, that some members are demanded when text is read.
 */
#include "engine/data/ContentReader.hpp"
#include "engine/object/Guard.hpp"
#include "engine/object/Type.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/conditions/Condition.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "support/Game.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"
#include <gtest/gtest.h>

/// A designer may forget any part of an object, and any member. So each class is tried twice: without any part, and
/// with parts that have none themselves. The last line that is printed names what has ended the game.
class LoneThings : public testing::Test {
protected:
    template <class Kind, class Try> void TryAll(const Try& attempt)
    {
        // The whole list is gone through without parts first and then again with them, so a name
        // that is printed for the second time belongs to the round with parts.
        for (const bool hasParts : {false, true})
            for (const TypeEntry* entry = TypeEntry::first; entry; entry = entry->next) {
                const TypeInfo& type = TypeInfo::Of(entry->type);
                // Abstract types and others that cannot be created have no `create` and are passed
                // over.
                if (!type.create || !type.IsA(typeid(Kind))) continue;
                Print(type.name);
                const Ref object = &SceneObject::Create(type.name);
                // Stays inactive until the attempt wakes it, so that parts can be set before the
                // component starts its work.
                object->SetActive(false);
                attempt(type, *object, hasParts);
                if (object) object->DestroyNow(); // some end theirs
            }
    }
    /// For kinds that are no components.
    template <class Kind, class Use> void UseAll(const Use& use)
    {
        TryAll<Kind>([&](const TypeInfo& type, SceneObject& owner, bool hasParts) {
            // `create` hands over a bare pointer, and the shared pointer gives it to EndOwned at
            // the end of the attempt, also if that throws.
            const std::shared_ptr<Object> made(type.create(), EndOwned);
            if (hasParts) AddParts(*made, owner);
            use(dynamic_cast<Kind&>(*made), owner);
        });
    }
    static void AddParts(Object& whole, SceneObject& owner)
    {
        // Only reference members are filled, and the parts get none of their own, so this does not
        // descend further.
        for (const Field& field : whole.GetType().fields) {
            if (field.type->kind != ValueKind::Reference) continue;
            // The cast to void* yields the start of the complete object, whatever base `whole` is
            // seen through; the field finds its member from there.
            void* const member = field.In(dynamic_cast<void*>(&whole));
            SceneObject& part = SceneObject::Create("Part", &owner);
            // A member that accepts a plain object is done here. For the others, the first
            // registered component that can be created and fits the member's type is added to the
            // part. If none fits, the member stays as it was.
            if (field.type->set(member, &part)) continue;
            for (const TypeEntry* entry = TypeEntry::first; entry; entry = entry->next) {
                const TypeInfo& type = TypeInfo::Of(entry->type);
                if (!type.isComponent || !type.create || !type.IsA(*field.type->base)) continue;
                field.type->set(member, &part.AddComponent(type));
                break;
            }
        }
    }
    /// As a scene, a clip or a button may.
    void CallAll(Component& component)
    {
        // An operation may destroy the component, and the reference is then empty. It is asked
        // before each call, so the remaining arguments are skipped.
        const Ref called = &component;
        // Each operation gets all five, whether or not it expects that kind: nothing, a truth
        // value, a number, a text and an object.
        const Argument arguments[] = {{}, true, 1, "Plank", Ref<Object>(&component.Owner())};
        for (const Operation& operation : component.GetType().operations) {
            Print("  " + std::string(operation.name));
            for (const Argument& argument : arguments)
                if (called) Guard(*called, [&] { operation.call(*called, argument); });
        }
    }
    static void Print(const std::string& line)
    {
        std::puts(line.c_str());
        // Without the flush, the last lines could be lost in the buffer when the process dies, and
        // they are the ones that name the culprit.
        std::fflush(stdout);
    }

    Game game;
};

TEST_F(LoneThings, OfAllComponentsNoneEndsTheGame)
{
    TryAll<Component>([this](const TypeInfo& type, SceneObject& owner, bool hasParts) {
        const Ref component = &owner.AddComponent(type);
        if (hasParts) AddParts(*component, owner);
        owner.SetActive(true);
        game.RunFrame();
        // A second frame reaches what a component does only after its first.
        game.RunFrame();
        if (component) CallAll(*component);
        game.RunFrame();
    });
}

TEST_F(LoneThings, OfAllConditionsAndActionsNoneEndsTheGame)
{
    // The fold runs the calls from left to right, each under a Guard of its own.
    const auto call = [this](const auto&... calls) { (Guard(*game.engine, calls), ...); };
    UseAll<Condition>([&](Condition& condition, SceneObject& owner) {
        call([&] { condition.InitCondition(owner); }, [&] { game.RunFrame(); }, [&] { condition.Update(); },
             [&] { condition.ForceCompleteCondition(); }, [&] { condition.OverrideTargetsSavesAsComplete(); },
             [&] { condition.OnDisable(); });
    });
    UseAll<GameAction>([&](GameAction& action, SceneObject& owner) {
        call([&] { action.OnAwakeAction(owner); }, [&] { action.OnStartAction(owner); }, [&] { action.FireAction(); },
             [&] { game.RunFrame(); }, [&] { action.OnDisableAction(owner); }, [&] { action.OnDestroyAction(owner); });
    });
    // These are only asked for their values after Init; the results are dropped, since just the
    // asking is tried.
    UseAll<IUP_Condition>([&](IUP_Condition& condition, SceneObject&) {
        call([&] { condition.Init(); }, [&] { condition.condition(); }, [&] { condition.nameCondition(); },
             [&] { condition.stringValue(); }, [&] { condition.icon(); }, [&] { condition.GetJson(); });
    });
}

TEST(LoneComponents, WhatMakesNoSenseWithoutAMemberIsRefusedAsItsTextIsRead)
{
    Game game;
    // Each piece is set into the text of a whole object, as in { "name": "Thing", "components": [
    // { "MudFlow": { "_arms": 0 } } ] }. The tests above add components without any text, so there
    // the reader has no part in it.
    for (const char* const component :
         {R"("DropFromConfig": {})", R"("CustomerSpawner": {})", R"("VineDrawMesh": {})",
          R"("MudFlow": { "_arms": 0 })", R"("VineGroup": {})", R"("BehaviourContainer": { "_behaviours": [ {} ] })"})
        EXPECT_ANY_THROW(game.Add(std::string(R"({ "name": "Thing", "components": [ { )") + component + " } ] })"))
            << component;
    // No component, so it is read directly, from an object without members.
    GemsCurrencyConfig prices;
    EXPECT_ANY_THROW(ContentReader().ReadMembers(prices.GetType(), &prices, Json::Parse("{}")));
}
