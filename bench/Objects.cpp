/*
 * Two workloads time an engine that holds thousands of ticking objects. Both build their first
 * objects before any stopwatch starts, repeat the same work and throw away the first rounds as
 * warm-up. Report then gets the samples together with a number read from the objects themselves,
 * so a run that does different work can be told by it.
 */
#include "Benchmark.hpp"
#include <cmath>

/// 10,000 objects move, and somebody asks for the place of each.
WORKLOAD(MeasureFrame, "frame")
{
    Engine engine;
    SceneObject& root = SceneObject::Create("root");
    for (int i = 0; i < 10000; ++i) SceneObject::Create("object", &root).AddComponent<Ticker>();

    constexpr int frames = 300, warmUp = 60;
    std::vector<double> samples;
    for (int i = 0; i < frames; ++i) {
        const Stopwatch watch;
        engine.RunFrame(benchmarkFrame);
        for (const auto& object : root.GetChildren()) object->GetWorldMatrix();
        if (i >= warmUp) samples.push_back(watch.Milliseconds());
    }
    double heights = 0;
    for (const auto& object : root.GetChildren()) heights += object->GetPosition().y;
    Report("frame", samples, std::round(heights));
}

/// 1,000 copies of a template of twelve objects are made and destroyed.
WORKLOAD(MeasureCopies, "prefab")
{
    Engine engine;
    const auto add = [](SceneObject& parent) -> SceneObject& {
        SceneObject& object = SceneObject::Create("object", &parent);
        object.AddComponent<Ticker>();
        return object;
    };
    SceneObject& original = add(engine.Templates());
    // One original, three children and 4 + 4 + 0 grandchildren make 1 + 3 + 8 = 12 objects.
    for (const int parts : {4, 4, 0}) {
        SceneObject& child = add(original);
        for (int i = 0; i < parts; ++i) add(child);
    }

    constexpr int rounds = 12, warmUp = 2;
    std::vector<double> samples;
    std::size_t objects = 0;
    for (int i = 0; i < rounds; ++i) {
        std::vector<SceneObject*> copies;
        const Stopwatch making;
        for (int j = 0; j < 1000; ++j) copies.push_back(&original.Copy());
        const double madeAfter = making.Milliseconds();
        // Counted between the two stopwatches, while the copies still exist, so the search is in
        // neither time.
        objects = engine.ActiveScene().GetComponentsInChildren<Ticker>(SceneObject::Search::ActiveOnly).size();
        const Stopwatch ending;
        for (SceneObject* copy : copies) copy->Destroy();
        // Timed with the Destroy calls, so that work left over for the next frame counts too.
        engine.RunFrame(benchmarkFrame);
        if (i >= warmUp) samples.push_back(madeAfter + ending.Milliseconds());
    }
    Report("prefab", samples, double(objects));
}
