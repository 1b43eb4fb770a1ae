#include "crafting/radio/UICraftTableButton.hpp"
#include "crafting/shared/CraftStationEnumType.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"

/// While the step is open, a hand points at the craft button and then at one place in its list.
class ShowRadioTutorial final : public GameAction {
public:
    DESCRIBED(ShowRadioTutorial);

    void OnStartAction(SceneObject&) override
    {
        _button = DiNodeExternal::Get<UICraftTableButton>();
        if (_button) _button->SetTutorialState(true, GetName(_targetWorkshopKey));
    }
    void FireAction() override
    {
        if (_button) _button->SetTutorialState(false, {});
    }
    bool EndsWithStep() const override { return true; }

private:
    CraftStationEnumType _targetWorkshopKey{}; ///< the place in the list

    Ref<UICraftTableButton> _button;
};
DESCRIBE(ShowRadioTutorial) { FIELDS(_targetWorkshopKey); }
