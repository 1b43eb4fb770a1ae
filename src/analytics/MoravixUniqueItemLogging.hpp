#pragma once

#include "analytics/FlowLogging.hpp"

class InventoryElement;
struct ChangeArgs;

/// Reports each piece of equipment as soon as the player gets or loses it.
class MoravixUniqueItemLogging final : public FlowLogging {
public:
    DESCRIBED(MoravixUniqueItemLogging);

protected:
    void OnFirstFrame() override;

private:
    void OnSlotChanged(const ChangeArgs& change);

    std::vector<Ref<InventoryElement>> _uniqueItems; ///< items that are reported like equipment
};
