#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "resources/sites/PlaceableItem.hpp"

/// Waits until a building site is full and its thing stands there, such as the swing.
class OnItemPlaced final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(OnItemPlaced);

    void InitCondition(SceneObject&) override
    {
        if (!_item) return;
        if (_item->IsPlaced()) return CompleteCondition(); // its site may have read its record before the step woke
        _item->onItemPlaced.Add(this, &Condition::CompleteCondition);
    }

    void OverrideTargetsSavesAsComplete() override
    {
        if (_item && _item->GetCraftableObject()) _item->GetCraftableObject()->OverrideSaveAsComplete();
    }

    void ShowTutorial() override
    {
        if (_item) CameraStaticService::ShowTutorCamera(&_item->Owner());
    }

private:
    Ref<PlaceableItem> _item; ///< the thing, not its site
};
DESCRIBE(OnItemPlaced) { FIELDS(_item); }
