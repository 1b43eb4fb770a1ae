#pragma once
#include "buildings/houses/House.hpp"
#include "camera/TransformFollower.hpp"

/// A house whose levels come before the camera.
class VisitedHouse : public House {
public:
    DESCRIBED(VisitedHouse);

protected:
    using House::House;
    /// Only lets the camera fly, which cuts any other flight short. `_offset` is added to the point.
    void Fly(TransformFollower::Visit visit) const;
    /// Lets the camera fly as soon as it shows nothing else, while the player stands still and the music steps back.
    void Visit(const TransformFollower::Visit& visit) const;

private:
    void Show(TransformFollower::Visit visit) const;

    Vector3 _offset;
    bool _useRotation = false; ///< the camera turns to `_euler`
    Vector3 _euler;
    bool _hideQuestUI = false;
};
