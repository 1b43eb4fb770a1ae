#pragma once

#include "analytics/FlowLogging.hpp"

class InventoryElement;
struct ChangeArgs;

/// Reports each piece of equipment that the player gets or loses, at once.
class MoravixUniqueItemLogging final : public FlowLogging {
public:
    DESCRIBED(MoravixUniqueItemLogging);

protected:
    void OnFirstFrame() override;

private:
    void OnSlotChanged(const ChangeArgs& change);

    std::vector<Ref<InventoryElement>> _uniqueItems; ///< items that are no equipment and are reported, too
};
