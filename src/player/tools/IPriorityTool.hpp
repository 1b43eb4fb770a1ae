#pragma once
#include "items/attributes/GameplayTag.hpp"

class EquipmentItem;

/// A hand tool of the player. To be taken out or put away, it asks `PriorityTools`, which then calls `Activate` or
/// `Deactivate`.
class IPriorityTool {
public:
    virtual ~IPriorityTool() = default;
    /// The tag that stands for this tool. The player bears the tag while the tool is out.
    virtual GameplayTag Tag() const = 0;
    virtual int Index() const = 0; ///< of two tools, the one with the lower index wins
    virtual void Deactivate() = 0;
    virtual void Activate() = 0;
    /// What is in his hand while the tool is out; may be none.
    virtual Ref<EquipmentItem> GetEquipmentItem() const = 0;
};
