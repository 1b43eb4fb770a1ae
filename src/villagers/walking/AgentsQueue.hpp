#pragma once
#include "engine/object/Component.hpp"

class NavigationAgent;

/// A queue in which villagers wait for their turn. When there are more villagers than points, the rest stand at the
/// last point.
class AgentsQueue final : public Component {
public:
    DESCRIBED(AgentsQueue);

    void EnterQueue(NavigationAgent& npc);
    void ExitQueue(const NavigationAgent& npc) { std::erase(_queue, &npc); }

    int PlacesCount() const { return int(_QueuePoints.size()); }
    bool Contains(const NavigationAgent& npc) const;
    bool HasFreeSpace() const { return int(Line().size()) < PlacesCount(); }
    /// True for everybody while the queue is empty.
    bool IsNpcFirstInQueue(const NavigationAgent& npc) const;
    // These return null when the queue has no points
    /// The point at which he has to stand; the first point if he is not in the queue.
    SceneObject* GetPointInQueue(const NavigationAgent& npc) const;
    /// The point for the next villager who joins the queue.
    SceneObject* GetLastFreeQueuePoint() const { return GetPoint(int(Line().size())); }

protected:
    void OnWake() override { std::erase(_QueuePoints, nullptr); }

private:
    const std::vector<Ref<NavigationAgent>>& Line() const;
    SceneObject* GetPoint(int place) const;

    std::vector<Ref<SceneObject>> _QueuePoints; ///< from the head of the queue to its end

    mutable std::vector<Ref<NavigationAgent>> _queue;
};
