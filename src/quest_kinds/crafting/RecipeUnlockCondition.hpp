#pragma once
#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/MissingItems.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"

class PickUpResource;

/// What the kinds share that wait for a recipe to be unlocked: the blueprint as their hint, and an item to list.
class RecipeUnlockCondition : public Condition, public IConditionTutorial, public IConditionQuestPanelRequirement {
public:
    DESCRIBED(RecipeUnlockCondition);

    std::shared_ptr<IRequirement> GetRequirements() override
    {
        return _missing.Follow(_requirement.Get(), _requirementCount);
    }

protected:
    /// Without a target it shows the pickup.
    void ShowHint(SceneObject* target) const;

private:
    bool _hasPickUp = false; ///< only then the key counts
    Ref<PickUpResource> _pickUpResource;
    bool _useKey = false;
    KeyReferenceObject<PickUpResource> _pickUpKey; ///< only if the scene has it
    Ref<CommonItem> _requirement;                  ///< listed below the panel; may be none
    int _requirementCount = 0;

    MissingItems _missing;
};
