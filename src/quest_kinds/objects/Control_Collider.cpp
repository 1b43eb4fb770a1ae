#include "engine/physics/Collider.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/actions/GameAction.hpp"

/// Switches a collider when the step begins, and again when it is passed.
class Control_Collider final : public GameAction {
public:
    DESCRIBED(Control_Collider);

    void OnStartAction(SceneObject&) override { Switch(_stateOnStart); }
    void FireAction() override { Switch(_stateOnFire); }

private:
    void Switch(bool isOn) const
    {
        if (const Ref collider = _needKey ? _key.Reference() : _collider.Get()) collider->SetEnabled(isOn);
    }

    Ref<Collider> _collider;
    bool _needKey = false; ///< takes the collider from `_key`, not from `_collider`
    KeyReferenceObject<Collider> _key;
    /// Switch the collider on, or off: while the step is open, and once it is passed.
    bool _stateOnStart = false, _stateOnFire = false;
};
DESCRIBE(Control_Collider) { FIELDS(_collider, _needKey, _key, _stateOnStart, _stateOnFire); }
