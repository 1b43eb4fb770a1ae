#include "buildings/farming/PlantCellsController.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"

/// Waits until so many cells of a crop bed have been watered, or have recovered from a harvest, since the step began.
class OnPlantActions final : public Condition, public IConditionTutorial, public IConditionProgressCount {
public:
    DESCRIBED(OnPlantActions);
    enum class PlantAction : int { Recover, Watering };

    void InitCondition(SceneObject&) override
    {
        if (_plantAction == PlantAction::Watering)
            _bedOfPlants->onWatering.Add(this, &OnPlantActions::Count);
        else
            _bedOfPlants->onRecoveryCell.Add(this, [this](PlantCell&) { Count(); });
        _count = GetSavedCount(0);
        if (_count > 0) Report();
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(&_bedOfPlants->Owner()); }

    int currentCount() const override { return _count; }
    int maxCount() const override { return _needCount; }

private:
    void Count()
    {
        if (IsDone()) return;
        SaveCount(++_count);
        Report();
    }

    void Report()
    {
        SetProgress(_count, _needCount);
        if (_count >= _needCount) CompleteCondition();
    }

    Ref<PlantCellsController> _bedOfPlants;
    /// `Recover`: counts cells that are ripe again after a harvest; `Watering`: cells that he waters.
    PlantAction _plantAction = PlantAction::Recover;
    int _needCount = 0; ///< cells

    int _count = 0;
};
ENUM_NAMES(OnPlantActions::PlantAction, Recover, Watering)
DESCRIBE(OnPlantActions) { FIELDS(_bedOfPlants, _plantAction, _needCount); }
