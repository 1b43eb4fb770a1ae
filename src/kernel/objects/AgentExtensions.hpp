#pragma once

class NavigationAgent;

class AgentExtensions {
public:
    /// Whether it is within its stopping distance of the destination, and stands.
    static bool IsReached(const NavigationAgent& agent);
    static bool IsReached(const NavigationAgent& agent, float distance);
};
