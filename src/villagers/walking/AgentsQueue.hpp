#pragma once
#include "engine/object/Component.hpp"

class NavigationAgent;

/// A line in which villagers wait their turn. Those for whom there is no point stand at the last one.
class AgentsQueue final : public Component {
public:
    DESCRIBED(AgentsQueue);

    void EnterQueue(NavigationAgent& npc);
    void ExitQueue(const NavigationAgent& npc) { std::erase(_queue, &npc); }

    int PlacesCount() const { return int(_QueuePoints.size()); }
    bool Contains(const NavigationAgent& npc) const;
    bool HasFreeSpace() const { return int(Line().size()) < PlacesCount(); }
    /// True for everybody while the line is empty.
    bool IsNpcFirstInQueue(const NavigationAgent& npc) const;
    // These give none when the line has no points
    /// Where he stands in the line; the first point for one who is not in it.
    SceneObject* GetPointInQueue(const NavigationAgent& npc) const;
    /// Where the next one to come will stand.
    SceneObject* GetLastFreeQueuePoint() const { return GetPoint(int(Line().size())); }

protected:
    void OnWake() override { std::erase(_QueuePoints, nullptr); }

private:
    const std::vector<Ref<NavigationAgent>>& Line() const;
    SceneObject* GetPoint(int place) const;

    std::vector<Ref<SceneObject>> _QueuePoints; ///< from the head backwards

    mutable std::vector<Ref<NavigationAgent>> _queue;
};
