#pragma once

/// A button that skips a timer for gems.
class ISkipForGems {
public:
    virtual ~ISkipForGems() = default;
    /// After this call, the button's next price is reported to analytics as an offer, if the player can pay it.
    virtual void SetNeedTrackRewardOffer() = 0;
};
