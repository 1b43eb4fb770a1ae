#include "engine/object/SceneObject.hpp"
#include "engine/time/Tween.hpp"
#include "quests/actions/GameAction.hpp"

/// Keeps an object off while the step is open, and switches it on when that is passed.
class SetActive_SceneObject final : public GameAction {
public:
    DESCRIBED(SetActive_SceneObject);
    void OnAwakeAction(SceneObject&) override { Switch(false); }

    void FireAction() override
    {
        if (_enableDelay <= 0) return Switch(true);
        Tween::Call(*this, _enableDelay, [this] { Switch(true); }).Unscaled();
    }

private:
    void Switch(bool on) const
    {
        if (_go) _go->SetActive(on);
    }

    Ref<SceneObject> _go;
    float _enableDelay = 0; ///< unscaled seconds after the step is passed
};
DESCRIBE(SetActive_SceneObject) { FIELDS(_go, _enableDelay); }
