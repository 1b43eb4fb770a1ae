/*
 * Scatters groups over a square of 100 by 100 around the origin and times 100 frames, each
 * followed by one that is not timed. The engine runs without the game, and the numbers are the
 * same in each run, so the check, the groups culled at the end, can be compared between runs.
 */
#include "Benchmark.hpp"
#include "engine/render/Camera.hpp"
#include "spare/kernel/culling/CullGroups.hpp"
#include "spare/kernel/culling/ObjectCulling.hpp"

/// Frames in which the service looks at 1,000 groups.
WORKLOAD(MeasureCulling, "culling")
{
    Engine engine;
    Camera& camera = SceneObject::Create("camera").AddComponent<Camera>();
    SceneObject::Create("culling").AddComponent<ObjectCulling>().SetCamewa(&camera);
    Numbers numbers;
    std::vector<const CullGroup*> groups;
    while (groups.size() < 1000) {
        SceneObject& object = SceneObject::Create("group");
        // Braces evaluate from left to right, so x takes the first number and z the second.
        // Function arguments would leave that order open.
        object.SetPosition({float(numbers.Between(-50, 50)), 0, float(numbers.Between(-50, 50))});
        groups.push_back(&object.AddComponent<CullGroup>());
    }
    std::vector<double> samples;
    while (samples.size() < 100) {
        const Stopwatch watch;
        engine.RunFrame(0.2);
        samples.push_back(watch.Milliseconds());
        engine.RunFrame(0.2); // the pause between two looks
    }
    Report("culling", samples, double(std::ranges::count(groups, true, &CullGroup::IsCulled)));
}
