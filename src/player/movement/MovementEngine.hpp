#pragma once
#include "engine/object/Component.hpp"
#include "player/movement/MovementModificator.hpp"

/// Makes a body walk and turn. On the ground, the velocity follows from `MoveDirection` and the speed. In the air, the
/// body keeps its velocity. Modificators then may change the velocity.
class MovementEngine final : public Component {
public:
    DESCRIBED(MovementEngine);
    float SpeedFactor = 1;
    float CurrentSpeed = 5;      ///< metres a second
    float MaxSpeed = 5;          ///< the limit for `SetSpeed`
    float RotateSpeed = 360;     ///< degrees a second, towards where it walks
    float lookAtTargetSpeed = 0; ///< degrees a second, towards `lookAtTarget`
    bool LockRotation = false;
    bool disable = false; ///< while true, the body neither moves nor turns

    Vector3 MoveDirection;         ///< a length of 1 means full speed
    Ref<SceneObject> lookAtTarget; ///< if set, the body faces this object, not the way it walks

    void SetInput(Vector3 direction) { MoveDirection = direction; }
    /// Stops the body at once. `CurrentSpeed` and `MaxSpeed` stay as they are.
    void Stop();
    /// Sets `CurrentSpeed`, between 0 and `MaxSpeed`.
    void SetSpeed(float speed);
    void SetSpeed(float speed, float maxSpeed);
    Event<float> onSpeedChanged; ///< raised by `SetSpeed`

    /// The velocity that the input asks for, with the body's present vertical speed.
    Vector3 GetDesiredVelocity() const;
    /// How far the input points to the right of the body: -1 = left, 1 = right.
    float GetSlant() const;
    /// Turns the body towards `direction`, as far as it gets in one frame.
    void UpdateRotation(Vector3 direction) { UpdateRotation(direction, RotateSpeed); }
    void UpdateRotation(Vector3 direction, float speed);

    // These read or change the body directly
    Vector3 GetVelocity() const;
    float GetRigidbodySpeed() const { return GetVelocity().Length(); }
    void SetVelocityY(float velocity);
    void AddVelocityY(float velocity);
    void SetPositionY(float y);
    void SetKinematic(bool isKinematic);

    // Modificators act in the order of their list. `T` is the exact class, not a base class.
    void AddModificator(std::shared_ptr<MovementModificator> modificator);
    template <class T> T& AddModificator()
    {
        const std::shared_ptr<T> made = MakeOwned<T>();
        AddModificator(made);
        return *made;
    }
    template <class T> T* GetModificator() const { return static_cast<T*>(FindModificator(typeid(T))); }
    template <class T> void RemoveModificator() { RemoveModificator(GetModificator<T>()); }

protected:
    void OnWake() override;
    void OnPhysicsStep() override;
    void OnAfterFrame() override;

private:
    MovementModificator* FindModificator(const std::type_info& type) const;
    void RemoveModificator(const MovementModificator* modificator);

    std::vector<std::shared_ptr<MovementModificator>> _modificators;
    Ref<Body> _rg;
    Ref<GroundChecker> _groundChecker;
};
