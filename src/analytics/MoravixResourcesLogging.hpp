#pragma once

#include "analytics/FlowLogging.hpp"

class InventoryElement;
struct ChangeArgs;

/// Reports what comes into the player's bag and what leaves it, except equipment. Events have names such as
/// "metal_plate_income".
class MoravixResourcesLogging final : public BatchedFlowLogging {
public:
    DESCRIBED(MoravixResourcesLogging);

protected:
    void OnFirstFrame() override;

private:
    void OnSlotChanged(const ChangeArgs& change);
    void Report(const Batch& batch, const std::string& source) const override;

    std::vector<Ref<InventoryElement>> _ignoreElements; ///< items that are not reported, such as money
};
