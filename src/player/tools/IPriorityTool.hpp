#pragma once
#include "items/attributes/GameplayTag.hpp"

class EquipmentItem;

/// A hand tool of the player. It asks `PriorityTools` to come out and to go away, and is then told to.
class IPriorityTool {
public:
    virtual ~IPriorityTool() = default;
    /// The tag by which the tool is asked for. The player has it while the tool is out.
    virtual GameplayTag Tag() const = 0;
    virtual int Index() const = 0; ///< the lower one wins
    virtual void Deactivate() = 0;
    virtual void Activate() = 0;
    /// What is in his hand while the tool is out; may be none.
    virtual EquipmentItem* GetEquipmentItem() const = 0;
};
