#pragma once
#include "analytics/CustomEventsService.hpp"

class RewardVipButtonStateController;

/// What the travel popup offers him who lacks the energy for a trip, and the reports of that.
class ExpeditionEnergyOffer {
public:
    /// How he can get it.
    enum class State : int { HasEnergy, GetReward, GetVip, GetGems };

    /// To be called after each change of the button. An offer that is new is reported.
    void UpdateState(const RewardVipButtonStateController& button);
    /// Reports that a video or the VIP status has given him energy.
    void ReportUse() const;
    void Close() { _state = State::HasEnergy; }

private:
    void RewardTrackOffer(CustomEventsService::RewardType rewardType) const;

    State _state = State::HasEnergy;
};
