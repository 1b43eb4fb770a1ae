#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

/// A door that swings away from who comes. Its triggers call it; its leaves turn about their own z axis.
class InteractableDoor final : public Component {
public:
    DESCRIBED(InteractableDoor);
    void EnableTriggers() { _triggers->SetActive(true); }

    void OpenDoor(bool isEnter)
    {
        if (!std::exchange(_nearPlayer, true)) Swing(isEnter ? 90 : -90);
    }

    void CloseDoor()
    {
        _nearPlayer = false;
        Swing(0);
    }

protected:
    void OnFirstFrame() override { EnableTriggers(); }

private:
    void Swing(float degrees) const
    {
        Turn(*graphic, degrees);
        if (_useSecondDoor) Turn(*_graphic2, -degrees);
    }

    void Turn(SceneObject& leaf, float degrees) const
    {
        Tween::KillAllOf(leaf);
        leaf.SetLocalScale(Vector3::one); // it may have been popping in
        Tween::LocalRotation(leaf, Quaternion::Euler({0, 0, degrees}), time).Ease(OutSine);
    }

    Ref<SceneObject> graphic;
    float time = 0.5f; ///< seconds
    bool _useSecondDoor = false;
    Ref<SceneObject> _graphic2;
    Ref<SceneObject> _triggers;
    bool _nearPlayer = false;
};

DESCRIBE(InteractableDoor)
{
    FIELDS(graphic, time, _useSecondDoor, _graphic2, _triggers);
    OPERATIONS(EnableTriggers, OpenDoor, CloseDoor);
}
