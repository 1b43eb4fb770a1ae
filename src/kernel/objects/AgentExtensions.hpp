#pragma once

class NavigationAgent;

class AgentExtensions {
public:
    /// At its stopping distance from the destination, and standing.
    static bool IsReached(const NavigationAgent& agent);
    static bool IsReached(const NavigationAgent& agent, float distance);
};
