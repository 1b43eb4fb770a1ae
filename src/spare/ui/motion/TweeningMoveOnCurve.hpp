#pragma once

#include "engine/object/Component.hpp"

/// Moves its object along a line of points. It appears at the first point and vanishes at the last.
class TweeningMoveOnCurve final : public Component {
public:
    DESCRIBED(TweeningMoveOnCurve);

    enum class BaseSpeed : int { Time, Value };

    /// Begins at the first point. Needs at least two points.
    void Play();

protected:
    void OnFirstFrame() override;
    void OnDestroyed() override;

private:
    bool _playOnStart = true;
    BaseSpeed _baseSpeed = BaseSpeed::Time;
    float _time = 1; ///< seconds for the whole way or, with `BaseSpeed::Value`, metres a second
    std::vector<Ref<SceneObject>> _points;
};
ENUM_NAMES(TweeningMoveOnCurve::BaseSpeed, Time, Value)
