#pragma once
#include <memory>

class IRequirement;

/// A condition for which the player needs something, such as items. The quest panel lists that below the step's text.
class IConditionQuestPanelRequirement {
public:
    virtual ~IConditionQuestPanelRequirement() = default;
    /// What to list; none when there is nothing. The condition keeps it up to date from this call on.
    virtual std::shared_ptr<IRequirement> GetRequirements() = 0;
};
