#pragma once
#include "engine/object/Component.hpp"

class ISerializedInventoryItem;

/// A button of the developer's panel that gives a tool, or its next tier.
class UIDebugUpEquipLevel final : public Component {
public:
    DESCRIBED(UIDebugUpEquipLevel);
    void UpEquipLevel();
    /// Raises the tool to this tier, or to its last tier if it has fewer.
    void RaiseTo(int overrideLevel);

private:
    std::shared_ptr<ISerializedInventoryItem> _item;
};
