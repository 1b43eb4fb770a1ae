#include "crafting/radio/UICraftTableButton.hpp"
#include "crafting/shared/CraftStationEnumType.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "ui/UIElementLoader.hpp"

/// Makes the pickup beside it the thing that brings the craft button: its icon flies to the middle of the screen, a
/// window explains it, and it flies on to its place.
class PickupEnableUICraftTableButton final : public Component {
public:
    DESCRIBED(PickupEnableUICraftTableButton);

protected:
    void OnWake() override
    {
        _uiCraftTableButton = DiNodeExternal::Get<UICraftTableButton>();
        if (!_uiCraftTableButton) return;
        // Also while it is off: a pickup may be hidden before it tells that it was taken.
        PickUpResource& pickup = Require<PickUpResource>();
        pickup.onTweenStart.Add(this, &PickupEnableUICraftTableButton::Enable);
        pickup.onTake.Add(this, &PickupEnableUICraftTableButton::MoveIconToButton);
    }

private:
    void Enable()
    {
        _uiCraftTableButton->SetEnable(true, /*useAnimation*/ false, /*updateState*/ false, /*useTutorial*/ false);
    }

    /// The pickup is gone before the icon has arrived, so nothing of it is used later.
    void MoveIconToButton()
    {
        const Ref<UICraftTableButton> button = _uiCraftTableButton;
        const auto arrive = [button, showsTutorial = _showTutorialOnPickup, key = GetName(_targetButton)] {
            button->SetEnable(true, /*useAnimation*/ true, /*updateState*/ true, /*useTutorial*/ false);
            if (showsTutorial) button->SetTutorialState(true, key);
        };
        button->MoveIconToCenter(Owner().GetPosition(), [button, model = _model, arrive] {
            NewFeatureWindow& window =
                *DiNodeExternal::Get<UIElementLoader>()->Load<NewFeatureWindow>({}, /*show*/ false);
            window.ShowWindow(model);
            window.onScreenClose.Add(button.Get(), [button, arrive] { button->MoveIconToButton(arrive); });
        });
    }

    NewFeatureModel _model;
    bool _showTutorialOnPickup = false; ///< then a hand leads him to `_targetButton`
    CraftStationEnumType _targetButton{};

    Ref<UICraftTableButton> _uiCraftTableButton;
};
DESCRIBE(PickupEnableUICraftTableButton) { FIELDS(_model, _showTutorialOnPickup, _targetButton); }
