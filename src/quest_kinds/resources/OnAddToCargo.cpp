#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// Waits until so many units have been delivered to a stockpile. What is taken out again still counts.
class OnAddToCargo final : public SeekingCondition,
                           public IConditionTutorial,
                           public IConditionHasTarget,
                           public IConditionProgressCount {
public:
    DESCRIBED(OnAddToCargo);

    Ref<SceneObject> target() const override
    {
        return _customTutor ? _target.Get() : _cargo ? &_cargo->Owner() : nullptr;
    }
    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(target().Get()); }

    int currentCount() const override { return _count; }
    int maxCount() const override { return _cargoNeed; }

private:
    bool Seek() override
    {
        if (_useKey) _cargo = _cargoKey.Reference();
        if (!_cargo) return false;
        _cargo->onResourceAddedAmount.Add(this, &OnAddToCargo::OnAdded);
        // After a start of the game the step begins before the stockpile has its level and its units back.
        if (!_cargo->IsInit()) _cargo->OnInit.Add(this, &OnAddToCargo::TakeStock);
        const bool hasGrid = _cargo->FillSlots() >= 0;
        if (hasGrid) TakeStock();
        return true;
    }

    void TakeStock()
    {
        if (_needFullCargo) _cargoNeed = _cargo->MaxSlotsCount();
        _count = GetSavedCount(_cargoCheck ? _cargo->FillSlots() : 0);
        Report();
    }

    void OnAdded(int amount)
    {
        _count += amount;
        SaveCount(_count);
        Report();
    }

    void Report()
    {
        SetProgress(_count, _cargoNeed);
        const bool isNeedKnown = !_needFullCargo || _cargo->IsInit();
        if (isNeedKnown && _count >= _cargoNeed) CompleteCondition();
    }

    Ref<ResourcesCargo> _cargo;
    bool _useKey = false; ///< takes the stockpile from `_cargoKey`, not from `_cargo`
    KeyReferenceObject<ResourcesCargo> _cargoKey;
    int _cargoNeed = 0;          ///< units to deliver
    bool _needFullCargo = false; ///< asks for as many units as the stockpile can hold, not for `_cargoNeed`
    bool _cargoCheck = false;    ///< counts also what lies there as the step begins
    bool _customTutor = false;   ///< leads him to `_target`, not to the stockpile
    Ref<SceneObject> _target;

    int _count = 0;
};
DESCRIBE(OnAddToCargo)
{
    FIELDS(_cargo, _useKey, _cargoKey, _cargoNeed, _needFullCargo, _cargoCheck, _customTutor, _target);
}
