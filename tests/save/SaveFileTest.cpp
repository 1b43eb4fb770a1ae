/*
 * Checks how a save document becomes text and how that text survives on disk. The first tests
 * compare exact JSON; the others share a fixture that saves and then loads again as the next start
 * would. A save passes through a .tmp file on its way to the main file, and the one before it
 * becomes the .backup; the tests damage, block or interrupt these stages. The last one kills a
 * child process after each number of system calls in turn.
 */
#include "engine/data/Preferences.hpp"
#include "engine/data/TestContent.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Jobs.hpp"
#include "save/storage/PersistantFolderSave.hpp"
#include "spare/save/PreferencesSave.hpp"
#include <csignal>
#include <gtest/gtest.h>
#include <set>
#include <sys/ptrace.h>
#include <sys/wait.h>

namespace {

GlobalSave MakeSave(const std::string& text)
{
    GlobalSave save;
    save.SaveScene({"1.0", {}}, "World_2");
    save.GetSceneSave("World_2")->saveDatas["gate"] = text;
    return save;
}
std::string TextIn(std::optional<GlobalSave> save)
{
    // "none" means that there is no save, "null" an entry without text. Neither pointer is
    // checked, so a save must have World_2 and its gate.
    return save ? save->GetSceneSave("World_2")->saveDatas.Find("gate")->value_or("null") : "none";
}

TEST(GlobalSave, IsWrittenAsIndentedJsonAndReadBack)
{
    EXPECT_EQ(GlobalSave().Write(), R"({
  "ScenesSaves": {},
  "ExternalSaves": {
    "saveVersion": null,
    "saveDatas": {}
  }
})");
    // Quotes, backslashes, the line break and the characters U+2028 and U+0001 come out escaped,
    // while the Cyrillic letter stays as it is.
    GlobalSave save = MakeSave("{\"a\\b\":\n\"Щ\u2028\u0001\"}");
    save.ExternalSaves().saveDatas["Load_Scene"] = "World_2";
    // Naming the entry is enough to create it, with null as its value.
    save.ExternalSaves().saveDatas["load_scene"];
    const std::string text = R"({
  "ScenesSaves": {
    "World_2": {
      "saveVersion": "1.0",
      "saveDatas": {
        "gate": "{\"a\\b\":\n\"Щ\u2028\u0001\"}"
      }
    }
  },
  "ExternalSaves": {
    "saveVersion": null,
    "saveDatas": {
      "Load_Scene": "World_2",
      "load_scene": null
    }
  }
})";
    EXPECT_EQ(save.Write(), text);
    EXPECT_EQ(GlobalSave::Read(text).Write(), text);
}

TEST(GlobalSave, ReadsWhatOthersMayHaveWritten)
{
    // Unknown members are passed over and a missing ScenesSaves counts as empty. Plain values
    // become the text they were written with, so 1e999 survives though no double can hold it.
    const GlobalSave save =
        GlobalSave::Read(R"({"new":[{}],"ExternalSaves":{"saveDatas":{"step":27,"big":1e999,"on":true,"none":null}}})");
    EXPECT_TRUE(save.ScenesSaves().Members().empty());
    const auto& entries = save.ExternalSaves().saveDatas;
    EXPECT_EQ(*entries.Find("step"), "27");
    EXPECT_EQ(*entries.Find("big"), "1e999");
    EXPECT_EQ(*entries.Find("on"), "true");
    EXPECT_EQ(*entries.Find("none"), std::nullopt);
    EXPECT_EQ(entries.Find("Step"), nullptr);
}

/// A game that saves into a folder of its own.
struct SaveFileTest : testing::Test, TestContent {
    PersistantFolderSave method;
    const std::filesystem::path file = PersistantFolderSave::GetSavesFolder() / "save_default.json";

    void Save(const std::string& text)
    {
        GlobalSave save = MakeSave(text);
        method.Save(save, "World_2");
    }
    /// What the next start of the game finds.
    std::string Load() { return TextIn(method.Init()); }
    // The set sorts the endings and drops repeats, so a save with its backup gives .backup.json
    // and a leftover .tmp would show. Files::Read still works beside this method, as the lookup
    // before :: ignores functions.
    std::string Files() const
    {
        std::set<std::string> endings;
        for (const auto& entry : std::filesystem::directory_iterator(file.parent_path()))
            endings.insert(entry.path().extension());
        std::string all;
        for (const std::string& ending : endings) all += ending;
        return all;
    }
    std::filesystem::path Beside(const char* ending) const { return file.string() + ending; }
};

TEST_F(SaveFileTest, TheSaveBeforeIsKeptAsBackup)
{
    EXPECT_EQ(Load(), "none");
    Save("first");
    EXPECT_EQ(Files(), ".json");
    const std::string first = Files::Read(file);
    Save("second");
    EXPECT_EQ(Files(), ".backup.json");
    EXPECT_EQ(Files::Read(Beside(".backup")), first);
    EXPECT_EQ(Load(), "second");
}

TEST_F(SaveFileTest, ABrokenSaveCostsNoMoreThanItself)
{
    // Among these are zero bytes, a text cut after 80 characters, wrong types, and a million open
    // brackets that would exhaust the stack of a parser recursing without limit.
    const std::string broken[] = {"",
                                  "null",
                                  "no json",
                                  std::string(1000, '\0'),
                                  MakeSave("new").Write().substr(0, 80),
                                  R"({"ScenesSaves":[]})",
                                  R"({"ExternalSaves":{"saveDatas":{"a":{}}}})",
                                  R"({"a":)" + std::string(1'000'000, '[')};
    for (const std::string& text : broken) {
        Save("old");
        Save("lost");
        std::ofstream(file, std::ios::binary) << text;
        EXPECT_EQ(Load(), "old") << text.substr(0, 100);
        EXPECT_EQ(Load(), "old");
        // Saving over the broken file must not turn it into the backup: once new is removed, old
        // is still found.
        Save("new");
        EXPECT_EQ(Load(), "new");
        std::filesystem::remove(file);
        EXPECT_EQ(Load(), "old");
    }
}

TEST_F(SaveFileTest, WhatCannotBeWrittenLeavesTheSavesAlone)
{
    Save("old");
    Save("new");
    // Writes to /dev/full fail as on a full disk, so the save breaks off at its first stage.
    std::filesystem::create_symlink("/dev/full", Beside(".tmp"));
    EXPECT_THROW(Save("lost"), std::system_error);
    EXPECT_EQ(Files(), ".backup.json");
    EXPECT_EQ(Load(), "new");

    std::filesystem::remove(file);
    // A directory in the place of the save blocks the last stage; the backup must still hold old.
    std::filesystem::create_directory(file);
    EXPECT_THROW(Save("lost"), std::system_error);
    EXPECT_EQ(Load(), "old");
    Save("newest");
    EXPECT_EQ(Load(), "newest");
}

TEST_F(SaveFileTest, NeitherAnEditorsMarkNorABlockedBackupCostsASave)
{
    Files::Write(file, "\xEF\xBB\xBF" + MakeSave("edited").Write());
    EXPECT_EQ(Load(), "edited");
    Save("second");
    // The second save made edited the backup. This directory blocks the next backup, so edited
    // stays there, but third is still written.
    std::filesystem::create_directories(Beside(".backup.tmp") / "in the way");
    Save("third");
    EXPECT_EQ(Load(), "third");
    std::filesystem::remove(file);
    EXPECT_EQ(Load(), "edited") << "the older backup has stayed";
}

TEST_F(SaveFileTest, PreferencesMayHoldTheSaveInstead)
{
    PreferencesSave preferences;
    EXPECT_EQ(preferences.Init(), std::nullopt);
    GlobalSave save = MakeSave("a \"quoted\" text");
    preferences.Save(save, "World_2");
    save.ExternalSaves().saveDatas["coins"] = "5";
    preferences.Save(save, "Cave");
    // Maps are stored as two lists: a key and its value have the same index.
    EXPECT_EQ(
        Preferences::GetText("save_default"),
        R"({"_scenesSaves":{"keyData":["World_2"],"valueData":[{"saveVersion":"","saveDatas":{"keyData":["gate"],)"
        R"("valueData":["a \"quoted\" text"]}}]},)"
        R"("_externalSaves":{"saveVersion":"","saveDatas":{"keyData":["coins"],"valueData":["5"]}}})");
    EXPECT_EQ(TextIn(preferences.Init()), "a \"quoted\" text");
    preferences.ClearAllSaves();
    EXPECT_EQ(preferences.Init(), std::nullopt);
}

/// Runs the work in a process of its own and kills that after so many system calls: between them no file changes.
/// False when the work was done before.
bool KillAfter(int calls, const std::function<void()>& work)
{
    const pid_t child = fork();
    if (child == 0) {
        // The child asks to be traced and stops itself, which gives the parent a fixed point to
        // count from; with 0 calls it is killed there, before any work.
        if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) != 0) std::abort();
        raise(SIGSTOP);
        work();
        // Leaves without the exit handlers and static destructors copied from the test process.
        _exit(0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    // A traced call stops twice, on entry and on return, so 3 calls are 6 stops. The loop ends
    // early when the child has finished.
    for (int stops = calls * 2; stops > 0 && WIFSTOPPED(status); --stops) {
        ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
        waitpid(child, &status, 0);
    }
    if (!WIFSTOPPED(status)) {
        EXPECT_EQ(status, 0);
        return false;
    }
    kill(child, SIGKILL);
    // Waits until the child is gone, so that the parent reads files that no longer change.
    waitpid(child, &status, 0);
    return true;
}

TEST_F(SaveFileTest, AKillAtAnyInstantLeavesTheOldSaveOrTheNewOne)
{
    const auto saveAtOnce = [this] { Save("new"); };
    const auto saveWhileTheGameGoesOn = [this] {
        GlobalSave save = MakeSave("new");
        StartRoutine(method, method.SaveAsync(save, "World_2", {}));
        // Each round lets the jobs finish and then runs a frame in which the routine can go on.
        // After two rounds the save must be complete, since an unkilled run has to leave new.
        for (int job = 0; job < 2; ++job) {
            Jobs::WaitForAll();
            engine.RunFrame(0.01);
        }
    };
    int kills = 0;
    for (const std::function<void()>& save : {std::function<void()>(saveAtOnce), {saveWhileTheGameGoesOn}})
        for (const std::string old : {"none", "first", "second"})
            for (int calls = 0;; ++calls, ++kills) {
                std::filesystem::remove_all(file.parent_path());
                std::filesystem::create_directories(file.parent_path());
                if (old != "none") std::ofstream(file) << MakeSave(old).Write();
                // With second as the old save the backup holds first, and finding first after a
                // kill counts as a loss.
                if (old == "second") std::ofstream(Beside(".backup")) << MakeSave("first").Write();

                const bool wasKilled = KillAfter(calls, save);
                const std::string found = Load();
                ASSERT_TRUE(found == "new" || (wasKilled && found == old)) << found << " after " << calls << " calls";
                // The work ran to its end, so a higher number of calls would kill nothing.
                if (!wasKilled) break;
            }
    EXPECT_GT(kills, 150); // some 200; fewer after other tests, whose memory serves again
}

}
