/*
 * Judges arrival by the distance left, the path and the velocity.
 */
#include "kernel/objects/AgentExtensions.hpp"
#include "engine/navigation/NavigationAgent.hpp"

bool AgentExtensions::IsReached(const NavigationAgent& agent) { return IsReached(agent, agent.stoppingDistance); }

bool AgentExtensions::IsReached(const NavigationAgent& agent, float distance)
{
    const bool isNear = agent.IsOnMesh() && agent.GetRemainingDistance() <= distance;
    // Without a path the velocity doesn't matter; with one, the agent must have stopped.
    return isNear && (!agent.HasPath() || agent.GetVelocity() == Vector3::zero);
}
