#include "buildings/water/WaterCollector.hpp"
#include "engine/platform/Log.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// Waits until so much water has been pumped, less what is drunk meanwhile. Counts from 0 again after a restart or a
/// trip. Passes at once if the player carries that much as the step begins, or if the tank is full.
class OnWaterAdd final : public Condition, public IConditionTutorial, public IConditionProgressCount {
public:
    DESCRIBED(OnWaterAdd);

    void InitCondition(SceneObject&) override
    {
        const int carried = _waterCollector->WaterDataWaterCount();
        if (carried >= _waterNeed) {
            Log::Info(std::to_string(carried));
            return CompleteCondition();
        }
        _waterCollector->OnAddWater.Add(this, &OnWaterAdd::OnAdded);
        // Its record and the time away fill the tank without a pump.
        _waterCollector->WaterCargo()->onResourceAdded.Add(this, &OnWaterAdd::PassIfFull);
        PassIfFull();
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(_tutorTarget.Get()); }

    int currentCount() const override { return _count; }
    int maxCount() const override { return _waterNeed; }

private:
    void OnAdded(int amount)
    {
        _count += amount;
        SetProgress(_count, _waterNeed);
        if (_count >= _waterNeed) CompleteCondition();
    }

    void PassIfFull()
    {
        if (_waterCollector->IsFull()) CompleteCondition();
    }

    Ref<WaterCollector> _waterCollector;
    int _waterNeed = 0;            ///< units to pump
    Ref<SceneObject> _tutorTarget; ///< what the hint shows; none = there is no hint

    int _count = 0;
};
DESCRIBE(OnWaterAdd) { FIELDS(_waterCollector, _waterNeed, _tutorTarget); }
