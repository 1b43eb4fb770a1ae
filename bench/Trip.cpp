#include "Benchmark.hpp"
#include "engine/data/Scenes.hpp"
#include "expeditions/levels/generator/LocationGenerator.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/Game.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include <algorithm>

namespace {

struct TripTimes {
    std::vector<double> rides, barFrames, frames; ///< of each ride the longest frame of its bar
};

/// Each frame counts with the time that it takes, but at least with what it stands for.
void RideTo(Game& game, const std::string& scene, TripTimes& times)
{
    constexpr int framesThere = 100;
    const auto runFrame = [&game] {
        const Stopwatch watch;
        game.engine->RunFrame(Game::frame);
        return watch.Milliseconds();
    };
    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(scene);
    double ride = 0, longest = 0;
    for (bool hasArrived = false; !hasArrived;) {
        hasArrived = Scenes::GetActive() == scene; // then this is its first frame
        const double frame = runFrame();
        ride += std::max(frame, Game::frame * 1000);
        if (Scenes::GetActive() != scene) longest = std::max(longest, frame);
    }
    times.rides.push_back(ride);
    times.barFrames.push_back(longest);
    game.Run(1);
    for (int i = 0; i < framesThere; ++i) {
        const double began = WorkTime();
        runFrame();
        times.frames.push_back(WorkTime() - began);
    }
}

/// Its grid is put down at home, and the scene begins anew afterwards. The first time includes reading the pieces.
double BuildLevel(Game& game, const std::string& scene, const std::string& grid, int layout)
{
    const std::shared_ptr<PreparedScene> prepared = Scenes::Prepare(scene);
    const auto original = std::ranges::find(prepared->Objects(), grid, &SceneObject::name);
    auto& generator = (*original)->Copy().Require<LocationGenerator>();
    const Stopwatch watch;
    generator.Generate(layout);
    const double time = watch.Milliseconds();
    SceneLoadUtility::RestartScene(/*save*/ false);
    game.Run(0.1);
    return time;
}

}

/// Fifty times from home over the map into a new level and back, without drawing. `check` of the memory: the scene
/// objects at home, after the first trip and after the last.
WORKLOAD(MeasureTrips, "trip")
{
    constexpr int trips = 50;
    Game game;
    game.Run(1);
    std::vector<double> builds;
    for (int round = 0; round < 3; ++round) {
        builds.push_back(BuildLevel(game, "Expedition Farm", "Levels", 1));
        builds.push_back(BuildLevel(game, "Expedition Harrowton", "Events", 0));
    }
    Report("trip: building a level", builds, 0);

    TripTimes map, level, home;
    std::vector<double> memory;
    std::vector<int> objects;
    for (int trip = 0; trip < trips; ++trip) {
        RideTo(game, AsyncLoadScene::MapScene, map);
        ExpeditionData& place = ExpeditionTo(trip % 2 ? "Harrowton" : "Loneranch");
        RideTo(game, SceneLoadUtility::FormatPathToName(place.ExpeditionScene().ScenePath()), level);
        place.LevelUp();
        RideTo(game, "World_2", home);
        memory.push_back(ResidentMegabytes());
        objects.push_back(CountObjects());
        game.log.clear();
    }
    for (const auto& [name, times] : {std::pair{"map", &map}, {"level", &level}, {"home", &home}}) {
        Report(std::string("trip: ride to ") + name, times->rides, trips);
        Report(std::string("trip: longest frame of the bar to ") + name, times->barFrames, trips);
        Report(std::string("trip: frame in ") + name, times->frames, trips);
    }
    Report("trip: memory, first half", {memory.begin() + 5, memory.begin() + trips / 2}, objects.front(), "MB");
    Report("trip: memory, second half", {memory.begin() + trips / 2, memory.end()}, objects.back(), "MB");
}
