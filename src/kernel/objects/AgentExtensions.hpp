#pragma once

class NavigationAgent;

class AgentExtensions {
public:
    /// Whether the agent has arrived: it stands still, within its stopping distance of the destination.
    static bool IsReached(const NavigationAgent& agent);
    static bool IsReached(const NavigationAgent& agent, float distance);
};
