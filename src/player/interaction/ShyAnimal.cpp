#include "engine/time/Time.hpp"
#include "kernel/space/Flat.hpp"
#include "player/PlayerRoot.hpp"

/// Stands on what a clip carries about, and lets it run around the player instead of through him.
class ShyAnimal final : public Component {
public:
    DESCRIBED(ShyAnimal);

protected:
    void OnWake() override { _joint = Owner().GetParent(); }
    void OnEnabled() override { _place = _joint->GetPosition(); }
    void OnAfterFrame() override;

private:
    float _room = 0.8f; ///< metres that it keeps away from him; 0 = it does not care

    Ref<SceneObject> _joint; ///< what the clip moves
    Vector3 _place;          ///< of the joint, in the frame before
    Vector3 _aside, _speed;  ///< how far from there it is, and how fast that changes
};
DESCRIBE(ShyAnimal) { FIELDS(_room); }

void ShyAnimal::OnAfterFrame()
{
    const Ref<SceneObject> player = PlayerRoot::Find();
    if (!player || Time::Delta() <= 0) return;
    const Vector3 place = _joint->GetPosition();
    const Vector3 velocity = Flat(place - std::exchange(_place, place)) / Time::Delta();

    constexpr float foresight = 0.7f, smoothTime = 0.2f; // seconds
    const Vector3 fromHim = Flat(place - player->GetPosition());
    const float passing = -Dot(fromHim, velocity) / std::max(velocity.SquaredLength(), 1e-6f); // seconds from now
    const float distance = (fromHim + velocity * std::clamp(passing, -foresight, foresight)).Length();
    const Vector3 side = (fromHim + velocity * passing).Normalized();
    _aside = SmoothDamp(_aside, side * std::max(_room - distance, 0.0f), _speed, smoothTime, Time::Delta());
    Owner().SetPosition(place + _aside);
}
