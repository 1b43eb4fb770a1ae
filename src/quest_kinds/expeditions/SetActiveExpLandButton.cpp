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
    bool _state = false;           ///< shows the button when the step is passed; false: hides it
    bool _negativeOnStart = false; ///< keeps the button in the opposite state while the step is open
};
DESCRIBE(SetActiveExpLandButton) { FIELDS(_key, _state, _negativeOnStart); }
