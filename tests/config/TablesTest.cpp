/*
 * Checks the tables in which configs travel. TableData reads and writes JSON and CSV, TableDataRow
 * turns the text of a cell into a typed value and back, and TableCustomData holds described
 * records in place of cells. Some tests write a table, read it into a second one and compare the
 * two exports, so the writer and the reader must agree on every detail.
 */
#include "config/tables/TableCustomData.hpp"
#include "config/tables/TableData.hpp"
#include <gtest/gtest.h>

namespace {

// The values differ from the positions 0 and 1, so reading "3" as Small shows that a number means
// the value.
enum class TestSize : int { Small = 3, Large = 7 };
ENUM_NAMES(TestSize, Small, Large)

std::string Join(const std::vector<std::string>& lines)
{
    std::string text;
    for (const std::string& line : lines) text += line + "\n";
    return text;
}

TEST(TablesTest, TextsAddToTheTable)
{
    TableData table;
    table.ImportJSON(R"({ "B": { "x": "1", "y": 2.50 }, "C": { "x": true, "z": null } })");
    // Adds to what is there: B keeps x = 1 and its y goes from 2.50 to 3. New rows go to the end,
    // so A stands after C. The null has made a column z with an empty cell.
    table.ImportJSON(R"({ "A": { "x": "a" }, "B": { "y": "3" }, "D": {} })");
    EXPECT_EQ(Join(table.ExportCSV()), "Name,x,y,z\nB,1,3,\nC,true,,\nA,a,,\nD,,,\n");
    // The good row A stands before the bad cell of B, so a reader that stored while reading would
    // leave "new" behind.
    EXPECT_THROW(table.ImportJSON(R"({ "A": { "x": "new" }, "B": { "x": [] } })"), std::exception);
    EXPECT_EQ(table.GetRow("A").TryGetValue("x", std::string()), "a") << "nothing of a wrong text is taken";

    TableData copy;
    copy.ImportJSON(table.ExportJSON());
    EXPECT_EQ(copy.ExportCSV(), table.ExportCSV());
    EXPECT_EQ(TableData().ExportCSV().size(), 0u);
}

TEST(TablesTest, SpreadsheetsKeepEveryCell)
{
    TableData table;
    table.AddRow("key, with comma", {{"say", "\"hi\", he said\nand left"}, {"plain", "1.5"}});
    TableData copy;
    copy.ImportCSV(Join(table.ExportCSV()));
    EXPECT_EQ(copy.ExportJSON(), table.ExportJSON());

    TableData handmade;
    // The last row has three cells for two columns and throws, but unlike with JSON the rows read
    // so far stay, even n itself. The row without a key is left out.
    EXPECT_THROW(handmade.ImportCSV("Name,,A,B\r\nk,1\r\n,2,3\r\nm,,5\r\nn,1,2,3"), std::out_of_range);
    EXPECT_EQ(handmade.GetRow("k").TryGetValue("A", 0), 1) << "names after an empty one move up";
    EXPECT_EQ(handmade.GetRow("m").TryGetValue("B", 0), 5) << "an empty cell keeps its place";
    EXPECT_EQ(handmade.GetRowsKeys(), (std::vector<std::string>{"k", "m", "n"}));
}

TEST(TablesTest, CellsBecomeValues)
{
    const auto read = [](const char* cell, auto value) {
        // The column is there twice and the first cell wins. The type of the default decides how
        // the cell is read.
        return TableDataRow("row", {{"x", cell}, {"x", "second"}}).TryGetValue("x", value);
    };
    EXPECT_EQ(read(" 7 ", 0), 7);
    EXPECT_EQ(read("+7", 0), 7);
    EXPECT_EQ(read("0.25", 0.0f), 0.25f);
    // The comma is dropped, not read as a decimal point.
    EXPECT_EQ(read("1,5", 0.0f), 15);
    EXPECT_EQ(read("1e2", 0.0), 100);
    EXPECT_EQ(read("tRUE", false), true);
    EXPECT_EQ(read("Large", TestSize::Small), TestSize::Large);
    EXPECT_EQ(read("3", TestSize::Large), TestSize::Small);
    for (const char* wrong : {"1.0", "ten", "", "99999999999", "+-1"})
        EXPECT_THROW(read(wrong, 0), std::invalid_argument);
    for (const char* wrong : {"ten", "", "1e999", "nan"}) EXPECT_THROW(read(wrong, 0.0f), std::invalid_argument);
    for (const char* wrong : {"1", "yes", ""}) EXPECT_THROW(read(wrong, false), std::invalid_argument);
    // Names of an enum must match in case, while true and false need not.
    EXPECT_THROW(read("large", TestSize::Small), std::invalid_argument);

    TableDataRow row("row");
    row.AddColumn("half", 0.5f);
    row.AddColumn("size", TestSize::Large);
    row.AddColumn("on", true);
    EXPECT_EQ(row.Columns()[0].value + row.Columns()[1].value + row.Columns()[2].value, "0.5LargeTrue");
    EXPECT_EQ(row.TryGetValue("missing", 5), 5);
}

struct TestRow {
    std::string name;
    int price = 0;
    DESCRIBED(TestRow);
    const std::string& RowKey() const { return name; }
};
DESCRIBE(TestRow) { FIELDS(name, price); }

TEST(TablesTest, RowsCanBeRecords)
{
    TableCustomData<TestRow> table;
    // UpdateOnly finds no A and does nothing, the first AddOnly adds it with 2, the second leaves
    // it alone, and AddOrUpdate sets 4.
    for (const auto& [type, price] : {std::pair(InsertType::UpdateOnly, 1),
                                      {InsertType::AddOnly, 2},
                                      {InsertType::AddOnly, 3},
                                      {InsertType::AddOrUpdate, 4}})
        table.InsertRow({"A", price}, type);
    table.InsertRow({"B", 5}, InsertType::AddOrUpdate);
    EXPECT_EQ(table.ExportJSON(), R"({"_list":[{"name":"A","price":4},{"name":"B","price":5}]})");

    // Here an import replaces the whole list, where TableData would add to it. A missing row then
    // reads as a default record with price 0, and a text that fails leaves the list as it was.
    table.ImportJSON(R"({ "_list": [ { "name": "C", "price": 6 } ] })");
    EXPECT_FALSE(table.HasRow("A"));
    EXPECT_EQ(table.GetRow("C").price, 6);
    EXPECT_EQ(table.GetRow("A").price, 0);
    EXPECT_ANY_THROW(table.ImportJSON("no table"));
    EXPECT_TRUE(table.HasRow("C"));
}

} // namespace
