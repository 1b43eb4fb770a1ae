#include "engine/animation/Animator.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/Body.hpp"
#include "engine/time/Time.hpp"

/// Walks a figure by a stick that appears under the finger, and keeps the camera on it.
class StickWalker final : public Component {
public:
    DESCRIBED(StickWalker);

protected:
    void OnFrame() override
    {
        const Vector2 stick = ReadStick();
        const float pace = stick.Length();
        const Vector3 direction = Quaternion::Euler({0, _cameraTurn, 0}) * Vector3{stick.x, 0, stick.y};
        _body->velocity = {direction.x * _speed, _body->velocity.y, direction.z * _speed};
        _animator->SetFloat("move_z", pace, 0.1f);
        if (pace < 0.05f) return;
        SceneObject& figure = _body->Owner();
        figure.SetRotation(
            RotateTowards(figure.GetRotation(), Quaternion::Look(direction), _turnSpeed * Time::Delta()));
    }

    void OnAfterFrame() override
    {
        const Quaternion view = Quaternion::Euler({_cameraTilt, _cameraTurn, 0});
        _camera->SetRotation(view);
        _camera->SetPosition(_body->Owner().GetPosition() + Vector3{0, 1, 0} -
                             view * Vector3::forward * _cameraDistance);
    }

private:
    /// Length 0 to 1.
    Vector2 ReadStick()
    {
        const auto& touches = Input::Touches();
        const bool isHeld =
            !touches.empty() && touches[0].phase != Touch::Phase::Ended && touches[0].phase != Touch::Phase::Canceled;
        _ring->Owner().SetActive(isHeld);
        if (!isHeld) return {};
        const Element& canvas = *_ring->GetParent();
        if (touches[0].phase == Touch::Phase::Began)
            _ring->SetAnchoredPosition(canvas.FromScreen(touches[0].position).value_or(Vector2{}));
        const Vector2 way = *canvas.FromScreen(touches[0].position) - _ring->GetAnchoredPosition();
        const float reach = _ring->GetSize().x / 2;
        const Vector2 stick = way.Length() > reach ? way.Normalized() : way / reach;
        _knob->SetAnchoredPosition(stick * reach);
        return stick;
    }

    // Authored
    Ref<Body> _body;
    Ref<Animator> _animator;
    Ref<SceneObject> _camera;
    Ref<Element> _ring, _knob;
    float _speed = 5;       ///< metres a second
    float _turnSpeed = 540; ///< degrees a second
    float _cameraTilt = 46, _cameraTurn = -24, _cameraDistance = 21;
};
DESCRIBE(StickWalker)
{
    FIELDS(_body, _animator, _camera, _ring, _knob, _speed, _turnSpeed, _cameraTilt, _cameraTurn, _cameraDistance);
}
