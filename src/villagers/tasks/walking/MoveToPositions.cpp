#include "engine/behaviour/Task.hpp"
#include "engine/navigation/NavigationAgent.hpp"

/// Walks from point to point. Each run begins with the first one.
class MoveToPositions final : public ActionTask<NavigationAgent> {
public:
    DESCRIBED(MoveToPositions);

protected:
    void OnExecute() override
    {
        const std::vector<Vector3>& points = targetPositions.Get();
        _positionID = 0;
        Agent().speed = speed.Get();
        if (points.empty() || Distance(Agent().Owner().GetPosition(), points.back()) <= Reach()) EndAction(true);
    }

    void OnUpdate() override
    {
        if (!Agent().SetDestination(targetPositions.Get().at(_positionID))) return EndAction(false);
        if (Agent().GetRemainingDistance() <= Reach() && ++_positionID == targetPositions.Get().size()) EndAction(true);
    }

    void OnStop(bool) override { Agent().ResetPath(); }

private:
    float Reach() const { return Agent().stoppingDistance + keepDistance.Get(); }

    Required<std::vector<Vector3>> targetPositions;
    /// Metres a second; and metres from a point at which he counts as there.
    Parameter<float> speed{4}, keepDistance{0.1f};

    std::size_t _positionID = 0;
};
DESCRIBE(MoveToPositions) { FIELDS(targetPositions, speed, keepDistance); }
