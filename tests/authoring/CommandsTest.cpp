/*
 * Runs the designers' commands for tables, texts, resources and quest numbers on a copy of the
 * game's content and checks their output, their errors and the files they leave. The fixture makes
 * the copy and removes it again, so a test may damage what it likes. Commands that use the network
 * talk to a small HTTP server in a thread of its own, found through an environment variable. A
 * recurring rule is that a command that fails leaves the existing file as it was.
 */
#include "authoring/Commands.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/Files.hpp"
#include "support/NewFolder.hpp"
#include <gtest/gtest.h>
#include <httplib.h>
#include <sstream>
#include <thread>

namespace fs = std::filesystem;

namespace {

/// A designer with a copy of the game's content.
struct CommandsTest : testing::Test {
    // Must stay above content and file, which are built from it in the order of declaration.
    const fs::path folder = NewFolder();
    const fs::path content = folder / "content";
    const std::string file = folder / "table.json";
    std::ostringstream out;

    CommandsTest()
    {
        fs::create_directories(folder);
        fs::copy("content", content, fs::copy_options::recursive);
    }
    ~CommandsTest() override { fs::remove_all(folder); }

    std::string Run(const std::vector<std::string>& words)
    {
        // Emptied first, so the result is the output of this call alone. If the command throws,
        // what it had printed stays in out.
        out.str("");
        Commands::Run(words, content, out);
        return out.str();
    }
    static void Replace(const fs::path& in, const std::string& text, const std::string& by)
    {
        // Changes the first occurrence only. If the text is missing, replace throws out_of_range,
        // so a test cannot go on with content it did not change.
        std::string all = Files::Read(in);
        Files::Write(in, all.replace(all.find(text), text.size(), by));
    }
};

/// The publisher's service, on this computer.
struct SettingsService {
    httplib::Server server;
    // Filled by the server's thread; the tests look at it or add to it between commands, not
    // during one.
    std::vector<httplib::Request> puts;
    // Atomic, as the test sets it while the server's thread may read it.
    std::atomic<int> status = 200;
    std::thread thread;

    SettingsService()
    {
        server.Put(".*", [this](const httplib::Request& request, httplib::Response&) { puts.push_back(request); });
        server.Get(".*", [this](const httplib::Request&, httplib::Response& answer) {
            answer.status = status;
            // Answers with the last table that was sent, so with status 200 there must have been a
            // PUT, or an entry made by hand.
            answer.set_content(status == 200 ? puts.back().body : "{}", "application/json");
        });
        // The system picks a free port, which is known once the server is bound and before it
        // listens.
        setenv("SETTINGS_ADDRESS", ("http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"))).c_str(),
               1);
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
    }
    ~SettingsService()
    {
        // stop makes listen_after_bind return. Without it join would wait forever, and a thread
        // that is not joined ends the whole program.
        server.stop();
        thread.join();
    }
};

}

TEST_F(CommandsTest, EachTableHasAConfigAndSaysWhatIsAuthored)
{
    const Json balance = Json::Parse(Files::Read("tests/support/balance.json"));
    for (const auto& table : fs::directory_iterator(content / "tables")) {
        SCOPED_TRACE(table.path());
        const std::string name = table.path().stem();
        EXPECT_EQ(Run({"table", "try", name, table.path()}), "") << "a number of its own outweighs the asset's";

        // export reads a file that is there already, so the last table's must go first.
        fs::remove(file);
        Run({"table", "export", name, file});
        EXPECT_EQ(Run({"table", "try", name, file}), "") << "what is authored changes nothing";
        const Json exported = Json::Parse(Files::Read(file));
        const Json* const rows = balance.Find(name);
        ASSERT_TRUE(rows) << "balance.json has no row of it";
        for (const auto& [key, row] : rows->Members()) {
            const Json* const found = exported.Find(key);
            ASSERT_TRUE(found) << "nothing exports " << key;
            // Only the names of rows and columns are compared with balance.json, not the values.
            for (const auto& [column, cell] : row.Members())
                EXPECT_TRUE(found->Find(column)) << key << " lacks " << column;
        }
    }
}

TEST_F(CommandsTest, TryingATableNamesOnlyTheRowThatWasChanged)
{
    const std::string csv = folder / "table.csv";
    for (const std::string& form : {file, csv}) {
        Run({"table", "export", "resourceCargosJson", form});
        EXPECT_EQ(Run({"table", "try", "resourceCargosJson", form}), "");
    }
    Json table = Json::Parse(Files::Read(file));
    // The row is copied, changed and put back into the table.
    Json row = *table.Find("Sawmill In");
    row.Set("Level 0 quantity", "30");
    table.Set("Sawmill In", row);
    Files::Write(file, table.Write());
    // --add leaves a row that is there as it is, so the 30 is still told as a change. --update
    // below puts the authored value back, and nothing is left to tell.
    Run({"table", "export", "resourceCargosJson", file, "--add"});
    EXPECT_EQ(Run({"table", "try", "resourceCargosJson", file}), "Sawmill In: " + row.Write() + "\n");

    Run({"table", "export", "resourceCargosJson", file, "--update"});
    EXPECT_EQ(Run({"table", "try", "resourceCargosJson", file}), "");

    // One name of a row and one of a column are misspelt, and each is told in a line of its own.
    Files::Write(file, R"({ "Sawmil In": { "Level 0 quantity": "30" }, "Sawmill In": { "Level 0 quantiy": "30" } })");
    EXPECT_EQ(Run({"table", "try", "resourceCargosJson", file}),
              "Sawmil In: nothing has this name\nSawmill In: nothing reads Level 0 quantiy\n");
}

TEST_F(CommandsTest, ATableGoesToTheServiceAndComesBack)
{
    SettingsService service;
    setenv("SETTINGS_LOGIN", "abc", 1);
    Run({"table", "export", "resourceCargosJson", file});
    const std::string exported = Files::Read(file);
    Run({"table", "send", "resourceCargosJson", file});
    ASSERT_EQ(service.puts.size(), 1u);
    EXPECT_EQ(service.puts[0].target, "/api/out-of-the-sand/versions/1/settings/resourceCargosJson");
    EXPECT_EQ(service.puts[0].get_header_value("Authorization"), "Basic YWJjOg==");
    // The table travels as text within JSON, without the line break that ends the file.
    EXPECT_EQ(Json::Parse(service.puts[0].body).Find("Value")->AsText() + "\n", exported);

    fs::remove(file);
    Run({"table", "get", "resourceCargosJson", file});
    EXPECT_EQ(Files::Read(file), exported);
    // A refusal must throw before the file is opened for writing.
    service.status = 401;
    EXPECT_ANY_THROW(Run({"table", "get", "resourceCargosJson", file}));
    EXPECT_EQ(Files::Read(file), exported);

    // The plain HTTP that was accepted for this computer is refused for another host. The name
    // ends in .invalid, which is reserved and leads nowhere.
    setenv("SETTINGS_ADDRESS", "http://valley.invalid", 1);
    testing::internal::CaptureStderr();
    EXPECT_ANY_THROW(Run({"table", "send", "resourceCargosJson", file}));
    EXPECT_NE(testing::internal::GetCapturedStderr().find("not one of HTTPS"), std::string::npos);
}

TEST_F(CommandsTest, WhatIsNoTableReachesNeitherTheServiceNorTheFile)
{
    SettingsService service;
    // The first text is cut off; the second is complete JSON and is refused for what it holds.
    for (const std::string broken : {R"({"Pickaxe Bench":)", R"({"Pickaxe Bench":{"level_1":{"Moonstone":"1"}}})"}) {
        Files::Write(file, broken);
        for (const char* command : {"export", "try", "send"})
            EXPECT_ANY_THROW(Run({"table", command, "toolsRecipeJson", file})) << command << " " << broken;
        EXPECT_EQ(Files::Read(file), broken);
    }
    // The list must be empty here, as the next GET answers with its last entry.
    ASSERT_TRUE(service.puts.empty());

    Files::Write(file, "kept");
    // An answer of the right form whose table is empty text: it must not replace the file.
    service.puts.emplace_back().body = R"({"Value":""})";
    EXPECT_ANY_THROW(Run({"table", "get", "toolsRecipeJson", file}));
    EXPECT_EQ(Files::Read(file), "kept");
}

TEST_F(CommandsTest, TheGamesTextsPassAndAMissingKeyOrLetterFails)
{
    EXPECT_TRUE(Run({"texts"}).starts_with("New Keys: 0\n"));
    Files::Write(content / "texts/Russian/odd.json", R"({ "odd": "砂" })");
    EXPECT_ANY_THROW(Run({"texts"}));
    // Removed, so that the errors below come from the changed keys alone.
    fs::remove(content / "texts/Russian/odd.json");

    Replace(content / "texts/English/settings.json", "settings_music", "settings_music_old");
    Replace(content / "texts/English/first_minutes.json", "quest_shelter", "quest_roof");
    Replace(content / "texts/English/trips.json", "quest_ride_home", "quest_home");
    Replace(content / "texts/English/items.json", "item_wrench", "item_spanner");
    // The key is there but its text is empty, which counts as lacking.
    Files::Write(content / "texts/Russian/roof.json", R"({ "quest_roof": "" })");
    Files::Write(content / "texts/Deutsch/question.json", "{}");
    try {
        Run({"texts"});
        FAIL();
    } catch (const std::exception& error) {
        // The added line break lets the last line be found as a whole one, like the others.
        const std::string told = error.what() + std::string("\n");
        for (const char* line : {"The English texts lack item_wrench quest_ride_home quest_shelter settings_music\n",
                                 "The Russian texts lack quest_roof item_spanner settings_music_old quest_home\n",
                                 "No language is named Deutsch; there are English Russian German French Spanish "
                                 "Italian Portuguese Japanese Chinese Korean Ukrainian\n"})
            EXPECT_NE(told.find(line), told.npos) << told;
    }
    // Four keys were renamed, but quest_roof has its empty entry in Russian, so three are new. The
    // count is printed before the command throws.
    EXPECT_TRUE(out.str().starts_with("New Keys: 3\n")) << out.str();
}

TEST_F(CommandsTest, TheNodesOfAPlaceAreAddedUp)
{
    Files::Write(content / "assets/test drops.json",
                 R"([ { "name": "Test Drops", "RequirementDropLevel": { "_drop": [ { "level": 1,
        "items": [ { "item": "Wood", "count": 10 }, { "item": "Plank", "count": 2, "lastHitDrop": true } ] } ] } } ])");
    Files::Write(content / "scenes/World_2/nodes/99 test.json", R"({ "children": [ { "name": "Heap", "children": [
        { "template": "Tree", "set": { "ExtractableResource": { "_totalDropCount": 10 } } },
        { "template": "Wood Chest", "active": false, "set": { "DropFromConfig": { "_dropConfig": "Test Drops" } } } ] } ] })");
    // The tree gives 10 Wood and the chest 10 more, which makes 20 from 2 nodes. The chest counts
    // although it is switched off, and so do the planks of the last hit.
    EXPECT_EQ(Run({"resources", "Heap"}), "Wood: 20 from 2\nPlank: 2 from 1\n");
    EXPECT_ANY_THROW(Run({"resources", "Heep"}));
    EXPECT_NE(Run({"resources"}).find("Screw: "), std::string::npos) << "what lies elsewhere counts, too";
}

TEST_F(CommandsTest, QuestsAreNumberedWithTheirBranches)
{
    const fs::path written = content / "assets/quest_numbers.json";
    const std::string shipped = Files::Read(written);
    EXPECT_NE(Json::Parse(shipped).Write().find(R"("Barricade","Dig","Drink","Light The Road")"), std::string::npos);
    // The wrong name must vanish, which shows that the file is written anew from the quests.
    Replace(written, "Shelter", "Roof");
    Run({"quest-numbers"});
    EXPECT_EQ(Files::Read(written), shipped);

    Files::Write(content / "scenes/World_2/quests/00 first.json", R"({ "children": [
        { "name": "One More", "active": false, "components": [ { "ConditionValidator": {} } ] } ] })");
    // A quest put before all others would move the numbers that are already given out, so the
    // command refuses and keeps the file.
    EXPECT_ANY_THROW(Run({"quest-numbers"})) << "the branch begins one later now";
    EXPECT_EQ(Files::Read(written), shipped);
}
