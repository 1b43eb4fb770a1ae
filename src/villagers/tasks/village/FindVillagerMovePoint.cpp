/*
 * Looks around `Host` for a marker of the wanted kind and writes its point, its position and a
 * spot to look at. It succeeds when `MovePoint` is set at the end.
 */
#include "engine/behaviour/Task.hpp"
#include "spots/Nearby.hpp"
#include "villagers/village/VillageMarkers.hpp"

/// Finds a `VillageMovePoint` of one kind near him, unless `MovePoint` is one already.
class FindVillagerMovePoint final : public ActionTask<> {
public:
    DESCRIBED(FindVillagerMovePoint);

protected:
    void OnExecute() override
    {
        // A point that is already set skips the search, so both positions keep their earlier
        // values too.
        if (!MovePoint) Search();
        EndAction(bool(MovePoint));
    }

private:
    void Search()
    {
        constexpr int capacity = 128;
        const Nearby nearby(Host->GetPosition(), FindRadius, LayerMask, {}, capacity);
        for (const Ref<Collider>& collider : nearby.colliders) {
            const auto* const marker = collider->GetComponent<VillageMovePoint>();
            // The first match in the search's order is taken, which need not be the nearest.
            if (!marker || marker->Type() != MovePointType) continue;
            MovePoint.Set(marker->MovePoint());
            MovePointPosition.Set(MovePoint->GetPosition());
            // A point at (2, 0, 5) with a forward of (0, 0, 1) and the default 0.7 gives (2, 0,
            // 5.7).
            MovePointPositionRotate.Set(MovePoint->GetPosition() + MovePoint->Forward() * ForwardDirection);
            return;
        }
    }

    VillageMovePointType MovePointType = VillageMovePointType::TraderShop;
    float FindRadius = 0;          ///< metres
    float ForwardDirection = 0.7f; ///< metres from the point to `MovePointPositionRotate`, at which he then looks
    ::LayerMask LayerMask;
    Required<Ref<SceneObject>> Host, MovePoint;
    Parameter<Vector3> MovePointPosition, MovePointPositionRotate;
};
DESCRIBE(FindVillagerMovePoint)
{
    FIELDS(MovePointType, FindRadius, ForwardDirection, LayerMask, Host, MovePoint, MovePointPosition,
           MovePointPositionRotate);
}
