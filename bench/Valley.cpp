#include "Benchmark.hpp"
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/data/Assets.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/render/models/ModelWarmUp.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "support/Newcomer.hpp"
#include <epoxy/gl.h>
#include <fstream>
#include <unistd.h>

/// Gives the number of hints that it took.
static int PlayAllQuests(Game& game)
{
    Newcomer newcomer(game);
    int hints = 0;
    for (; !newcomer.ReadTask().empty(); ++hints) newcomer.FollowHint();
    return hints;
}

double ResidentMegabytes()
{
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return double(resident * sysconf(_SC_PAGESIZE)) / (1 << 20);
}

/// Each frame of the real game, without drawing, while somebody plays it through.
WORKLOAD(MeasureValley, "valley")
{
    Game game;
    std::vector<double> samples;
    Stopwatch watch;
    Engine& engine = *game.engine;
    engine.onInput.Add(&engine, [&] { watch = {}; });
    engine.onFrameEnd.Add(&engine, [&] { samples.push_back(watch.Milliseconds()); });
    const int hints = PlayAllQuests(game);
    Report("valley", samples, hints);
}

/// The memory after each ten minutes of an hour's gathering.
WORKLOAD(MeasureHour, "hour")
{
    constexpr double tenMinutes = 600;
    Game game;
    PlayAllQuests(game);
    Newcomer newcomer(game);
    CommonItem &wood = *Assets::Find<CommonItem>("Wood"), &stone = *Assets::Find<CommonItem>("Stone");
    std::vector<double> samples{ResidentMegabytes()};
    while (samples.size() <= 6) {
        for (const double end = Time::Now() + tenMinutes; Time::Now() < end;) {
            newcomer.Gather(wood);
            newcomer.Gather(stone);
        }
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
    Folders::Set(GAME_CONTENT, data);
    Window window(Window::Kind::Headless, "Benchmark", {1280, 720});
    Renderer renderer;
    CanvasRenderer canvasRenderer(renderer);
    ModelWarmUp warmUp;
    Scenes::Start();
    const std::string loadingScene = Scenes::GetActive();
    bool isInValley = false;
    for (double last = watch.Milliseconds(); !isInValley;) {
        isInValley = Scenes::GetActive() != loadingScene;
        const double now = watch.Milliseconds();
        engine.RunFrame((now - last) / 1000);
        last = now;
        window.Present();
        glFinish();
    }
    return watch.Milliseconds();
}

WORKLOAD(MeasureRestart, "restart")
{
    Game game;
    const int hints = PlayAllQuests(game);
    game.engine.reset();
    std::vector<double> samples;
    while (samples.size() < 5) samples.push_back(MeasureStart(game.data));
    Report("restart", samples, hints);
}
