#pragma once

#include "analytics/FlowLogging.hpp"
#include "save/user/MoneyType.hpp"

/// Reports what comes into the wallet and what leaves it.
class MoravixMoneyLogging final : public BatchedFlowLogging {
public:
    DESCRIBED(MoravixMoneyLogging);

protected:
    void OnFirstFrame() override;

private:
    void OnMoneysChanged(int count, MoneyType type, ChangeType changeType, const std::string& place);
    void Report(const Batch& batch, const std::string& source) const override;
};
