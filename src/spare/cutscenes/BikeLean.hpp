#pragma once
#include "cutscenes/bike/BikeCutsceneAnimations.hpp"
#include "engine/time/Tween.hpp"

/// How a bike tells from its movement how far to lean. Its animator hears that as "move_side".
class BikeLean {
public:
    float GetTurnValue() const { return _targetTurn; } ///< to the right: above 0

protected:
    /// Measures from here on.
    void ResetTurn(const SceneObject& bike);
    float GetTurnAmount(const SceneObject& bike) const;

    float _timeReset = 0.1f; ///< seconds over which it measures
    float _speedLerp = 10;
    float _speedTurn = 10;    ///< the value at `_maxTurnAngle` and beyond
    float _maxTurnAngle = 45; ///< degrees between where it looks and where it goes

    float _timer = 0, _targetTurn = 0;
    Vector3 _lastPosition;
};

/// Leans in each physics step; `_speedLerp` is how fast, for each second.
class BikeSideAnimation final : public Component, public BikeLean {
public:
    DESCRIBED(BikeSideAnimation);

protected:
    void OnFirstFrame() override { ResetTurn(Owner()); }
    void OnPhysicsStep() override;

private:
    Ref<Animator> _animator;
};

namespace Cutscenes {

/// The moving parts of a bike that also leans. After each measuring it takes the new value the faster the longer it
/// waits, and at once after `_speedLerp` seconds.
class BikeAnimations final : public BikeCutsceneAnimations, public BikeLean {
public:
    DESCRIBED(BikeAnimations);

protected:
    void OnFirstFrame() override { ResetTurn(Owner()); }
    void OnFrame() override;

private:
    bool _enableTurn = true;

    float _turnAmount = 0, _lerp = 0;
    Tween _lerpTween;
};

}
