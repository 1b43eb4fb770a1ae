#include "Benchmark.hpp"
#include "engine/navigation/NavigationSurface.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "support/Game.hpp"
#include "world/World.hpp"

/// The valley's navigation mesh: building all of it, the frames while all nodes fall at once, and a path across it.
WORKLOAD(MeasureWays, "ways")
{
    constexpr Vector3 southWest{-16, 0, -36}, northEast{30, 0, 20};
    Game game;
    for (const auto& item : World::GetActualWorld()->All<PlaceableItem>()) item->PlaceItem();
    game.Run(5);
    const Stopwatch building;
    NavigationSurface::Find({})->Build();
    Report("ways, whole mesh", {building.Milliseconds()}, 0);

    std::vector<double> frames;
    const auto& nodes = World::GetActualWorld()->All<ExtractableResource>();
    for (const auto& node : nodes) node->SetCollidersEnabled(false);
    while (frames.size() < 2 * NavigationSurface::rebuildFrames) {
        Jobs::WaitForAll(); // they have a frame's real time
        const Stopwatch watch;
        game.engine->RunFrame(benchmarkFrame);
        frames.push_back(watch.Milliseconds());
    }
    Report("ways, frames of a rebuild", frames, double(nodes.size()));

    std::vector<double> paths;
    float length = 0;
    while (paths.size() < 200) {
        const Stopwatch watch;
        length = Navigation::FindPath(southWest, northEast).Length();
        paths.push_back(watch.Milliseconds());
    }
    Report("ways, one path", paths, std::round(length));
}
