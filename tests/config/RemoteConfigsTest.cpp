/*
 * Checks how remote tables reach assets and scene objects, and how a pinned table outlasts a
 * restart. The RemoteConfigsTest fixture writes content files, Start plays the game over them, and
 * three small types record what was imported. Tables are applied during a start, so a test that
 * changes a file or a pin calls Start again before it looks. The last test leaves the fixture and
 * gives wrong cells to the row sources of the game itself.
 */
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/RemoteConfigsCacheService.hpp"
#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Files.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SavedGame.hpp"
#include "support/Game.hpp"
#include "support/Reports.hpp"

namespace {

// Takes a single row, the one with its own name. It begins with 5, so a test that still finds 5
// knows that no row got through.
class TestEnergy final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(TestEnergy);
    int energy = 5;
    // Without the column the current energy stays. A cell that is no number throws before anything
    // is assigned.
    void Import(const TableDataRow& row) override { energy = row.TryGetValue("Max energy", energy); }
    TableDataRow Export() const override { return TableDataRow(name); }
};
DESCRIBE(TestEnergy) { FIELDS(energy); }

/// In the scene, and asleep when the tables come.
class TestMachine final : public Component, public ITableDataSource<TableDataRow> {
public:
    DESCRIBED(TestMachine);
    int rowCount = 0, rowsWhenItWoke = 0;
    void Import(const ITableData<TableDataRow>& data) override { rowCount = int(data.GetRows().size()); }
    void Export(ITableData<TableDataRow>&, InsertType) const override {}

protected:
    // Keeps the number of rows at this moment; 3 here proves that the table came before the object
    // woke.
    void OnWake() override { rowsWhenItWoke = rowCount; }
};
DESCRIBE(TestMachine) {}

// Wants the whole table, not a row, and counts the imports so that a missing or a double one
// shows.
class TestPriceList final : public Asset, public ITableDataSource<TableDataRow> {
public:
    DESCRIBED(TestPriceList);
    int imports = 0;
    void Import(const ITableData<TableDataRow>&) override { ++imports; }
    void Export(ITableData<TableDataRow>&, InsertType) const override {}
};
DESCRIBE(TestPriceList) {}

struct RemoteConfigsTest : SavedGame {
    RemoteConfigsTest()
    {
        WriteContent("assets/energy.json",
                     R"([ { "name": "A", "TestEnergy": {} }, { "name": "B", "TestEnergy": {} } ])");
        // Four importers run here: one for a field that does not exist, one for a broken table,
        // and two for videoSkipJson. The first of those two serves the assets, the other, with
        // ToScene, the machine.
        FillWorld(R"({ "name": "Machine", "components": [ { "TestMachine": {} } ] },
                     { "name": "Remote", "components": [ { "RemoteConfigs": { "_configs": [
            { "TableDataMoravixImporter": { "_moravixFieldName": "nothing" } },
            { "TableDataMoravixImporter": { "_moravixFieldName": "playerJson" } },
            { "TableDataMoravixImporter": { "_moravixFieldName": "videoSkipJson" } },
            { "TableDataMoravixImporter": { "_moravixFieldName": "videoSkipJson", "_importTarget": "ToScene" } } ] } } ] })",
                  "");
        // The broken table is listed before videoSkipJson, so a failure that stopped the import
        // would also keep A and B from their values.
        WriteContent("tables/playerJson.json", "{ broken");
        SetRemote(10, 20);
    }
    // A gets its energy as a number and B as a text, and both must be read. The row "a" differs
    // from "A" only in case: it must not reach that asset, which would then have 1, but it counts
    // as the third row.
    void SetRemote(int energyOfA, int energyOfB) const
    {
        WriteContent("tables/videoSkipJson.json", R"({ "A": { "Max energy": )" + std::to_string(energyOfA) +
                                                      R"( }, "B": { "Max energy": ")" + std::to_string(energyOfB) +
                                                      R"(" }, "a": { "Max energy": "1" } })");
    }
    static int Energy(const char* name) { return Assets::Require<TestEnergy>(name).energy; }
    static RemoteConfigsCacheService& Cache() { return *DiNodeExternal::Get<RemoteConfigsCacheService>(); }
    std::string CacheFile() const { return Files::Read(folder / "data/Saves/remotes_cached_data.json"); }
};

TEST_F(RemoteConfigsTest, EachRowReachesTheObjectOfItsName)
{
    Start();
    EXPECT_EQ(Energy("A"), 10);
    EXPECT_EQ(Energy("B"), 20);
    EXPECT_EQ(engine->Root().RequireInChildren<TestMachine>().rowsWhenItWoke, 3);
    EXPECT_EQ(CountLogged(Log::Level::Warning, "Поле для ремоутов в moravix app не найдено: nothing"), 1);
    // Two objects for three rows, since nobody is called "a". The line comes once although two
    // importers read this table.
    EXPECT_EQ(
        CountLogged(Log::Level::Info, "Remote config videoSkipJson succesfully imported. Target Objects Count: 2"), 1);
}

TEST_F(RemoteConfigsTest, OnlyWhoIsListedGetsAWholeTableAndAListServesNobodyElse)
{
    WriteContent("assets/prices.json", R"([ { "name": "Prices", "TestPriceList": {} } ])");
    Start();
    // The table was imported, but no importer lists Prices, and a target for whole tables is not
    // served by its mere presence.
    EXPECT_EQ(Assets::Require<TestPriceList>("Prices").imports, 0);
    // Prices is listed twice and must still be served once. A gets its row because it is listed; B
    // is not, so it keeps its 5 although the table has a row for it.
    FillWorld(R"({ "components": [ { "RemoteConfigs": { "_configs": [ { "TableDataMoravixImporter": {
        "_moravixFieldName": "videoSkipJson", "_targetsList": ["Prices", "A", "Prices"] } } ] } } ] })",
              "");
    Start();
    EXPECT_EQ(Assets::Require<TestPriceList>("Prices").imports, 1);
    EXPECT_EQ(Energy("A"), 10);
    EXPECT_EQ(Energy("B"), 5);
}

TEST_F(RemoteConfigsTest, WhatIsWrongIsReportedAndLeftOut)
{
    WriteContent("tables/videoSkipJson.json", R"({ "A": { "Max energy": "ten" }, "B": { "Max energy": "7" } })");
    Start();
    EXPECT_EQ(Energy("A"), 5);
    EXPECT_EQ(Energy("B"), 7) << "though a table before it is broken";
    // One report is for playerJson as a whole, the other for row A of videoSkipJson. The machine
    // reads the same table but only counts its rows, so it adds none.
    EXPECT_EQ(CountReported("mx_load_remote_error"), 2);
    EXPECT_EQ(CountReported(R"("playerJson")"), 1);
    EXPECT_EQ(CountReported(R"("videoSkipJson","A: )"), 1);
}

TEST_F(RemoteConfigsTest, APinnedTableStaysUntilItIsLetGo)
{
    Start();
    Save();
    EXPECT_EQ(Json::Parse(CacheFile()).Write(), R"({"data":[]})");
    Cache().SetCacheState("videoSkipJson", true);
    // Setting the state it already has does nothing, which is why the message below is logged
    // once.
    Cache().SetCacheState("videoSkipJson", true);
    Cache().SetCacheState("playerJson", true);
    EXPECT_EQ(CountLogged(Log::Level::Info, "Remote cache set state to:True, name: videoSkipJson"), 1);
    EXPECT_FALSE(Cache().GetCacheState("playerJson")) << "what is broken is not kept";
    Save();
    const Json saved = Json::Parse(CacheFile()).Find("data")->Items().at(0);
    EXPECT_EQ(saved.Find("UniqueName")->AsText(), "videoSkipJson");
    // The table is kept as the very text that came, not as a rewritten one.
    EXPECT_EQ(saved.Find("JsonData")->AsText(), Files::Read(folder / "content/tables/videoSkipJson.json"));
    EXPECT_TRUE(saved.Find("Enabled")->AsBool());

    // The source now says 30 and 40, but the pinned text still holds 10 for A.
    SetRemote(30, 40);
    Start();
    EXPECT_EQ(Energy("A"), 10);
    // Once for each of the two importers that read this table.
    EXPECT_EQ(CountLogged(Log::Level::Info, "Apply remote cache for config: videoSkipJson"), 2);
    // Letting go changes no energy by itself; it has to be saved, and the next start then takes 30
    // from the source.
    Cache().SetCacheState("videoSkipJson", false);
    Save();

    Start();
    EXPECT_EQ(Energy("A"), 30);
    // With the file removed by hand, a needless write would show, because it would bring the file
    // back.
    std::filesystem::remove(folder / "data/Saves/remotes_cached_data.json");
    Save();
    EXPECT_FALSE(std::filesystem::exists(folder / "data/Saves/remotes_cached_data.json"))
        << "the game waits for the disk only when something has changed";
}

// Gives a cell that differs from the one it gets: True and False change places, "1" becomes "2",
// and anything else becomes "1", as "250" does.
std::string OtherCell(const std::string& cell)
{
    if (cell == "True" || cell == "False") return cell == "True" ? "False" : "True";
    return cell == "1" ? "2" : "1";
}

// For each source and each column but the first, a row is imported in which that cell is wrong and
// the others are changed. If the source throws, its export must be the same as before. A source
// that assigns its fields while it still reads would keep some of the changed cells and fail here.
TEST(TableRows, OneThatIsRefusedChangesNothing)
{
    Game game;
    using Source = ITableRowSource<TableDataRow>;
    std::vector<Source*> sources = Assets::FindAll<Source>();
    std::ranges::copy(Scenes::FindComponents<Source>(Scenes::Search::All), std::back_inserter(sources));
    const auto exportText = [](const Source& source) {
        const TableDataRow row = source.Export();
        std::string text;
        for (const auto& [column, cell] : row.Columns()) text += column + '=' + cell + '\n';
        return text;
    };

    int refusals = 0;
    for (Source* const source : sources) {
        const TableDataRow row = source->Export();
        const std::string before = exportText(*source);
        for (std::size_t wrong = 1; wrong < row.Columns().size(); ++wrong) {
            auto columns = row.Columns();
            for (auto& column : columns) column.value = OtherCell(column.value);
            columns[wrong].value = "many";
            try {
                MoravixTableImporter::ImportWhole(*source, TableDataRow(row.RowKey(), columns));
                // Reached only if "many" was accepted, for instance by a column of text. The old
                // row is then put back, so that the next round starts from the same values.
                source->Import(row);
            } catch (const std::invalid_argument&) {
                ++refusals;
                EXPECT_EQ(exportText(*source), before) << row.RowKey() << ": " << columns[wrong].columnKey;
            }
        }
    }
    // Without refusals the comparison above would never run and the test would pass for nothing.
    EXPECT_GT(refusals, 50);
}

}
