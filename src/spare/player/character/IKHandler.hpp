#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

/// Turns a figure's head, chest and right arm towards a target while its animation plays.
class IKHandler final : public Component {
public:
    DESCRIBED(IKHandler);
    enum class TargetType : int { transform, vector };
    TargetType targetType = TargetType::transform;
    Vector3 ikTargetPosition;
    Ref<SceneObject> ikTarget;
    Vector3 rightHandEulerOffset; ///< degrees

    float rightHandWeight = 0, headWeight = 0, bodyWeight = 0; ///< 0 = as animated, 1 = turned fully to the target

    // `time`: unscaled seconds that the change takes
    void SetHandWeight(float weight, float time) { Change(_handTween, rightHandWeight, weight, time); }
    void SetHeadWeight(float weight, float time) { Change(_headTween, headWeight, weight, time); }
    void SetBodyWeight(float weight, float time) { Change(_bodyTween, bodyWeight, weight, time); }
    void ResetAllWeight(float time);
    // The same for scenes; the change takes half a second
    void TurnHand(float weight) { SetHandWeight(weight, usualTime); }
    void TurnHead(float weight) { SetHeadWeight(weight, usualTime); }
    void TurnBody(float weight) { SetBodyWeight(weight, usualTime); }
    /// Despite its name, works with any target: stretches the arm towards the target, and points the hand at it.
    void LookHandToPlayer();

protected:
    void OnWake() override;

private:
    static constexpr float usualTime = 0.5f;
    void Change(Tween& tween, float& weight, float to, float time);
    void OnPosed();
    Vector3 GetTargetPoint() const;

    Ref<SceneObject> _chest, _head, _arm, _hand;
    Tween _handTween, _headTween, _bodyTween;
};
ENUM_NAMES(IKHandler::TargetType, transform, vector)
