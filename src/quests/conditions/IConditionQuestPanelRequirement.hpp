#pragma once
#include <memory>

class IRequirement;

/// A condition that can list below the text of its step what the player needs for it.
class IConditionQuestPanelRequirement {
public:
    virtual ~IConditionQuestPanelRequirement() = default;
    /// What to list; none when there is nothing. The condition keeps it up to date from this call on.
    virtual std::shared_ptr<IRequirement> GetRequirements() = 0;
};
