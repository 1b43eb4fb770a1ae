#include "engine/platform/Files.hpp"
#include "support/NewFolder.hpp"
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

namespace fs = std::filesystem;

static void WriteCommand(const fs::path& file, const std::string& script)
{
    // The mode below replaces the old one: the owner alone may read, write and run the script.
    Files::Write(file, "#!/bin/sh\n" + script + "\n");
    fs::permissions(file, fs::perms::owner_all);
}

/// With nothing but the commands.
static void MakeGame(const fs::path& folder)
{
    fs::create_directories(folder / "tools");
    fs::copy("play", folder);
    fs::copy("tools/prepare", folder / "tools");
}

/// Runs tools/prepare where all packages are missing. `aptGet`, the end of a script, stands in for apt-get. Returns
/// what the player reads below the list of packages, the commands for apt-get in between, and the exit code.
static std::string Prepare(const std::string& aptGet)
{
    const fs::path folder = NewFolder();
    MakeGame(folder);
    // apt-get notes its second word before it does anything else, so a call that fails is in the
    // log as well. sleep returns at once, so waiting costs the test no time.
    const std::pair<const char*, std::string> commands[] = {{"apt-get", "echo \"$2\" >>log; " + aptGet},
                                                            {"dpkg-query", "exit 1"},
                                                            {"cmake", "echo built"},
                                                            {"sudo", "exec \"$@\""},
                                                            {"sleep", ""}};
    for (const auto& [name, script] : commands) WriteCommand(folder / name, script);
    // The run and apt-get append to one log, which keeps their lines in order. The closing echo
    // succeeds whatever prepare returned, so the exit code stands in the last line and not in what
    // std::system gives.
    const std::string run =
        "cd " + folder.string() + "; PATH=$PWD:$PATH tools/prepare build all >>log 2>&1; echo $? >>log";
    EXPECT_EQ(std::system(run.c_str()), 0);
    const std::string log = Files::Read(folder / "log");
    fs::remove_all(folder);
    return log.substr(log.find('\n') + 1);
}

TEST(Prepare, WaitsForAnotherProgramThatInstallsPackagesButNotAfterAnotherFault)
{
    const std::string fault = "echo 'E: Could not get lock /var/lib/apt/lists/lock' >&2; exit 100";
    // grep counts the current call too: updates one and two fail on the lock, the third finds 3
    // and succeeds, and install still finds 3.
    EXPECT_EQ(Prepare("[ $(grep -cx update log) = 3 ] || { " + fault + "; }"),
              "update\nWaiting for another program that installs or updates packages\nupdate\nupdate\ninstall\n"
              "Preparing the build in build\nbuilt\n0\n");
    EXPECT_EQ(Prepare("echo 'E: Unable to fetch some archives' >&2; exit 100"),
              "update\nE: Unable to fetch some archives\n1\n");
}

TEST(Prepare, TheGameStartsTwiceAtOnceThroughALinkToItsCommandAndAfterItsFolderHasMovedOrALibraryHasGone)
{
    const fs::path folder = NewFolder(), game = folder / "Мои игры";
    MakeGame(game);
    WriteCommand(game / "build/release/settlement", "echo started >>log"); // a file that he names lies where he stands
    WriteCommand(folder / "dpkg-query", "for package; do echo \" $package installed \"; done");
    // Only a call with --fresh prepares. The 0.2 seconds keep the first start busy while the
    // second arrives, and the cache names the folder it was made in, which no longer fits after
    // the move.
    WriteCommand(folder / "cmake", "[ $1 = --fresh ] || exit 0\n"
                                   "echo prepared >>\"$LOG\"; sleep 0.2; touch build/release/build.ninja\n"
                                   "echo \"CMAKE_HOME_DIRECTORY:INTERNAL=$PWD\" >build/release/CMakeCache.txt");
    // wait $! gives the exit code of the start in the background, so both must succeed before the
    // move. The log then has one "prepared" for the two starts, one after the move and one after
    // ldd misses a library.
    const std::string run =
        "cd " + folder.string() + "; export PATH=$PWD:$PATH LOG=$PWD/log; exec >/dev/null 2>&1; " +
        "ln -s 'Мои игры/play' link; ./link & ./link && wait $! && mv 'Мои игры' moved && moved/play && " +
        "echo \"echo 'libold.so.1 => not found'\" >ldd && chmod +x ldd && moved/play";
    EXPECT_EQ(std::system(run.c_str()), 0);
    EXPECT_EQ(Files::Read(folder / "log"), "prepared\nstarted\nstarted\nprepared\nstarted\nprepared\nstarted\n");
    fs::remove_all(folder);
}

TEST(Prepare, WhoMayNotBuildPlaysWhatAnAdministratorHasBuilt)
{
    const fs::path folder = NewFolder();
    MakeGame(folder);
    WriteCommand(folder / "build/release/settlement", "echo He plays");
    // Root may write in spite of file modes, so the player then becomes user 12345 through
    // setpriv.
    const bool isRoot = geteuid() == 0; // who may do all
    const std::string user = std::to_string(isRoot ? 12345 : geteuid());
    const std::string player = isRoot ? "setpriv --reuid " + user + " --clear-groups " : "";
    const std::string run = "cd " + folder.string() + "; exec >log 2>&1; chmod -R a+rwX .; chmod -R a-w build; " +
                            player + "./play; " + player +
                            "tools/prepare build/release all; echo $?; chmod -R u+w build";
    EXPECT_EQ(std::system(run.c_str()), 0);
    const std::string advice = "Only somebody else may build in build/release.\nTo build there, too: sudo chown -R " +
                               user + " '" + (folder / "build").string() + "'\n";
    EXPECT_EQ(Files::Read(folder / "log"), advice + "He plays\n" + advice + "1\n");
    fs::remove_all(folder);
}

TEST(Play, TellsItsOptionsInANewCloneWithoutBuildingIt)
{
    const fs::path folder = NewFolder();
    MakeGame(folder);
    fs::create_directory(folder / "content");
    fs::copy("content/help.txt", folder / "content");
    const std::string run = "cd " + folder.string() + "; ./play --data mine --help >log 2>&1";
    EXPECT_EQ(std::system(run.c_str()), 0);
    EXPECT_EQ(Files::Read(folder / "log"), Files::Read("content/help.txt"));
    EXPECT_FALSE(fs::exists(folder / "build"));
    fs::remove_all(folder);
}

/// Runs ./check on a system without apt-get, where clang's tools have no number in their names.
static std::string CheckWithClang(const std::string& formatter, const std::string& compiler)
{
    const fs::path folder = NewFolder();
    MakeGame(folder);
    fs::copy("check", folder);
    for (const char* command : {"bash", "sh", "dirname", "readlink", "nproc"})
        fs::create_symlink("/usr/bin/" + std::string(command), folder / command);
    WriteCommand(folder / "clang-format", "echo 'clang-format version " + formatter + " (Fedora 1.fc43)'");
    WriteCommand(folder / "clang++", "echo 'clang version " + compiler + "'");
    // Replaces the copied prepare and stops check there: "builds" means that both versions were
    // accepted, and the exit code is a failure in either case.
    WriteCommand(folder / "tools/prepare", "echo builds; exit 1");
    const std::string run = "cd " + folder.string() + "; PATH=$PWD ./check >log 2>&1";
    EXPECT_NE(std::system(run.c_str()), 0);
    const std::string log = Files::Read(folder / "log");
    fs::remove_all(folder);
    return log;
}

TEST(Check, TakesTheSystemsOwnClangWhereItIsNewEnough)
{
    EXPECT_EQ(CheckWithClang("21.1.8", "20.1.0"), "builds\n");
    EXPECT_EQ(CheckWithClang("21.1.8", "19.1.7"), "clang++ is missing, of version 20 or later\n");
    // Versions are compared as numbers: as text, 9 would come after 20.
    EXPECT_EQ(CheckWithClang("9.0.1", "22.1.0"), "clang-format is missing, of version 20 or later\n");
}
