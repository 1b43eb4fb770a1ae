#pragma once
#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/MissingItems.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"

class PickUpResource;

/// The base of conditions that wait for a recipe to be unlocked. Their hint shows the blueprint, and they can list an
/// item below the quest panel.
class RecipeUnlockCondition : public Condition, public IConditionTutorial, public IConditionQuestPanelRequirement {
public:
    DESCRIBED(RecipeUnlockCondition);

    std::shared_ptr<IRequirement> GetRequirements() override
    {
        return _missing.Follow(_requirement.Get(), _requirementCount);
    }

protected:
    /// Shows the target or, if there is none, the blueprint to pick up.
    void ShowHint(SceneObject* target) const;

private:
    bool _hasPickUp = false;             ///< must be on for `_useKey` to work
    Ref<PickUpResource> _pickUpResource; ///< the blueprint, for the hint
    bool _useKey = false;                ///< shows the blueprint of `_pickUpKey` as hint, if the scene has it
    KeyReferenceObject<PickUpResource> _pickUpKey;
    Ref<CommonItem> _requirement; ///< listed below the quest panel, `_requirementCount` of it; may be none
    int _requirementCount = 0;

    MissingItems _missing;
};
