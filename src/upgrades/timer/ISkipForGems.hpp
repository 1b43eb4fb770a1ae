#pragma once

/// The button beside a timer that skips it for gems.
class ISkipForGems {
public:
    virtual ~ISkipForGems() = default;
    /// Lets the next price that the player can pay be reported as an offer.
    virtual void SetNeedTrackRewardOffer() = 0;
};
