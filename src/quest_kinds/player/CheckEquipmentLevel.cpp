#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/PlayerRoot.hpp"
#include "quest_kinds/shared/MissingItems.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Is met if the player has a tool of a certain level, or a better one, as the step begins. Looks again only after a
/// restart or a trip.
class CheckEquipmentLevel final : public Condition, public IConditionTutorial, public IConditionQuestPanelRequirement {
public:
    DESCRIBED(CheckEquipmentLevel);

    void InitCondition(SceneObject&) override
    {
        const Ref inventory = PlayerRoot::FindPart<CharacterInventory>();
        if (!inventory || !_neededEquip) return;
        const auto tool = inventory->Collection().GetSlot<EquipmentItemSlot>(_neededEquip);
        if (tool && tool->TierLevel() >= _neededLevel - 1) CompleteCondition();
    }

    void ShowTutorial() override
    {
        CameraStaticService::ShowTutorCamera(_needKey ? _tutorKey.Reference() : _tutorPoint.Get());
    }

    std::shared_ptr<IRequirement> GetRequirements() override
    {
        return _upgradeRecipe ? _missing.Follow(_upgradeRecipe->GetCollection(_neededLevel - 1)) : nullptr;
    }

private:
    /// The recipe with the price of `_neededLevel`, for the quest panel; may be none.
    Ref<UpgradeRecipe> _upgradeRecipe;
    Ref<EquipmentItem> _neededEquip;
    int _neededLevel = 0;  ///< the lowest level that is enough; counts from 1
    bool _needKey = false; ///< shows the object of `_tutorKey` as hint, not `_tutorPoint`
    KeyReferenceObject<SceneObject> _tutorKey;
    Ref<SceneObject> _tutorPoint;

    MissingItems _missing;
};
DESCRIBE(CheckEquipmentLevel) { FIELDS(_upgradeRecipe, _neededEquip, _neededLevel, _needKey, _tutorKey, _tutorPoint); }
