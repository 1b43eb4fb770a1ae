#pragma once
#include "engine/object/Component.hpp"

class Spline;

/// Moves its object along a spline, and turns it to look ahead. The spline must not belong to that object or to one of
/// its children, as the spline would then move, too.
class SplineFollower final : public Component {
public:
    DESCRIBED(SplineFollower);
    /// Only for camera flights with several shots: the stretch of the spline that one shot shows. Anything else moves
    /// along the whole spline and ignores `keys`.
    struct Key {
        float start = 0, end = 1; ///< shares of the spline's length, 0 to 1
        DESCRIBED(Key);
    };

    Ref<Spline> spline;
    bool follow = false;    ///< true: moves at `followSpeed`; false: only `SetPercent` moves the object
    float followSpeed = 1;  ///< metres a second
    Vector3 rotationOffset; ///< degrees; with 180 about y the object looks backwards
    std::vector<Key> keys;
    SceneEvent<> onEndReached; ///< raised when `follow` has brought the object to the end, not by `SetPercent`

    /// To be called after the spline's object has moved.
    void Rebuild();
    float GetPercent() const { return _percent; } ///< 0 to 1
    /// Puts its object at this share of the way at once.
    void SetPercent(float percent);

protected:
    void OnEnabled() override;
    void OnFrame() override;

private:
    float _percent = 0;
};
