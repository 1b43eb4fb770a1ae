#pragma once
#include "cutscenes/bike/BikeCutsceneAnimations.hpp"
#include "engine/time/Tween.hpp"

/// Calculates from a bike's movement how far the bike leans. Derived classes pass the result to the animator as
/// "move_side".
class BikeLean {
public:
    float GetTurnValue() const { return _targetTurn; } ///< above 0 = to the right

protected:
    /// Begins to measure the bike's movement anew, from where the bike is now.
    void ResetTurn(const SceneObject& bike);
    float GetTurnAmount(const SceneObject& bike) const;

    float _timeReset = 0.1f; ///< seconds after which the movement is measured anew
    float _speedLerp = 10;
    float _speedTurn = 10;    ///< despite its name, the greatest turn value, reached at `_maxTurnAngle`
    float _maxTurnAngle = 45; ///< degrees between the bike's front and its movement

    float _timer = 0, _targetTurn = 0;
    Vector3 _lastPosition;
};

/// Makes a bike lean. `_speedLerp` is a speed here: the higher, the faster the bike leans.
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

/// Animates the moving parts of a bike, and makes the bike lean. `_speedLerp` is a time here, in seconds: the lower,
/// the faster the bike leans.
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
