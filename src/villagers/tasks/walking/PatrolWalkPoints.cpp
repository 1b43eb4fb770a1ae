#include "engine/behaviour/Task.hpp"
#include "engine/math/Random.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "villagers/walking/WalkPoint.hpp"

/// Strolls to one of the walk points in `targetList`, each time to another one.
class PatrolWalkPoints final : public ActionTask<NavigationAgent> {
public:
    DESCRIBED(PatrolWalkPoints);

    enum class PatrolMode : int { Progressive, Random };

protected:
    void OnExecute() override
    {
        _usualSpeed = std::exchange(Agent().speed, speed.Get());
        std::vector<Ref<WalkPoint>> points = targetList.Get();
        std::erase_if(points, [](const Ref<WalkPoint>& point) { return !point || !point->Available(); });
        if (points.empty()) return EndAction(false);
        _index = ChooseIndex(int(points.size()));
        _walkPoint = points[std::size_t(_index)];
        _targetPos = _walkPoint->GetRandomPointInRadius();
    }

    void OnUpdate() override
    {
        if (!Agent().SetDestination(_targetPos)) return EndAction(false);
        if (Agent().GetRemainingDistance() <= Agent().stoppingDistance + keepDistance.Get()) EndAction(true);
    }

    void OnStop(bool) override
    {
        Agent().ResetPath();
        Agent().speed = _usualSpeed;
        if (const auto point = std::exchange(_walkPoint, nullptr)) point->RemovePoint(_targetPos);
    }

private:
    int ChooseIndex(int count) const
    {
        if (count == 1 || patrolMode.Get() == PatrolMode::Progressive) return (_index + 1) % count;
        for (;;)
            if (const int drawn = Random::Range(0, count); drawn != _index) return drawn;
    }

    Required<std::vector<Ref<WalkPoint>>> targetList;
    /// `Progressive`: takes the points in their order; `Random`: never the same one twice in a row.
    Parameter<PatrolMode> patrolMode{PatrolMode::Random};
    /// Metres a second; and metres from the point at which he counts as there.
    Parameter<float> speed{4}, keepDistance{0.1f};

    int _index = -1;
    Ref<WalkPoint> _walkPoint;
    Vector3 _targetPos;
    float _usualSpeed = 0;
};
ENUM_NAMES(PatrolWalkPoints::PatrolMode, Progressive, Random)
DESCRIBE(PatrolWalkPoints) { FIELDS(targetList, patrolMode, speed, keepDistance); }
