/*
 * Checks how rows with named columns become CSV, first as whole tables and then value by value.
 */
#include "spare/kernel/tools/CsvExport.hpp"
#include "engine/time/Gradient.hpp"
#include <gtest/gtest.h>

TEST(CsvExport, TheFileEndsAShortRowWithASeparatorAndTheTextDoesNot)
{
    CsvExport table;
    // A cell needs a row to go into, so setting one before the first AddRow throws.
    EXPECT_THROW(table.Set("Name", "early"), std::logic_error);
    table.AddRow();
    table.Set("Name", "a,b");
    table.Set("Count", 3);
    table.AddRow();
    table.Set("Name", "x");
    EXPECT_EQ(table.Export(), "sep=,\r\nName,Count\r\n\"a,b\",3\r\nx\r\n");
    // The last row has no Count: Export stops after x, while the bytes fill the row up with a
    // separator and begin with the UTF-8 byte order mark.
    EXPECT_EQ(table.ExportToBytes(), "\xEF\xBB\xBFsep=,\r\nName,Count\r\n\"a,b\",3\r\nx,\r\n");

    CsvExport records(";", false);
    records.AddRows(std::vector<Gradient::AlphaKey>{{0.5f, 0.25f}});
    EXPECT_EQ(records.Export(), "time;alpha\r\n0.5;0.25\r\n");
}

TEST(CsvExport, CellsAreTrimmedQuotedAndCutBetweenLetters)
{
    std::string letters;
    for (int i = 0; i < 30000; ++i) letters += "я";
    // The letter takes two bytes in UTF-8, and of 30001 letters the last is dropped whole. 86400
    // seconds is a midnight and gives just the date; one second later the time is written too.
    const std::pair<CsvExport::Value, std::string> cases[] = {
        {{}, ""},
        {"  a ", "a"},
        {"say \"a\"", "\"say \"\"a\"\"\""},
        {1.5f, "1.5"},
        {letters + "я", letters},
        {CsvExport::Moment(std::chrono::seconds(86400)), "1970-01-02"},
        {CsvExport::Moment(std::chrono::seconds(86401)), "1970-01-02 00:00:01"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(CsvExport::MakeValueCsvFriendly(value, ","), text);
}
