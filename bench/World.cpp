/*
 * Builds a scene of stacked boxes, trigger spheres and walking agents, then times whole frames of
 * it together with a batch of overlap questions. The places of posts, triggers and goals come from
 * one number generator, in that order. The walkers hold a pointer to the list of goals, so the
 * list has to live as long as frames run. The number of colliders found is reported with the
 * samples as their check value.
 */
#include "Benchmark.hpp"
#include "engine/data/Record.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "engine/time/Time.hpp"

namespace {

constexpr int villagerCount = 60, postLayer = 1, otherLayer = 2;

std::vector<Vector3> Places(Numbers& numbers, int count, double edge)
{
    // Draws only x and z, within a square around the origin. An edge of 95 keeps the posts between
    // -95 and 95.
    std::vector<Vector3> places(count);
    for (Vector3& place : places) {
        place.x = float(numbers.Between(-edge, edge));
        place.z = float(numbers.Between(-edge, edge));
    }
    return places;
}

/// Walks from goal to goal, and looks for a new way once a second.
class GoalWalker final : public Component {
public:
    DESCRIBED(GoalWalker);
    const std::vector<Vector3>* goals = nullptr;
    int number = 0;

protected:
    void OnWake() override
    {
        _agent = &Require<NavigationAgent>();
        _goal = number + villagerCount;
    }
    void OnFrame() override
    {
        // An agent without a path has arrived only if its last request succeeded; before that, the
        // missing path means that it has not set out.
        const bool hasArrived = !_agent->HasPath() && _isUnderWay;
        if (hasArrived) _goal += villagerCount;
        // A refused request is repeated in the next frame. Otherwise the remainder picks one
        // walker per frame, which spreads the searches: walker 7 of 60 asks in frames 7, 67 and
        // 127.
        if (hasArrived || !_isUnderWay || Time::Frame() % villagerCount == std::uint64_t(number))
            _isUnderWay = _agent->SetDestination((*goals)[_goal % goals->size()]);
    }

private:
    Ref<NavigationAgent> _agent;
    int _goal = 0;
    bool _isUnderWay = false;
};
DESCRIBE(GoalWalker) {}

class VisitorCounter final : public Component, public ITriggerListener {
public:
    DESCRIBED(VisitorCounter);
    int entered = 0;
    void OnTriggerEnter(Collider&) override { ++entered; }
};
DESCRIBE(VisitorCounter) {}

template <class T> T& AddAt(std::string name, Vector3 place, int layer)
{
    SceneObject& object = SceneObject::Create(std::move(name));
    object.layer = layer;
    object.SetPosition(place);
    return object.AddComponent<T>();
}

}

/// 60 villagers walk between 1,000 posts and through 40 triggers, while somebody asks 200 times what stands near.
WORKLOAD(MeasureWorld, "world")
{
    Engine engine;
    Numbers numbers;
    const std::vector<Vector3> posts = Places(numbers, 1000, 95), triggers = Places(numbers, 40, 90),
                               goals = Places(numbers, 1000, 90);
    AddAt<BoxCollider>("ground", {0, -0.5f, 0}, otherLayer).SetBox({}, {200, 1, 200});
    // Three boxes stand on each post, at heights 0.5, 1.5 and 2.5, which makes 3,000 colliders in
    // the layer that the questions ask about.
    for (const Vector3& post : posts)
        for (int floor = 0; floor < 3; ++floor)
            AddAt<BoxCollider>("box", post + Vector3::up * (float(floor) + 0.5f), postLayer);
    for (const Vector3& trigger : triggers) {
        auto& sphere = AddAt<SphereCollider>("trigger", trigger + Vector3::up, otherLayer);
        sphere.SetTrigger(true);
        sphere.SetSphere({}, 4);
        sphere.Owner().AddComponent<VisitorCounter>();
    }
    SceneObject& surface = SceneObject::Create("surface");
    // The object stays inactive until the record has been read, so the surface becomes active with
    // its cell size and agent radius set.
    surface.SetActive(false);
    ReadRecord(surface.AddComponent<NavigationSurface>(), R"({"_cellSize":0.3,"_agentRadius":0.6})");
    surface.SetActive(true);
    for (int i = 0; i < villagerCount; ++i) {
        auto& agent = AddAt<NavigationAgent>("villager", goals[i], otherLayer);
        agent.speed = 3;
        agent.Owner().AddComponent<Body>().isKinematic = true;
        agent.Owner().AddComponent<CapsuleCollider>().SetCapsule({0, 0.9f, 0}, 0.4f, 1.8f);
        auto& walker = agent.Owner().AddComponent<GoalWalker>();
        walker.goals = &goals;
        walker.number = i;
    }
    // The walkers ask for ways in OnFrame, so the mesh must be built before a frame runs.
    surface.Require<NavigationSurface>().Build();
    engine.RunFrame(0);

    constexpr int frames = 360, warmUp = 60, questions = 200;
    std::vector<double> samples;
    std::array<Ref<Collider>, 256> found;
    int foundCount = 0;
    for (int frame = 0; frame < frames; ++frame) {
        const Stopwatch watch;
        engine.RunFrame(Clock::step); // with one physics step
        for (int i = 0; i < questions; ++i) {
            // Each frame takes the next 200 goals and wraps around: frame 0 asks about goals 0 to
            // 199, and frame 5 starts at goal 0 again.
            const Vector3 center = goals[(frame * questions + i) % goals.size()] + Vector3::up;
            foundCount += Physics::OverlapSphere(center, 3, found, LayerMask::Only(postLayer));
        }
        if (frame >= warmUp) samples.push_back(watch.Milliseconds());
    }
    Report("world", samples, foundCount);
}
