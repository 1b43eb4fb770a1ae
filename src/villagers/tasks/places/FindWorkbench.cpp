/*
 * Keeps the current bench while it is in reach, and otherwise picks the nearest of the right kind
 * from all benches met so far. The search adds to that memory before it chooses.
 */
#include "upgrades/bench/UpgradeBenchEquipment.hpp"
#include "villagers/tasks/places/PlaceFinder.hpp"
#include <unordered_set>

/// Finds the nearest bench of one kind. Remembers those that were near him before.
class FindWorkbench final : public PlaceFinder {
public:
    DESCRIBED(FindWorkbench);

protected:
    void OnUpdate() override
    {
        if (!workbench || GetDistance(*workbench) > findRadius) workbench.Set(FindNearest());
        if (workbench) npcStayPoint.Set(workbench->NpcStayPoint());
        EndAction(bool(workbench));
    }

private:
    float GetDistance(const UpgradeBenchEquipment& bench) const
    {
        return Distance(bench.Owner().GetPosition(), Agent().GetPosition());
    }

    UpgradeBenchEquipment* FindNearest()
    {
        const Nearby nearby = Search();
        // With no collider in reach the memory is not consulted, and the task fails.
        if (nearby.colliders.empty()) return nullptr;
        for (const Ref<Collider>& collider : nearby.colliders)
            if (auto* const bench = collider->Owner().GetComponentInParent<UpgradeBenchEquipment>())
                _benches.insert(bench);

        UpgradeBenchEquipment* nearest = nullptr;
        // Remembered benches compete too, so the winner may lie beyond `findRadius`. With a radius
        // of 10, one remembered at 14 can be returned; the next update then searches again.
        for (const Ref<UpgradeBenchEquipment>& bench : _benches)
            if (bench && bench->GetBenchType() == benchType.Get() &&
                (!nearest || GetDistance(*bench) < GetDistance(*nearest)))
                nearest = bench.Get();
        return nearest;
    }

    Required<Ref<UpgradeBenchEquipment>> workbench;
    Parameter<Ref<SceneObject>> npcStayPoint;
    Parameter<UpgradeBenchEquipment::BenchType> benchType;

    std::unordered_set<Ref<UpgradeBenchEquipment>> _benches;
};
DESCRIBE(FindWorkbench) { FIELDS(workbench, npcStayPoint, benchType); }
