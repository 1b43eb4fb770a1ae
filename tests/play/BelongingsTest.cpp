/*
 * Gives the player goods, money and a better tool, saves, kills the game and checks that
 * everything is there after the restart.
 */
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Game.hpp"
#include "support/Item.hpp"
#include "support/TestBalance.hpp"
#include <gtest/gtest.h>

TEST(Belongings, ThePlayerKeepsWhatHeHas)
{
    // Declared before the game, so that it is in force when the game starts and is destroyed after
    // it.
    const TestBalance balance;
    Game game;
    // The helpers look the player up at each call, as a reference kept over the restart would
    // point to an object that is gone.
    const auto player = [] { return &DiNodeExternal::Get<PlayerRoot>()->Owner(); };
    const auto bag = [&]() -> CharacterInventoryCollection& {
        return player()->Require<CharacterInventory>().Collection();
    };
    const auto damage = [&] {
        return player()->Require<GameplayAttributes>().Find(Attribute::ExtractionDamage)->value();
    };
    game.Run(0.1);
    EXPECT_EQ(damage(), 2.5f) << "he begins with a worn pickaxe";

    bag().Add(Item("Wood"), 12);
    bag().Add(Item("Cap"), 5);
    bag().Add(Item("Ruby"), 3);
    player()->Require<CharacterEquipment>().GetSlot(EquipmentItemType::Tool)->UpTierLevel();
    User::GetData().SaveData();
    game.KillAndRestart();
    game.Run(0.1);
    EXPECT_EQ(bag().GetAmount(Item("Wood")), 12);
    // Caps and rubies come back as money: five soft, three hard.
    EXPECT_EQ(User::GetData().GetMoneys(false, MoneyType::SoftCurrency), 5);
    EXPECT_EQ(User::GetData().GetMoneys(false, MoneyType::HardCurrency), 3);
    EXPECT_EQ(damage(), 3);
    EXPECT_EQ(game.CountProblems(), 0);
}
