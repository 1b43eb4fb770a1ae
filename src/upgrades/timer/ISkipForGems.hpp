#pragma once

/// The button beside a timer that skips it for gems.
class ISkipForGems {
public:
    virtual ~ISkipForGems() = default;
    /// Lets the button tell analytics of an offer when it is next given a price, if the player can pay that.
    virtual void SetNeedTrackRewardOffer() = 0;
};
