#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/actions/GameAction.hpp"

/// Switches an object when the step is passed.
class SetActiveGO final : public GameAction {
public:
    DESCRIBED(SetActiveGO);

    void OnStartAction(SceneObject&) override
    {
        if (_doNegativeonStart) Switch(!_state);
    }
    void FireAction() override { Switch(_state); }

private:
    void Switch(bool isOn) const
    {
        if (const Ref object = _needKey ? _key.Reference() : _sceneObject.Get()) object->SetActive(isOn);
    }

    Ref<SceneObject> _sceneObject;
    bool _needKey = false; ///< takes the object from `_key`, not from `_sceneObject`
    KeyReferenceObject<SceneObject> _key;
    bool _state = false;             ///< switches the object on when the step is passed; false: off
    bool _doNegativeonStart = false; ///< keeps the object in the opposite state while the step is open
};
DESCRIBE(SetActiveGO) { FIELDS(_sceneObject, _needKey, _key, _state, _doNegativeonStart); }
