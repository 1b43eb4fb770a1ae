#include "engine/physics/Collider.hpp"
#include "engine/platform/Log.hpp"
#include "quests/actions/GameAction.hpp"

/// Switches all colliders below an object when the step is passed.
class SetCollidersState final : public GameAction {
public:
    DESCRIBED(SetCollidersState);

    void OnStartAction(SceneObject& owner) override
    {
        if (!_collidersRoot) return Log::Error("No root for colliders provided!", &owner);
        const auto found = _collidersRoot->GetComponentsInChildren<Collider>(
            _collectInactive ? SceneObject::Search::All : SceneObject::Search::ActiveOnly);
        _colliders.assign(found.begin(), found.end());
        if (_doNegativeOnStart) Switch(!_stateOnComplete);
    }
    void FireAction() override { Switch(_stateOnComplete); }

private:
    void Switch(bool isOn) const
    {
        for (const Ref<Collider>& collider : _colliders)
            if (collider) collider->SetEnabled(isOn);
    }

    Ref<SceneObject> _collidersRoot;
    bool _collectInactive = false;  ///< includes colliders on objects that are off as the step begins
    bool _stateOnComplete = true;   ///< switches the colliders on when the step is passed; false: off
    bool _doNegativeOnStart = true; ///< keeps the colliders in the opposite state while the step is open

    std::vector<Ref<Collider>> _colliders;
};
DESCRIBE(SetCollidersState) { FIELDS(_collidersRoot, _collectInactive, _stateOnComplete, _doNegativeOnStart); }
