#pragma once

/// Tells whether the player has come for a thing or only walks by: he has come for it once he stands still beside it.
class PlayerStop {
public:
    /// Call it in each frame. `isThere`: whether he is beside the thing. Once he has stood still there for
    /// `afterStanding` seconds, returns true until he leaves. With 0 he need not stand still.
    bool Lasts(bool isThere, float afterStanding);

private:
    float _standing = 0; ///< seconds
    bool _hasStopped = false;
};
