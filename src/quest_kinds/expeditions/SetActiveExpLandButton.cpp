#include "engine/canvas/controls/Button.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/actions/GameAction.hpp"

/// Shows or hides a button that a key names, when its step is passed.
class SetActiveExpLandButton final : public GameAction {
public:
    DESCRIBED(SetActiveExpLandButton);

    void OnStartAction(SceneObject&) override
    {
        if (_negativeOnStart) Set(!_state);
    }

    void FireAction() override { Set(_state); }

private:
    void Set(bool state) const
    {
        Button* const button = _key.Reference();
        if (!button) return;
        button->SetInteractive(state);
        button->Owner().SetActive(state);
    }

    KeyReferenceObject<Button> _key;
    bool _state = false;
    bool _negativeOnStart = false; ///< until then it is the other way round
};
DESCRIBE(SetActiveExpLandButton) { FIELDS(_key, _state, _negativeOnStart); }
