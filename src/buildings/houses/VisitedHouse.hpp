#pragma once
#include "buildings/houses/House.hpp"
#include "camera/TransformFollower.hpp"

/// A house whose levels come before the camera.
class VisitedHouse : public House {
public:
    DESCRIBED(VisitedHouse);

protected:
    using House::House;
    /// Only the flight, which cuts any other short. The point is taken with `_offset`.
    void Fly(TransformFollower::Visit visit) const;
    /// The flight, during which the player stands still and the music steps back.
    void Visit(TransformFollower::Visit visit) const;

private:
    Vector3 _offset;
    bool _useRotation = false; ///< the camera turns to `_euler`
    Vector3 _euler;
    bool _hideQuestUI = false;
};
