/*
 * Each frame turns the joystick's direction, as seen by the main camera, into the body's velocity,
 * the animator's `move_z` and a gradual turn.
 */
#include "config/CameraHandler.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/physics/Body.hpp"
#include "engine/time/Time.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

/// Walks the figure beside it where the player's joystick leads.
class StickWalker final : public Component {
public:
    DESCRIBED(StickWalker);

protected:
    void OnFrame() override
    {
        const Camera& camera = *CameraHandler::GetInstance().mainCamera;
        const Vector3 direction = User::GetInput().GetJoystickWorldDirection(camera);
        const float pace = direction.Length(); // 0 to 1
        Body& body = *GetComponent<Body>();
        // Keeps the vertical speed, so that falling goes on while he walks.
        body.velocity = {direction.x * _speed, body.velocity.y, direction.z * _speed};
        GetComponent<Animator>()->SetFloat("move_z", pace, 0.1f);
        // A stick near rest gives no usable heading, so he keeps facing the way he last went.
        if (pace < 0.05f) return;
        // At 60 frames a second, 540 degrees allow 9 a frame.
        Owner().SetRotation(
            RotateTowards(Owner().GetRotation(), Quaternion::Look(direction), _turnSpeed * Time::Delta()));
    }

private:
    float _speed = 5;       ///< metres a second
    float _turnSpeed = 540; ///< degrees a second
};
DESCRIBE(StickWalker) { FIELDS(_speed, _turnSpeed); }
