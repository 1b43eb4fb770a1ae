#pragma once

/// A button that skips a timer for gems.
class ISkipForGems {
public:
    virtual ~ISkipForGems() = default;
    /// The next time that the button gets a price, it reports an offer to analytics if the player can pay that price.
    virtual void SetNeedTrackRewardOffer() = 0;
};
