/*
 * Opens and closes three windows, 1,000 times each, and reports the time of every opening and what
 * stays behind. The caller hands MeasureOpenings a pair of functions for its window. All three
 * share one game, so growth is counted from a mark set within each measurement, not from the start
 * of the game.
 */
#include "Benchmark.hpp"
#include "crafting/radio/RadioWindow.hpp"
#include "crafting/radio/UICraftTableButton.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/canvas/Element.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "support/Game.hpp"
#include "ui/UIManager.hpp"

/// The check is by how many elements the interface has grown.
static void MeasureOpenings(Game& game, const std::string& name, const std::function<void()>& open,
                            const std::function<void()>& close)
{
    constexpr std::size_t warmUp = 10, count = 1000;
    const auto countElements = [] { return double(Scenes::FindComponents<Element>(Scenes::Search::All).size()); };
    std::vector<double> openings;
    openings.reserve(count);
    double elements = 0, memory = 0;
    while (openings.size() < count) {
        // Covers the call and the first frame after it. The 0.4 s open and 0.3 s closed pass
        // outside the measured time.
        const Stopwatch watch;
        open();
        game.RunFrame();
        openings.push_back(watch.Milliseconds());
        game.Run(0.4);
        close();
        game.Run(0.3);
        // Otherwise the lines of all rounds would count as memory grown.
        game.log.clear();
        // True once, after the tenth closing: what the first openings load and keep is then no
        // longer taken for growth.
        if (openings.size() != warmUp) continue;
        elements = countElements();
        memory = AllocatedKilobytes();
    }
    // Compares the states after 10 and 1,000 rounds: one element left behind by each closing would
    // give 990.
    Report("crafting: opening " + name, openings, countElements() - elements);
    Report("crafting: memory grown by " + name, {AllocatedKilobytes() - memory}, 0, "KB");
}

WORKLOAD(MeasureCrafting, "crafting")
{
    Game game;
    UICraftTable& table = *UIManager::GetModule<UICraftTable>();
    MeasureOpenings(game, "the workshop", [&] { table.Show(); }, [&] { table.Hide(); });

    CraftStationInstanceData& lab = *CraftStationBehaviour::Find(CraftStationEnumType::Laboratory);
    MeasureOpenings(
        game, "the laboratory", [&] { CraftStationBehaviour::ShowPopup(lab, false); },
        [] { UIManager::GetModule<UICraftStationPopup>()->HideAndUnload(); });

    table.Slots().front()->countCraft = 1; // so that it is listed
    MeasureOpenings(
        game, "the list", [] { DiNodeExternal::Get<UICraftTableButton>()->Show(); },
        [] { UIManager::GetModule<RadioWindow>()->HideAndUnload(); });
}
