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

    /// To be called when the mesh has changed: all agents search new paths, a few of them in each frame.
    void PlanAnew();

private:
    void Step();
    void Move(NavigationAgent& agent, float seconds);
    /// Whether the agent has been stuck for so long that it now ignores the agents in its way.
    static bool Squeezes(NavigationAgent& agent, float distanceLeft, float seconds);
    /// Changes the wanted velocity as little as possible, so that the agent passes the other agents. Returns it
    /// unchanged when nobody is in the way.
    Vector3 GiveWay(const NavigationAgent& agent, Vector3 wanted);

    std::unique_ptr<dtObstacleAvoidanceQuery> _avoidance;
};
