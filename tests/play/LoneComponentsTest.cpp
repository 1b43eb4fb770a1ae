#include "engine/data/ContentReader.hpp"
#include "engine/object/Type.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

/// A designer may forget any part of an object, and any member.
TEST(LoneComponents, NoneEndsTheGame)
{
    Game game;
    for (const TypeEntry* entry = TypeEntry::first; entry; entry = entry->next) {
        const TypeInfo& type = TypeInfo::Of(entry->type);
        if (!type.isComponent || !type.create) continue;
        std::printf("%s\n", type.name.c_str()); // the last line, if one ends the game all the same
        std::fflush(stdout);
        const Ref object = &SceneObject::Create(type.name);
        object->AddComponent(type);
        game.RunFrame();
        game.RunFrame();
        if (object) object->DestroyNow(); // some end theirs
    }
}

TEST(LoneComponents, WhatMakesNoSenseWithoutAMemberIsRefusedAsItsTextIsRead)
{
    Game game;
    for (const char* const component :
         {R"("DropFromConfig": {})", R"("CustomerSpawner": {})", R"("VineDrawMesh": {})",
          R"("MudFlow": { "_arms": 0 })", R"("VineGroup": {})", R"("BehaviourContainer": { "_behaviours": [ {} ] })"})
        EXPECT_ANY_THROW(game.Add(std::string(R"({ "name": "Thing", "components": [ { )") + component + " } ] })"))
            << component;
    GemsCurrencyConfig prices;
    EXPECT_ANY_THROW(ContentReader().ReadMembers(prices.GetType(), &prices, Json::Parse("{}")));
}
