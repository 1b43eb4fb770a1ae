#pragma once
#include "engine/Engine.hpp"
#include "engine/math/Vector3.hpp"

class NavigationAgent;
class dtObstacleAvoidanceQuery;

/// Moves all agents that are switched on.
class Crowd final : public Object {
public:
    Crowd();
    ~Crowd() override;
    static Crowd& Get() { return Engine::Get().Shared<Crowd>(); }
    std::string DebugName() const override { return "Crowd"; }

    std::vector<NavigationAgent*> agents; ///< in the order in which they were switched on

    /// Call this when the mesh has changed: all agents search new paths, a few agents in each frame.
    void PlanAnew();

private:
    void Step();
    void Move(NavigationAgent& agent, float seconds);
    /// Whether the agent has been stuck for so long that it now ignores the agents in its way.
    static bool Squeezes(NavigationAgent& agent, float distanceLeft, float seconds);
    /// Whether the agent follows the other one, at no more than his pace.
    static bool IsBehind(const NavigationAgent& agent, const NavigationAgent& other, bool isOtherOlder);
    /// Returns the wanted velocity, changed as little as is needed to pass the other agents.
    Vector3 GiveWay(const NavigationAgent& agent, Vector3 wanted);

    std::unique_ptr<dtObstacleAvoidanceQuery> _avoidance;
};
