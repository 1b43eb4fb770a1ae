/*
 * Checks that bad numbers in the config tables cost the player nothing that lasts. The authored
 * tables are exported once, and in each round their numbers are replaced, the result is written as
 * the cached file, and the game starts on the same sound save. The units in the piles are counted
 * before and after, first under the changed tables and then after a start without the cached file,
 * which must also run without problems.
 */
#include "config/tables/RemoteConfigsCacheService.hpp"
#include "config/tables/TableConfigBase.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Files.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Item.hpp"
#include "support/Newcomer.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <gtest/gtest.h>
#include <regex>

/// All that the publisher may send, with the game's own numbers.
static RemoteConfigsCacheService::SaveData ReadAuthoredTables()
{
    RemoteConfigsCacheService::SaveData tables;
    for (ConfigBase* config : Assets::FindAll<ConfigBase>()) {
        ITable& table = config->GetTable();
        // Emptied first, so that the exported text holds what Export puts in and no rows from
        // before.
        table.ClearData();
        config->_editorUpdateDataBehaviour->Export(table, InsertType::AddOrUpdate);
        tables.data.push_back({config->name, table.ExportJSON(), true});
    }
    return tables;
}

/// Units by the place of their pile.
using Stores = std::map<std::string, int>;

static Stores CountStores(Game& game)
{
    const auto isReady = [](const ResourcesCargo* pile) { return pile->IsInit(); };
    // Waits two seconds at most and counts in any case, so a pile that never gets ready shows up
    // as a difference in the result.
    game.RunUntil([&] { return std::ranges::all_of(Scenes::FindComponents<ResourcesCargo>(), isReady); }, 2);
    Stores stores;
    // The path is the key because it stays the same over a restart, while the pointers do not.
    for (const ResourcesCargo* pile : Scenes::FindComponents<ResourcesCargo>())
        stores[pile->Owner().GetPath()] = pile->FillSlots();
    return stores;
}

static void ExpectNothingLost(const Stores& before, const Stores& after)
{
    // More units are fine. A pile that has vanished makes at() throw, which fails the test too.
    for (const auto& [pile, units] : before) EXPECT_GE(after.at(pile), units) << pile;
}

/// The numbers come pinned, which spares the test a publisher of its own.
TEST(DamagedTables, NobodyOwesAnythingAndRightOnesMakeAllGoodAgain)
{
    Game game;
    const RemoteConfigsCacheService::SaveData authored = ReadAuthoredTables();
    ASSERT_GT(authored.data.size(), 20u);
    game.PassSteps();
    // Piles are filled to the brim, where a smaller capacity would show at once. Those without a
    // resource type cannot be filled and are skipped.
    for (ResourcesCargo* pile : Scenes::FindComponents<ResourcesCargo>())
        if (pile->CargoResourceType()) pile->AddResources(nullptr, pile->GetFreeSlotsCount());
    const Stores stores = CountStores(game);
    game.engine.reset();
    const std::string sound = Files::Read(game.saveFile);
    const std::filesystem::path pinned = game.data / "Saves/remotes_cached_data.json";

    // Takes the number right after a colon, with or without a quote. Of "5|7" the first part alone
    // is replaced, so -1 gives "-1|7". As the new text may begin with a digit, the group is
    // written $01.
    static const std::regex anyNumber(R"((: ?"?)-?[0-9][0-9.]*(?=["|,} \n]))");
    for (const std::string number : {"", "0", "-1", "2147483647", "1e38", "ten", "[]"}) { // first the game's own
        SCOPED_TRACE(number);
        RemoteConfigsCacheService::SaveData tables = authored;
        if (!number.empty())
            for (auto& table : tables.data)
                table.JsonData = std::regex_replace(table.JsonData, anyNumber, "$01" + number);
        Files::Write(pinned, WriteRecord(tables));
        game.Start(sound);
        // Problems may be logged with replaced numbers, but not with the authored ones.
        EXPECT_TRUE(!number.empty() || game.CountProblems() == 0);
        ExpectNothingLost(stores, CountStores(game));
        // Without this the test could pass on the built-in tables, with the file never applied.
        EXPECT_GE(game.CountLogged("Apply remote cache for config"), 20);
        for (UpgradePanel* panel : Scenes::FindComponents<UpgradePanel>()) panel->DebugBuy();
        game.Run(2);
        EXPECT_LT(Newcomer::Position().Length(), 1000);
        EXPECT_NO_THROW(Newcomer(game).Gather(*Item("Wood"))) << "no tree can be felled";
        for (const auto* inventory : Scenes::FindComponents<CharacterInventory>())
            for (const auto& slot : inventory->Collection().GetSlots()) EXPECT_GE(slot->amount, 0);

        User::GetData().SaveData();
        // Counted anew, as purchases and gathering under the changed tables may have moved units
        // since the start.
        const Stores left = CountStores(game);
        game.engine.reset();
        std::filesystem::remove(pinned);
        game.Start();
        ExpectNothingLost(left, CountStores(game));
        game.Run(2);
        EXPECT_EQ(game.CountProblems(), 0);
        // Closed before the next round writes its file.
        game.engine.reset();
    }
}
