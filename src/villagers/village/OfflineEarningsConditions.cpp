/*
 * Conditions for offline earnings, each met while its building has somebody in it: a resident, a
 * chef or a plumber. The building is an authored reference, and its state is read afresh at each
 * call, so the answer follows people who come and go. A missing reference is logged and counts as
 * not met.
 */
#include "buildings/offline/OfflineEarningsCondition.hpp"
#include "buildings/water/WaterCollector.hpp"
#include "buildings/work_places/Kitchen.hpp"
#include "engine/platform/Log.hpp"
#include "villagers/village/Dorm.hpp"

class DormHasVillager final : public OfflineEarningsCondition {
public:
    DESCRIBED(DormHasVillager);
    bool IsDone() const override
    {
        if (!_dorm) Log::Error("DormHasVillager: Dorm = null");
        // The reference is tested again because logging does not end the method. One resident is
        // enough: 0 gives false, 1 gives true.
        return _dorm && _dorm->VillagersCount() > 0;
    }

private:
    Ref<Dorm> _dorm;
};
DESCRIBE(DormHasVillager) { FIELDS(_dorm); }

class KitchenHasChef final : public OfflineEarningsCondition {
public:
    DESCRIBED(KitchenHasChef);
    bool IsDone() const override
    {
        // Nothing remembers an earlier report, so a missing kitchen is logged at every check.
        if (!_kitchen) Log::Error("KitchenHasChef: Kitchen = null");
        return _kitchen && _kitchen->ChefActive();
    }

private:
    Ref<Kitchen> _kitchen;
};
DESCRIBE(KitchenHasChef) { FIELDS(_kitchen); }

class WaterCollectorHasPlumber final : public OfflineEarningsCondition {
public:
    DESCRIBED(WaterCollectorHasPlumber);
    bool IsDone() const override
    {
        if (!_waterCollector) Log::Error("WaterCollectorHasPlumber: Water Collector = null");
        return _waterCollector && _waterCollector->HasPlumber();
    }

private:
    Ref<WaterCollector> _waterCollector;
};
DESCRIBE(WaterCollectorHasPlumber) { FIELDS(_waterCollector); }
