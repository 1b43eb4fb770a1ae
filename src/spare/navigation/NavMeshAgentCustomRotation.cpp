#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/Flat.hpp"

/// Turns a walking agent softly towards the next corner of its path.
class NavMeshAgentCustomRotation final : public Component {
public:
    DESCRIBED(NavMeshAgentCustomRotation);
    static constexpr int order = 100;

protected:
    void OnWake() override { _agent = GetComponent<NavigationAgent>(); }

    void OnAfterFrame() override
    {
        if (!_agent || !_agent->IsEnabled() || !_agent->turnsToMovement) return;
        const float pace = _agent->GetVelocity().Length();
        const Vector3 ahead = Flat(_agent->GetSteeringTarget() - Owner().GetPosition()).Normalized();
        if (pace == 0 || _agent->speed == 0 || ahead == Vector3::zero) return;
        const float coefficient =
            _rotationLerpCoefficient * Lerp(1, pace / _agent->speed, Clamp01(_moveSpeedImpactCoef));
        Owner().SetRotation(
            Slerp(Owner().GetRotation(), Quaternion::Look(ahead), Clamp01(coefficient * Time::Delta())));
    }

private:
    float _rotationLerpCoefficient = 6; ///< 1 to 20; greater turns faster
    float _moveSpeedImpactCoef = 0.5f;  ///< 0 to 1: how much slower it turns while it walks slowly

    Ref<NavigationAgent> _agent;
};
DESCRIBE(NavMeshAgentCustomRotation) { FIELDS(_rotationLerpCoefficient, _moveSpeedImpactCoef); }
