#include "engine/object/Component.hpp"
#include "quests/actions/GameAction.hpp"

/// Switches a component when the step is passed.
class SetActiveComponent final : public GameAction {
public:
    DESCRIBED(SetActiveComponent);

    void FireAction() override
    {
        if (_component) _component->SetEnabled(_state);
    }

private:
    Ref<Component> _component;
    bool _state = false; ///< switches the component on; false: off
};
DESCRIBE(SetActiveComponent) { FIELDS(_component, _state); }
