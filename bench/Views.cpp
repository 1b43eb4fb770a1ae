#include "Benchmark.hpp"
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Renderer.hpp"
#include "player/PlayerRoot.hpp"
#include "support/Game.hpp"
#include <epoxy/gl.h>

namespace {

/// Counts the calls that draw meshes, and their triangles, from now on. The first of them must have been made.
struct MeshCalls {
    static inline int calls = 0, triangles = 0;
    static inline PFNGLDRAWELEMENTSINSTANCEDPROC original;

    MeshCalls() { original = std::exchange(epoxy_glDrawElementsInstanced, Count); }
    ~MeshCalls() { epoxy_glDrawElementsInstanced = original; }
    static void Count(GLenum mode, GLsizei indices, GLenum type, const void* first, GLsizei things)
    {
        ++calls;
        triangles += indices / 3 * things;
        original(mode, indices, type, first, things);
    }
};

}

/// What the play camera draws while the player stands at places all over the finished valley, both passes together.
WORKLOAD(MeasureViews, "views")
{
    constexpr int framesToSettle = 24;
    Game game;
    BuildEverything(game);
    GrowTheTree(game);
    game.Restart(); // leaves the ending
    const Window window(Window::Kind::Headless, "Benchmark", {1280, 720});
    Renderer renderer;
    CanvasRenderer canvasRenderer(renderer);
    game.RunFrame();
    const MeshCalls counter;
    std::vector<double> calls, triangles, times;
    for (const Vector3 place : {Vector3{0, 0, -33},
                                {0, 0, -20},
                                {-9, 0, -2},
                                {0, 0, 1},
                                {9, 0, 10},
                                {-9, 0, 10},
                                {30, 0, 2},
                                {30, 0, 7},
                                {0, 0, 22},
                                {-30, 0, 4},
                                {30, 0, -24},
                                {24, 0, 21}}) {
        PlayerRoot::Find()->SetPosition(place);
        for (int frame = 0; frame < 2 * framesToSettle; ++frame) game.RunFrame(0.1);
        glFinish();
        MeshCalls::calls = MeshCalls::triangles = 0;
        const Stopwatch watch;
        game.RunFrame();
        glFinish();
        times.push_back(watch.Milliseconds());
        calls.push_back(MeshCalls::calls);
        triangles.push_back(MeshCalls::triangles);
    }
    Report("view calls", calls, 0, "calls");
    Report("view triangles", triangles, 0, "triangles");
    Report("view", times, 0);
}

/// All that `Engine::RunFrame` does from the end of one event to that of the next.
struct FramePart {
    const char* name;
    Event<> Engine::* end;
    double cost = 0; ///< milliseconds of all frames together
};

/// The processor time of each frame, with its picture, while the player walks through the finished valley. A table for
/// developers goes to the error stream: what each part of a frame costs.
WORKLOAD(MeasureWalk, "walk")
{
    constexpr float metresAFrame = 0.08f;
    Game game;
    BuildEverything(game);
    GrowTheTree(game);
    Window window(Window::Kind::Headless, "Benchmark", {1280, 720});
    Renderer renderer;
    CanvasRenderer canvasRenderer(renderer);
    SceneObject& player = *PlayerRoot::Find();
    FramePart parts[] = {{"onInput", &Engine::onInput},      {"onPhysicsStep", &Engine::onPhysicsStep},
                         {"onJobs", &Engine::onJobs},        {"onTweens", &Engine::onTweens},
                         {"onAgents", &Engine::onAgents},    {"onAnimations", &Engine::onAnimations},
                         {"onLayout", &Engine::onLayout},    {"onDraw", &Engine::onDraw},
                         {"onFrameEnd", &Engine::onFrameEnd}};
    std::vector<double> samples;
    for (Vector3 place{0, 0, -33}; place.z < 20; place.z += metresAFrame) {
        player.SetPosition(place);
        const Object listener; // a new one in each frame, to be the last that hears each event
        double last = 0;
        for (FramePart& part : parts)
            (*game.engine.*part.end).Add(&listener, [&part, &last] {
                const double now = WorkTime();
                part.cost += now - std::exchange(last, now);
            });
        const double start = last = WorkTime();
        game.RunFrame();
        window.Present();
        samples.push_back(WorkTime() - start);
    }
    Report("walk", samples, CountObjects());
    for (const FramePart& part : parts)
        std::fprintf(stderr, "%6.3f ms  %s\n", part.cost / double(samples.size()), part.name);
}
