#include "quest_kinds/shared/QuestPlayer.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "resources/sites/PlaceableItem.hpp"

/// Waits for the moment at which an item is placed. It does not ask whether that has happened before the step began.
class OnItemPlaced final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(OnItemPlaced);

    void InitCondition(SceneObject&) override
    {
        if (_item) _item->onItemPlaced.Add(this, &Condition::CompleteCondition);
    }

    void ShowTutorial() override
    {
        if (_item) QuestPlayer::Show(&_item->Owner());
    }

private:
    Ref<PlaceableItem> _item;
};
DESCRIBE(OnItemPlaced) { FIELDS(_item); }
