#pragma once
#include <memory>

class IRequirement;

/// A condition that can list below the text of its step what the player needs for it.
class IConditionQuestPanelRequirement {
public:
    virtual ~IConditionQuestPanelRequirement() = default;
    /// Kept up to date from then on; none when there is nothing to list.
    virtual std::shared_ptr<IRequirement> GetRequirements() = 0;
};
