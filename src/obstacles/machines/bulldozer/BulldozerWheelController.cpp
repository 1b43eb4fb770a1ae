#include "engine/animation/Spline.hpp"
#include "engine/animation/SplineFollower.hpp"
#include "engine/time/Time.hpp"
#include "obstacles/machines/bulldozer/Bulldozer.hpp"

/// In a model of the bulldozer: steers its wheels into the bends of the spline. Those that go first steer most.
class BulldozerWheelController final : public Component {
public:
    DESCRIBED(BulldozerWheelController);

protected:
    void OnFirstFrame() override
    {
        _splineFollower = Owner().GetComponentInParent<SplineFollower>();
        if (auto* const bulldozer = Owner().GetComponentInParent<Bulldozer>())
            bulldozer->IsMoving.Add(this, [this](bool isMoving) { _rotateWheels = isMoving; });
    }

    void OnFrame() override
    {
        constexpr float quickness = 10; // share of the turn in a second
        if (!_rotateWheels) return;
        const bool isBackward = std::abs(_splineFollower->rotationOffset.y - 180) < 0.1f;
        const float bend = AngleOfWayAhead();
        for (std::size_t i = 0; i < _wheels.size(); ++i) {
            const bool steers = (i < 2) != isBackward;
            float target = steers ? 2 * bend : (isBackward ? 180 : 0) - bend;
            if (std::abs(target) < _angleThreshold) target = 0;
            const float yaw = _wheels[i]->GetLocalRotation().ToEuler().y;
            const float next = LerpAngle(yaw, target, Clamp01(Time::Delta() * quickness));
            _wheels[i]->SetLocalRotation(Quaternion::Euler({0, next, 0}));
        }
    }

private:
    float AngleOfWayAhead() const
    {
        const Spline& spline = *_splineFollower->spline;
        const float percent = spline.Length() > 0 ? _splineFollower->GetPercent() + _lookAhead / spline.Length() : 1;
        const Vector3 way = Owner().GetRotation().Inverse() * spline.DirectionAt(percent);
        return std::atan2(way.x, way.z) * radiansToDegrees;
    }

    float _lookAhead = 0.5f;               ///< metres
    float _angleThreshold = 0.3f;          ///< degrees; for less they stay straight
    std::vector<Ref<SceneObject>> _wheels; ///< the two in front first

    Ref<SplineFollower> _splineFollower;
    bool _rotateWheels = false;
};
DESCRIBE(BulldozerWheelController) { FIELDS(_lookAhead, _angleThreshold, _wheels); }
