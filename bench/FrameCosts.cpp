#include "FrameCosts.hpp"
#include "Benchmark.hpp"
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/render/models/ModelWarmUp.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include <algorithm>
#include <cstdio>
#include <sys/syscall.h>
#include <unistd.h>

// Aligned like what follows it, or else mold 1.10 may place it on the last page of the code: such a program never
// starts.
alignas(8) static thread_local int diskWaits = 0;

/// Stands in for the system's function, to count how often each thread waits for the disk.
extern "C" int fsync(int file)
{
    ++diskWaits;
    return int(syscall(SYS_fsync, file));
}

namespace {

/// All that the game has only with a window.
struct Display {
    Window window{Window::Kind::Headless, "Benchmark", {1280, 720}};
    Renderer renderer;
    CanvasRenderer canvasRenderer{renderer};
    ModelWarmUp warmUp;
};

bool IsDrawn() { return std::getenv("GALLIUM_NOOP"); }

}

void FrameCosts::Watch(Engine& engine)
{
    engine.onInput.Add(&engine, [this] { // the first to hear it: taps are work, too
        _start = WorkTime();
        diskWaits = 0;
    });
    if (IsDrawn()) {
        const auto display = std::make_shared<std::unique_ptr<Display>>(std::make_unique<Display>());
        engine.onFrameEnd.Add(&engine, [display] { (*display)->window.Present(); });
        engine.onQuit.Add(&engine, [display] { display->reset(); });
    }
    engine.onFrameEnd.Add(&engine, [this] { Count(); });
}

void FrameCosts::Count()
{
    constexpr double firstSeconds = 3;
    const double cost = WorkTime() - _start;
    const auto* const loader = DiNodeExternal::TryGet<AsyncLoadScene>(); // only scenes in which he plays have one
    if (!loader || loader->IsLeaving() || Time::SinceSceneLoaded() < firstSeconds) return;
    _costs.push_back(cost);
    _diskFrames += diskWaits > 0;
    _longestOfTask = std::max(_longestOfTask, cost);
}

void FrameCosts::EndTask(const std::string& task)
{
    const double longest = std::exchange(_longestOfTask, 0);
    if (longest <= _longest) return;
    _longest = longest;
    _longestTask = task;
}

void FrameCosts::Print()
{
    std::ranges::sort(_costs);
    const auto at = [this](double share) { return _costs[std::size_t(share * double(_costs.size() - 1))]; };
    std::fprintf(stderr, "Frames of the main thread%s: median %.2f ms, 99.9 %% below %.1f, longest %.1f in \"%s\"\n",
                 IsDrawn() ? ", with drawing" : "", at(0.5), at(0.999), _longest, _longestTask.c_str());
    std::fprintf(stderr, "%d of them waited for the disk\n", _diskFrames);
}
