#pragma once
#include "analytics/CustomEventsService.hpp"

class RewardVipButtonStateController;

/// Reports to analytics how the travel popup offers energy to a player who has too little for a trip.
class ExpeditionEnergyOffer {
public:
    /// How the player can get energy.
    enum class State : int { HasEnergy, GetReward, GetVip, GetGems };

    /// Call this after each change of the button. Reports the button's offer if it is a new one.
    void UpdateState(const RewardVipButtonStateController& button);
    /// Reports that a video or the VIP status has given him energy.
    void ReportUse() const;
    void Close() { _state = State::HasEnergy; }

private:
    void RewardTrackOffer(CustomEventsService::RewardType rewardType) const;

    State _state = State::HasEnergy;
};
