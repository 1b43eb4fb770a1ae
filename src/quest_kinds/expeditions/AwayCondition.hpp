#pragma once
#include "quest_kinds/shared/MissingItems.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/conditions/IExportCondition.hpp"
#include "save/scenes/SceneReference.hpp"

/// A condition that the player can only fulfil on a trip to another scene. The quest panel may list an item that he has
/// to take along, and the hint on the world map shows him where to go.
class AwayCondition : public Condition,
                      public IConditionTutorial,
                      public IConditionQuestPanelRequirement,
                      public IExportCondition {
public:
    DESCRIBED(AwayCondition);

    std::shared_ptr<IRequirement> GetRequirements() override;
    std::string Export() const override { return {}; }
    void Import(const std::string&) override {}
    std::string OverrideScenePath() const override { return IsDone() ? "" : _mapSMH.ScenePath(); }

private:
    Ref<CommonItem> _requirement; ///< listed below the quest panel, `_requirementCount` of it; may be none
    int _requirementCount = 0;
    SceneReference _mapSMH; ///< the place to which the hint leads on the world map

    MissingItems _missing;
};
