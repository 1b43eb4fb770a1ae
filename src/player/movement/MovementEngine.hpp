#pragma once
#include "engine/object/Component.hpp"
#include "player/movement/MovementModificator.hpp"

/// Walks a body: in each physics step it makes a velocity of its direction and speed, which its modificators may
/// change, and after each frame it turns the body. Off the ground the body keeps its own velocity.
class MovementEngine final : public Component {
public:
    DESCRIBED(MovementEngine);
    float SpeedFactor = 1;
    float CurrentSpeed = 5;      ///< metres a second
    float MaxSpeed = 5;          ///< for `SetSpeed`
    float RotateSpeed = 360;     ///< degrees a second, towards where it walks
    float lookAtTargetSpeed = 0; ///< degrees a second, towards `lookAtTarget`
    bool LockRotation = false;
    bool disable = false; ///< leaves the body to itself

    Vector3 MoveDirection;         ///< its length is the share of the speed
    Ref<SceneObject> lookAtTarget; ///< while there is one, the body faces it instead of its way

    void SetInput(Vector3 direction) { MoveDirection = direction; }
    /// The body stands in the same frame; its current and its top speed do not change.
    void Stop();
    /// Sets the current speed, between 0 and the greatest one.
    void SetSpeed(float speed);
    void SetSpeed(float speed, float maxSpeed);
    Event<float> onSpeedChanged; ///< by `SetSpeed`

    /// What the input asks for; up and down as the body moves now.
    Vector3 GetDesiredVelocity() const;
    /// How much of the input leads to its right: -1 to 1.
    float GetSlant() const;
    /// Turns the body for one frame.
    void UpdateRotation(Vector3 direction) { UpdateRotation(direction, RotateSpeed); }
    void UpdateRotation(Vector3 direction, float speed);

    // Of the body
    Vector3 GetVelocity() const;
    float GetRigidbodySpeed() const { return GetVelocity().Length(); }
    void SetVelocityY(float velocity);
    void AddVelocityY(float velocity);
    void SetPositionY(float y);
    void SetKinematic(bool isKinematic);

    // Modificators act in the order of their list. T: exactly this class.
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
