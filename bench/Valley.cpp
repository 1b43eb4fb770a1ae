/*
 * Measures the real game over long stretches: frame times, memory, object counts and the time of a
 * start. Some workloads let a Newcomer play through the quests, others force the quest steps and
 * buy the upgrades to reach a finished valley quickly. From there they run frames or chores and
 * take samples, mostly at intervals of game time. The helpers without `static` also serve other
 * workloads, which rely on the state that they leave the game in.
 */
#include "Benchmark.hpp"
#include "buildings/farming/PlantCellsController.hpp"
#include "buildings/tree/TreeOfLife.hpp"
#include "buildings/water/WaterCollector.hpp"
#include "buildings/work_places/Kitchen.hpp"
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/data/Assets.hpp"
#include "engine/platform/Application.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/render/models/ModelWarmUp.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/Newcomer.hpp"
#include "support/RequireStep.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/sickbay/MedicalBed.hpp"
#include <epoxy/gl.h>
#include <fstream>
#include <unistd.h>

/// Gives the number of tasks.
static int PlayAllQuests(Game& game)
{
    // Plays on until PlayTask returns an empty text; each text before that counts as one task.
    Newcomer newcomer(game);
    int tasks = 0;
    while (!newcomer.PlayTask().empty()) ++tasks;
    return tasks;
}

/// Its flight and its window would keep him from working.
static void LeaveTheEnding(Game& game)
{
    constexpr double longestFilm = 25; // seconds; left sooner, it begins anew
    game.Run(longestFilm);
    game.Restart();
    game.Run(3);
}

// Linux gives the sizes in pages, the resident one second: 25,600 pages of 4,096 bytes are 100 MB.
// If the file cannot be read, the result is 0.
double ResidentMegabytes()
{
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return double(resident * sysconf(_SC_PAGESIZE)) / (1 << 20);
}

/// The processor time of each frame of the real game, without drawing, while somebody plays it through. Each time it is
/// the same game, so the least of three times is what a frame costs, whatever else the machine does.
WORKLOAD(MeasureValley, "valley")
{
    std::vector<double> least;
    int tasks = 0;
    for (int round = 0; round < 3; ++round) {
        Game game;
        double start = 0;
        std::vector<double> samples;
        Engine& engine = *game.engine;
        // PlayAllQuests runs the frames itself, so the time is taken by listeners at the input and
        // at the end of each frame, not around a call.
        engine.onInput.Add(&engine, [&] { start = WorkTime(); });
        engine.onFrameEnd.Add(&engine, [&] { samples.push_back(WorkTime() - start); });
        tasks = PlayAllQuests(game);
        if (round == 0) least = samples;
        // The next line compares frames by their index, which makes sense only if each round had
        // equally many.
        if (samples.size() != least.size()) throw std::logic_error("It was not the same game again");
        // Frame by frame: 3.1, 2.8 and 4.0 ms in the three rounds leave 2.8.
        std::ranges::transform(least, samples, least.begin(), [](double a, double b) { return std::min(a, b); });
    }
    Report("valley", least, tasks);
}

/// The memory after each ten minutes of an hour's gathering.
WORKLOAD(MeasureHour, "hour")
{
    constexpr double tenMinutes = 600;
    Game game;
    PlayAllQuests(game);
    LeaveTheEnding(game);
    Newcomer newcomer(game);
    CommonItem &wood = Assets::Require<CommonItem>("Wood"), &stone = Assets::Require<CommonItem>("Stone");
    // Memory before the gathering; with one sample after each ten minutes there are seven in the
    // end.
    std::vector<double> samples{ResidentMegabytes()};
    while (samples.size() <= 6) {
        // Counts game time, not real time. The end is checked only between two rounds of
        // gathering, so a stretch may last somewhat longer.
        for (const double end = Time::Now() + tenMinutes; Time::Now() < end;) {
            newcomer.Gather(wood);
            newcomer.Gather(stone);
        }
        // Before the sample, or the messages of the game would count as memory that grows.
        game.log.clear();
        samples.push_back(ResidentMegabytes());
    }
    Report("hour", samples, Newcomer::Carried(wood), "MB");
}

/// From nothing, through the loading screen in real time, until the first picture of the valley is drawn.
static double MeasureStart(const std::filesystem::path& data)
{
    const Stopwatch watch;
    Engine engine;
    Folders::Set(FindContent(), data);
    // Declared before the renderers, so that it is destroyed after them.
    Window window(Window::Kind::Headless, "Benchmark", {1280, 720});
    Renderer renderer;
    CanvasRenderer canvasRenderer(renderer);
    ModelWarmUp warmUp;
    Scenes::Start();
    const std::string loadingScene = Scenes::GetActive();
    bool isInValley = false;
    for (double last = watch.Milliseconds(); !isInValley;) {
        // Asked before the frame, so the loop does not end when the scene changes but after one
        // more frame, the first that begins in the valley.
        isInValley = Scenes::GetActive() != loadingScene;
        const double now = watch.Milliseconds();
        // The engine gets the real time since the last frame, in seconds: 16 ms become 0.016. A
        // slow frame thus moves the loading screen on by as much as it took.
        engine.RunFrame((now - last) / 1000);
        last = now;
        window.Present();
        // Waits until the picture is really drawn; otherwise the watch could stop while OpenGL
        // still has work to do.
        glFinish();
    }
    return watch.Milliseconds();
}

// Starts the game five times from the data of a game played to its end. The old engine goes first,
// because MeasureStart makes one of its own, while `game` stays for its data folder.
WORKLOAD(MeasureRestart, "restart")
{
    Game game;
    const int tasks = PlayAllQuests(game);
    game.engine.reset();
    std::vector<double> samples;
    while (samples.size() < 5) samples.push_back(MeasureStart(game.data));
    Report("restart", samples, tasks);
}

// Forces one quest step after the other and returns as soon as the step called `name` is the
// active one, itself still undone. With "end" it goes through the whole line. A step that is never
// met as the active one ends in an exception.
void PassQuestsUpTo(Game& game, const std::string& name)
{
    constexpr int mostTries = 500;
    game.GiveStars();
    const ValidatorsSequence& line = *DiNodeExternal::Get<ValidatorsSequence>();
    // "end" is no step, so there is nothing to look up.
    if (name != "end") RequireStep(line, name);
    for (int tries = 0; tries < mostTries && !line.isAllQuestCompleted(); ++tries) {
        ConditionValidator& step = *line.lastActivatedQuest();
        if (step.Owner().name == name) return;
        // Two ways to finish a step: it is forced first and gets a moment of game time to notice;
        // if it is still not done, its completion is called directly.
        if (!step.IsDone()) step.Debug_ForceComplete();
        game.Run(0.1);
        if (!step.IsDone()) step.ValidationComplete();
        game.Run(0.5);
        // Destroys the pickups whose names mark them as copies, before the next step begins;
        // others stay.
        for (PickUpResource* drop : Scenes::FindComponents<PickUpResource>())
            if (drop->Owner().name.ends_with("(Clone)")) drop->Owner().Destroy();
    }
    if (name != "end") throw std::invalid_argument("The quest step " + name + " is already passed");
}

// Passes the quests up to the given step, then buys upgrades in rounds and fills the piles. The
// tree is left out, so that callers can grow it themselves, with GrowTheTree or level by level.
void BuildEverything(Game& game, const std::string& upToStep)
{
    constexpr int mostLevels = 6;
    constexpr double longestLevel = 70; // seconds, of a house
    PassQuestsUpTo(game, upToStep);
    PlayerRoot::Find()->SetPosition({0, 0, -2});
    // The panels are looked up anew in each round, so those that appeared through the last one are
    // bought too. Six rounds of 70 seconds are seven minutes of game time.
    for (int level = 0; level < mostLevels; ++level) {
        for (UpgradePanel* panel : Scenes::FindComponents<UpgradePanel>())
            if (panel->UPType() != UPEnumType::Tree) panel->DebugBuy();
        game.Run(longestLevel);
    }
    // Last, so that piles that came with the buildings are filled as well. A pile without a
    // resource type or without room is passed over.
    for (ResourcesCargo* pile : Scenes::FindComponents<ResourcesCargo>())
        if (pile->CargoResourceType() && pile->HasEmptySlot()) pile->AddResources(nullptr, pile->GetFreeSlotsCount());
    game.Run(1);
}

// Buys level after level until the tree has its last, with time to grow after each. Throws if the
// scene has no tree or its panel is not live.
void GrowTheTree(Game& game)
{
    constexpr double longestGrowth = 20; // seconds
    const auto* const tree = Scenes::FindComponent<TreeOfLife>();
    if (!tree || !tree->upgradePanel()->IsLive())
        throw std::invalid_argument("There is no tree that he could water in " + Scenes::GetActive());
    for (UpgradePanel& panel = *tree->upgradePanel(); !panel.IsMaxLevel();) {
        panel.DebugBuy();
        game.Run(longestGrowth);
    }
}

// Runs `count` frames and gives the work time of each, in the order in which they ran.
static std::vector<double> MeasureFrames(Game& game, int count)
{
    std::vector<double> samples;
    while (int(samples.size()) < count) {
        const double start = WorkTime();
        game.RunFrame();
        samples.push_back(WorkTime() - start);
    }
    return samples;
}

/// The finished valley: its frames without drawing, also while the green spreads; the memory after each ten minutes of
/// an hour of pumping, harvesting and cooking; and its start.
WORKLOAD(MeasureBuiltValley, "built")
{
    constexpr double tenMinutes = 600;
    Game game;
    // Stops when this step becomes active, so that the tree's levels are still there to be bought
    // and measured below.
    BuildEverything(game, "Green Valley");
    Report("built: frame", MeasureFrames(game, 1000), CountObjects());
    for (UpgradePanel& tree = *Scenes::Require<TreeOfLife>().upgradePanel(); !tree.IsMaxLevel();) {
        tree.DebugBuy();
        // Measured directly after the purchase, while the green spreads.
        Report("built: greening", MeasureFrames(game, 500), CountObjects());
    }

    // The tree has its last level now, and the ending must be over before the newcomer can work.
    LeaveTheEnding(game);
    Newcomer newcomer(game);
    const SceneObject& places = Scenes::RequireObject("Places");
    auto& kitchen = places.RequireChild("Kitchen").Require<Kitchen>();
    auto& stove = places.RequireChild("Kitchen/Stove Spot").Require<SmartActionObject>();
    auto& bed = places.RequireChild("Corn Bed").Require<PlantCellsController>();
    auto& collector = places.RequireChild("Water Collector").Require<WaterCollector>();
    auto& tank = places.RequireChild("Water Collector/Service/Collector Water").Require<ResourcesCargo>();
    std::vector<double> memory, objects;
    while (memory.size() < 6) {
        for (const double end = Time::Now() + tenMinutes; Time::Now() < end;) {
            newcomer.ReadTask(); // closes offers
            newcomer.Draw(collector, tank);
            newcomer.Harvest(bed);
            // Clears away a finished meal first, so that Cook below does not find the kitchen
            // occupied by it.
            if (kitchen.HasMeal()) kitchen.RemoveMeal(kitchen.ExitItemFilled());
            newcomer.Cook(kitchen, stove);
        }
        game.log.clear();
        memory.push_back(ResidentMegabytes());
        objects.push_back(CountObjects());
    }
    Report("built: hour", memory, Newcomer::Carried(Assets::Require<CommonItem>("Water")), "MB");
    // The check is the gain between the first and the sixth sample, so what the first ten minutes
    // add does not count.
    Report("built: hour", objects, objects.back() - objects.front(), "objects");

    // Each MeasureStart makes an engine of its own, so this one has to be gone. All three starts
    // read the same data.
    game.engine.reset();
    Report("built: restart", {MeasureStart(game.data), MeasureStart(game.data), MeasureStart(game.data)}, 0);
}

/// An hour of the four villagers' life in the finished valley, whose player heals them and does nothing else: its
/// frames without drawing, and the memory after each ten minutes. `check`: warnings and errors; objects gained.
WORKLOAD(MeasureNeighbours, "neighbours")
{
    constexpr int framesOfAMinute = 3000;
    Game game;
    BuildEverything(game);
    game.Restart(); // brings home whom the steps have freed
    game.Run(1);
    // The 180,000 frame times get their room before the first memory sample, so that they do not
    // look like growth.
    std::vector<double> frames(60 * framesOfAMinute), memory, objects;
    int problems = 0;
    for (int minute = 0; minute < 60; ++minute) {
        game.log.clear();
        // Buys a healing only at a bed that is empty and whose panel is not already at work.
        for (MedicalBed* bed : Scenes::FindComponents<MedicalBed>())
            if (bed->IsEmpty() && !bed->Panel().IsProcessUpdate()) bed->Panel().DebugBuy();
        // Each minute has its own stretch of the list: minute 2 fills 6,000 to 8,999.
        std::ranges::copy(MeasureFrames(game, framesOfAMinute), frames.begin() + minute * framesOfAMinute);
        // Added once a minute, after the log was emptied at the minute's start, so no message is
        // counted twice.
        problems += game.CountProblems();
        // Only the minutes 9, 19 and so on up to 59 go further, which gives six samples.
        if (minute % 10 < 9) continue;
        memory.push_back(ResidentMegabytes());
        objects.push_back(CountObjects());
    }
    Report("neighbours: frame", frames, problems);
    Report("neighbours: hour", memory, objects.back() - objects.front(), "MB");
}
