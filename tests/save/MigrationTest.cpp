/*
 * Runs the migrations of a save document from the configured steps to the stored file. A config
 * asset turns each text in its list into an action, and that action adds its text to one entry
 * before it succeeds, skips, fails or throws, so the entry shows which steps had an effect. The
 * counter "migration_step" holds the index of the next step. The tests prepare file and steps
 * before the game starts, then compare entries, results, events and the file.
 */
#include "engine/object/Routines.hpp"
#include "engine/platform/Files.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/SavedGame.hpp"
#include "save/migration/SaveSystemStartup.hpp"
#include <algorithm>
#include <cstring>

namespace {

/// Adds its text to the entry "diary", and then does what the text says.
struct TestMigration final : MigrationAction {
    explicit TestMigration(std::string what) : what(std::move(what)) {}
    const std::string what;

    MigrationStatus Run(Json& document, Result& result) override
    {
        Json& entries = GetExternalSavesToken(document);
        const Json* const diary = entries.Find("diary");
        // The change comes before the outcome, so a failing or throwing step has already altered
        // the document and the tests can see whether that is kept.
        entries.Set("diary", (diary ? diary->AsText() : "") + what);
        result = Result("said") + Result(what);
        if (what == "throw") throw std::runtime_error("broken");
        return what == "fail"   ? MigrationStatus::FAILURE
               : what == "skip" ? MigrationStatus::SKIP
                                : MigrationStatus::APPLY;
    }
};

class TestMigrations final : public Asset, public IMigrationConfig {
public:
    DESCRIBED(TestMigrations);
    std::vector<std::string> steps;
    std::vector<std::shared_ptr<MigrationAction>> SetupConfig() const override
    {
        // The position in this list is the index of the step, and the number in front of its name
        // in the results, as in 1_TestMigration.
        std::vector<std::shared_ptr<MigrationAction>> made;
        for (const std::string& step : steps) made.push_back(std::make_shared<TestMigration>(step));
        return made;
    }
};
DESCRIBE(TestMigrations) { FIELDS(steps); }

struct MigrationTest : SavedGame {
    void SetSteps(const std::string& steps) const
    {
        WriteContent("assets/saves.json", R"([
            { "name": "Save Method", "SaveMethodConfig": { "_saveMethod": { "PersistantFolderSave": {} } } },
            { "name": "Migrations", "TestMigrations": { "steps": [)" +
                                              steps + R"(] } },
            { "name": "Categories", "SaveKeysCategoryMap": {} } ])");
    }
};

TEST_F(MigrationTest, EachDocumentGoesThroughEachStepOnce)
{
    struct Case {
        const char *entries, *steps; ///< what is stored, and what the game wants to do with it
        const char *diary, *results; ///< what came of it
        bool isStored;
    };
    // With the counter at 1 and the steps a and skip, the run begins at index 1: a is passed over,
    // and the change made by skip is kept. At '2' of two steps nothing is left to do. A counter
    // that is negative or no number runs no step either.
    const Case cases[] = {
        {"", "'a','b'", "ab",
         "{'0_TestMigration':'Status: APPLY. Info: said || a || ','1_TestMigration':'Status: APPLY. Info: said || b || "
         "'}",
         true},
        {"'migration_step':1", "'a','skip'", "skip", "{'1_TestMigration':'Status: SKIP. Info: said || skip || '}",
         true},
        {"'migration_step':'2'", "'a','b'", "", "null", false},
        {"'migration_step':'1'", "'a','fail','b'", "", "{'1_TestMigration':'Status: FAILURE. Info: said || fail || '}",
         false},
        {"", "'throw','b'", "", "{'0_TestMigration':'Status: ERROR. Info: broken'}", false},
        {"'migration_step':'many'", "'a'", "", "null", false},
        {"'migration_step':'-1'", "'a'", "", "null", false},
    };
    const auto quoted = [](std::string text) {
        std::replace(text.begin(), text.end(), '\'', '"');
        return text;
    };
    for (const auto& [entries, steps, diary, results, isStored] : cases)
        for (const char* scene : {"Preload", "World"}) {
            const std::string stored = quoted(std::string("{'ExternalSaves':{'saveDatas':{") + entries + "}}}");
            // The old engine has to end before the file is written, or it could still save over
            // the text.
            engine.reset();
            Files::Write(file, stored);
            SetSteps(quoted(steps));
            Start(scene);
            Run(6);
            // The steps are one more than the commas: 'a','fail','b' gives 3, and the counter ends
            // there although the run stopped at index 1.
            const int stepCount = int(std::count(steps, steps + std::strlen(steps), ',')) + 1;
            EXPECT_EQ(SaveServicePrefs::GetString("diary"), diary);
            EXPECT_EQ(SaveServicePrefs::GetInt("migration_step"), stepCount) << entries << steps;
            EXPECT_EQ(SaveSystemStartup::MigrationResultInfo().ActionsResult.Write(), quoted(results));
            EXPECT_EQ(Files::Read(file) != stored, isStored);
        }
}

TEST_F(MigrationTest, AFailedRunIsReportedOnceAndItsCounterLikeAnyEntry)
{
    SetSteps(R"("a", "fail")");
    Files::Write(file, R"({"ExternalSaves":{"saveDatas":{"old":"1"}}})");
    Start("Preload");
    std::string heard;
    SaveService::OnSaveDataChangedEvent.Add(&engine->Root(), [&](const SaveService::SaveObjectArgs& args) {
        heard += std::string(args.key) + "=" + std::string(args.data) + "/" + std::string(args.category);
    });
    Run(10);
    // The counter stands at 2 after two steps. The diary entry of step a is not announced, since
    // the run failed.
    EXPECT_EQ(heard, "migration_step=2/migrations");
    EXPECT_FALSE(SaveSystemStartup::MigrationResultInfo().IsApplied);
    EXPECT_EQ(CountLogged(info, "migration_result event send"), 1);
    // The handler writes to heard, so the engine must go while that text still exists.
    engine.reset();
}

TEST_F(MigrationTest, ARecoveredSaveIsMigratedToo)
{
    SetSteps(R"("a")");
    // Cut off in the middle of a name, so the backup is read in its place.
    Files::Write(file, R"({"Scenes)");
    Files::Write(file.string() + ".backup", R"({"ExternalSaves":{"saveDatas":{"old":"1"}}})");
    Start("Preload");
    Run(6);
    EXPECT_EQ(SaveServicePrefs::GetString("diary"), "a");
    EXPECT_EQ(SaveServicePrefs::GetString("old"), "1");
    EXPECT_EQ(SaveSystemStartup::LastAppliedMigrationDifference().Write(),
              R"({"ExternalSaves":{"saveDatas":{"diary":{"-":"a"},"migration_step":{"-":1}}}})");
}

// Taken by value, the pointer lives in the coroutine's frame and keeps the document alive while
// the migration is awaited.
Routine Apply(std::shared_ptr<GlobalSaveConfig> document)
{
    co_await MigrationService::RuntimeApplySaveMigration(document, true);
}

TEST_F(MigrationTest, ADocumentFromElsewhereIsMigratedAndBecomesThatOfTheGame)
{
    SetSteps(R"("a")");
    Start();
    const auto other = MakeOwned<GlobalSaveConfig>();
    other->Save.ExternalSaves().saveDatas["coins"] = "5";
    StartRoutine(engine->Root(), Apply(other));
    Run(6);
    SaveServicePrefs::SetInt("coins", 6); // by an object of the scene that is about to end
    EXPECT_EQ(SaveServicePrefs::GetInt("coins"), 5);
    EXPECT_EQ(SaveServicePrefs::GetString("diary"), "a");
    // The document handed in stays without a diary, so the steps must have worked on another one.
    EXPECT_EQ(other->Save.ExternalSaves().saveDatas.Find("diary"), nullptr);
    EXPECT_EQ(Saved("", "diary"), "a");
}

}
