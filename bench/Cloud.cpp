/*
 * Measures what 2,000 changing save entries cost, in stages that share one game: saves under two
 * categories, an hour of play with new values every ten minutes, a restart, and a cloud start that
 * is awaited to its end. Each stage goes on from the state that the last one left, so their order
 * matters.
 */
#include "Benchmark.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "engine/time/Jobs.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Game.hpp"
#include <algorithm>
#include <malloc.h>

namespace {

constexpr int cloudEntries = 2000;

// Looked up on each call, so that no reference is kept across the restart.
KVN_Storage& Cloud() { return *DiNodeExternal::Get<KVN_Storage>(); }

/// Gives the time that it takes to change them all and to write the save.
double SaveEntries(int round, std::string_view category)
{
    // This counts the work of the calling thread alone, not what others may do for the save.
    const double began = WorkTime();
    // The round stands in the health, so each round writes a new value: round 3 gives 3.0.
    const std::string record = R"({"health":)" + std::to_string(round) + R"(.0,"restoreTime":0.0})";
    for (int i = 0; i < cloudEntries; ++i)
        SaveService::GetInstance()->SetSaveData("node_" + std::to_string(i), record, category);
    User::GetData().SaveData();
    return WorkTime() - began;
}

}

WORKLOAD(MeasureCloud, "cloud")
{
    Game game;
    std::vector<double> untracked, tracked;
    // Each pass uses up two rounds, an even one untracked and an odd one tracked, which makes 20
    // samples of each.
    for (int round = 0; round < 40; round += 2) {
        Cloud().ForceClearCachedObjects();
        untracked.push_back(SaveEntries(round, "cloud_ignore!"));
        tracked.push_back(SaveEntries(round + 1, "Node"));
    }
    Report("cloud: save, untracked", untracked, cloudEntries);
    Report("cloud: save, tracked", tracked, cloudEntries);

    // An hour in which all of them change every ten minutes.
    Cloud().ForceTrackEntireSave();
    Cloud().EnableCloudSaves();
    std::vector<double> frames, megabytes;
    // Reserved at once, so that this list doesn't grow between the memory samples. The 6 leave
    // room for one more frame in each ten minutes, due to rounding.
    frames.reserve(std::size_t(3600 / Game::frame) + 6);
    // Starts beyond the 39 of the saves above, so that the first round changes every entry, too.
    for (int round = 100; round < 106; ++round) {
        SaveEntries(round, "Node");
        for (double passed = 0; passed < 600; passed += Game::frame) {
            Jobs::WaitForAll();
            const double began = WorkTime();
            game.engine->RunFrame(Game::frame);
            frames.push_back(WorkTime() - began);
        }
        // Emptied before the memory is read, or its lines would count as growth.
        game.log = {};
        megabytes.push_back(double(mallinfo2().uordblks) / (1 << 20));
    }
    const double batches = double(Cloud().SendDataToServerLogs().sendCount.size());
    std::ranges::sort(frames);
    // Picked by index, which needs the sorting above: of 200,000 frames, the 99.9th percentile is
    // number 199,800.
    Report("cloud: frame while sending (median, 99.9th percentile, worst)",
           {frames[frames.size() / 2], frames[frames.size() * 999 / 1000], frames.back()}, batches);
    Report("cloud: memory every ten minutes", megabytes, batches, "MB");

    const Stopwatch restart;
    game.Restart();
    Report("cloud: restart", {restart.Milliseconds()}, Cloud().IsInitCompleted());

    const Stopwatch restore;
    const double began = game.engine->clock.real;
    Cloud().StartCloudSaves(KVN_Storage::StartCloudSaveType::UseCloud);
    game.RunUntil([] { return !Cloud().IsStarting(); });
    Report("cloud: restore, work", {restore.Milliseconds()}, Cloud().SyncStorageProgress());
    Report("cloud: restore, with its pauses", {game.engine->clock.real - began}, Cloud().IsInitCompleted(), "s");
}
