#pragma once
#include "buildings/houses/House.hpp"
#include "camera/TransformFollower.hpp"

/// A house to which the camera flies when it gains a level.
class VisitedHouse : public House {
public:
    DESCRIBED(VisitedHouse);

protected:
    using House::House;
    /// Lets the camera fly at once, and cuts any other flight short. `_offset` is added to the target point of the
    /// visit.
    void Fly(TransformFollower::Visit visit) const;
    /// Like `Fly`, but waits until no film and no other flight uses the camera. During the flight the player stands
    /// still and the music is quieter.
    void Visit(const TransformFollower::Visit& visit) const;

private:
    void Show(TransformFollower::Visit visit) const;

    Vector3 _offset;
    bool _useRotation = false; ///< turns the camera to `_euler`
    Vector3 _euler;
    bool _hideQuestUI = false;
};
