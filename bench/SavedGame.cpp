/*
 * Measures how long a single frame can get while a large save is loaded, written or migrated
 * beside the game. Each sample is the longest frame between the start of such a job and the moment
 * its condition turns true. The first workload writes its own small content with a SaveService;
 * the second launches the Game with a prepared save.
 */
#include "Benchmark.hpp"
#include "Content.hpp"
#include "engine/data/Scenes.hpp"
#include "save/SaveService.hpp"
#include "save/migration/SaveSystemStartup.hpp"
#include "support/Game.hpp"
#include <algorithm>
#include <thread>

/// Of those until it is true. Between them other threads have time to work.
template <class Condition> static double MeasureLongestFrame(Engine& engine, Condition isTrue)
{
    // If the condition holds at once, no frame runs and the result is 0. The sleep lies outside
    // the stopwatch.
    double longest = 0;
    while (!isTrue()) {
        const Stopwatch watch;
        engine.RunFrame(benchmarkFrame);
        longest = std::max(longest, watch.Milliseconds());
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    return longest;
}

/// A game loads and saves 5 MB while it goes on: what counts is its longest frame.
WORKLOAD(MeasureSavedGame, "saved game")
{
    const Content content;
    content.Write("game.json", Json::Parse(R"({ "scenes": ["Preload", "World"] })"));
    content.Write("scenes/Preload.json", Json::Parse(R"({ "objects": [] })"));
    content.Write("scenes/World.json",
                  Json::Parse(R"({ "objects": [ { "components": [ { "SaveService": {} } ] } ] })"));
    content.Write("assets/Core Configurations/saves.json", Json::Parse(R"([
        { "Database": { "_data": [ { "_data": "Save Method" } ] }, "name": "Root Database" },
        { "SaveMethodConfig": { "_saveMethod": { "PersistantFolderSave": {} } }, "name": "Save Method" } ])"));

    constexpr int rounds = 6, entries = 20'000;
    std::vector<double> loading, saving;
    for (int round = 0; round < rounds; ++round) {
        Engine engine;
        content.Use();
        Scenes::Start();
        loading.push_back(MeasureLongestFrame(engine, &SaveService::IsSavesInited));
        Scenes::Load("World");
        // The World scene holds the SaveService, so a frame runs before its instance is asked for.
        engine.RunFrame(benchmarkFrame);

        SaveService& service = *SaveService::GetInstance();
        for (int save = 0; save < 4; ++save) {
            // 230 letters times 20,000 entries are 4.6 MB, and the keys bring it near 5. Another
            // letter for each save, 'a' to 'd', changes every entry.
            const std::string text(230, char('a' + save));
            for (int i = 0; i < entries; ++i) service.SetSaveData("object_" + std::to_string(i), text);
            bool isStored = false;
            SaveService::OnSaveWritten.Add(&service, [&isStored] { isStored = true; });
            service.Save(true);
            saving.push_back(MeasureLongestFrame(engine, [&isStored] { return isStored; }));
        }
    }
    Report("frame while loading a save", loading, entries);
    Report("frame while saving", saving, entries);
}

/// A save of 5 MB goes through all of the game's steps behind the loading scene.
WORKLOAD(MeasureMigration, "migration")
{
    Json entries = Json::Object();
    for (int i = 0; i < 20'000; ++i) entries.Set("object_" + std::to_string(i), std::string(230, 'a'));
    // Made once, outside the stopwatch; each round launches the same text and so migrates it from
    // the start.
    const std::string save = R"({"ScenesSaves":{"World_2":{"saveDatas":)" + entries.Write() + "}}}";

    std::vector<double> frames;
    std::size_t stepCount = 0;
    Game game;
    for (int round = 0; round < 6; ++round) {
        game.Launch(save);
        frames.push_back(MeasureLongestFrame(*game.engine, &SaveService::IsSavesInited));
        // Overwritten each round: the last one's number of steps is reported.
        stepCount = SaveSystemStartup::MigrationResultInfo().ActionsResult.Members().size();
    }
    Report("frame while migrating a save", frames, double(stepCount));
}
