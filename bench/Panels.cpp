/*
 * Measures what 50 buildings for sale cost the valley: memory, a plain frame, the opening of a
 * panel, the end of a level, and a restart. One Game runs through all the steps, so each starts
 * from the state that the one before has left. Before the restarts, game time that just lets
 * things settle runs outside the stopwatches.
 */
#include "Benchmark.hpp"
#include "buildings/construction/Building.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"
#include "support/Game.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include <malloc.h>

static double MeasureOneFrame(Game& game)
{
    const Stopwatch watch;
    game.engine->RunFrame(Game::frame);
    return watch.Milliseconds();
}

int CountObjects()
{
    int count = 0;
    // ++count stays above 0, so the visitor answers false for each object.
    Engine::Get().Root().VisitSubtree(SceneObject::Search::All, [&](const SceneObject&) { return ++count < 0; });
    return count;
}

// The bytes in use in malloc's heaps. Large blocks that it maps on their own are counted
// elsewhere.
double AllocatedKilobytes() { return double(mallinfo2().uordblks) / 1024; }

static UpgradePanel& AddBuilding(Game& game, int number)
{
    SceneObject& place = game.Add(R"({ "template": "Building", "saveKey": "plot_)" + std::to_string(number) + R"(",
        "components": [ { "TemplateSaveKeysContainer": {} } ], "set": {
        "Building": { "_recipe": "Workshop", "_nameBuilding": "Workshop", "_icon": "Workshop" },
        "UpgradableItem": { "_upgradeLevels": [ { "levelTemplate": "Workshop" } ] },
        "Panel:UpgradePanel": { "_UPType": "Workshop" } } })");
    // Rows of eight, 9 apart: number 10 is in column 2 and row 1, at x = 2 * 9 - 32 = -14 and z =
    // 9 - 22 = -13.
    place.SetPosition({float(number % 8 * 9 - 32), 0, float(number / 8 * 9 - 22)});
    Building& building = place.Require<Building>();
    building.SetInfo(&PlayerRoot::FindPart<CharacterInventory>()->Collection());
    return *building.upgradePanel();
}

static std::vector<UpgradePanel*> AddBuildings(Game& game)
{
    std::vector<UpgradePanel*> panels;
    while (panels.size() < 50) panels.push_back(&AddBuilding(game, int(panels.size())));
    return panels;
}

/// From nothing until all of them have their records again. The check is how many stand.
static void MeasureRestarts(Game& game)
{
    std::vector<double> restarts;
    int standing = 0;
    while (restarts.size() < 5) {
        // Ended before the stopwatch starts, so its teardown is not part of a restart.
        game.engine.reset();
        const Stopwatch watch;
        game.Start();
        const std::vector<UpgradePanel*> panels = AddBuildings(game);
        game.RunUntil([&] { return std::ranges::all_of(panels, &UpgradePanel::IsLoad); });
        restarts.push_back(watch.Milliseconds());
        standing = int(std::ranges::count_if(panels, &UpgradePanel::IsMaxLevel));
    }
    Report("panels: restart", restarts, standing);
}

/// The valley with 50 further buildings for sale, without drawing.
WORKLOAD(MeasurePanels, "panels")
{
    Game game;
    game.Run(3);
    const double withoutThem = AllocatedKilobytes();
    const std::vector<UpgradePanel*> panels = AddBuildings(game);
    game.Run(3);
    Report("panels: memory of 50 plots", {AllocatedKilobytes() - withoutThem}, 0, "KB");
    std::vector<double> frames, openings, levels;
    while (frames.size() < 1000) frames.push_back(MeasureOneFrame(game));
    Report("panels: frame", frames, game.CountProblems());

    int objectsAfterFirst = 0;
    double memoryAfterFirst = 0;
    // Room for all samples is taken before the memory is measured, or the growing vector would
    // count as growth.
    openings.reserve(1000);
    while (openings.size() < 1000) {
        const Stopwatch watch;
        panels.front()->Show();
        game.RunFrame();
        openings.push_back(watch.Milliseconds());
        game.Run(0.3);
        panels.front()->InstantHide();
        game.log.clear();
        if (openings.size() > 1) continue;
        // What the first opening creates once is left out; the figures tell what the 999 later
        // ones add.
        objectsAfterFirst = CountObjects();
        memoryAfterFirst = AllocatedKilobytes();
    }
    Report("panels: opening", openings, CountObjects() - objectsAfterFirst);
    Report("panels: memory grown by the openings", {AllocatedKilobytes() - memoryAfterFirst}, 0, "KB");

    int built = 0;
    for (UpgradePanel* panel : panels) {
        panel->DebugBuy();
        game.Run(3);
        panel->Require<ProcessTimer>().FullSkip();
        levels.push_back(MeasureOneFrame(game));
        built += panel->CurrentLevel();
    }
    Report("panels: end of a level, with its save", levels, built);
    // Has to come last: it resets the engine to which these panels belong.
    MeasureRestarts(game);
}
