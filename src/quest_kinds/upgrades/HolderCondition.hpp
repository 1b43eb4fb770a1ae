#pragma once
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quest_kinds/upgrades/PriceRow.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"

class IUpgradePanelHolder;

/// Waits for levels of a building, or of anything else that has an upgrade panel. Here levels count from 1: a building
/// that is not built yet is at level 1, and reaches level 2 when the player has bought one level.
class HolderCondition : public SeekingCondition, public IConditionTutorial, public IConditionQuestPanelRequirement {
public:
    DESCRIBED(HolderCondition);
    /// Raises the building by one level.
    void ForceCompleteCondition() override;
    void ShowTutorial() override;

protected:
    UpgradePanel& Panel() const;
    int Level() const;

    Ref<IUpgradePanelHolder> building;
    PriceRow _row;

private:
    Ref<SceneObject> _tutorTarget; ///< what the hint shows; none = the panel
};
