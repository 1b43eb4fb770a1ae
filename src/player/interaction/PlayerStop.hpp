#pragma once

/// Tells a player who has come to a thing from one who walks by: the one stands still beside it.
class PlayerStop {
public:
    /// To be asked in each frame. True from the moment at which he has stood still there for so many seconds until he
    /// goes away; with 0, as soon as he is there.
    bool Lasts(bool isThere, float afterStanding);

private:
    float _standing = 0; ///< seconds
    bool _hasStopped = false;
};
