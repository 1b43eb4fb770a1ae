#pragma once
#include "config/localization/LocalizationString.hpp"
#include "crafting/stations/window/ICraftStationToggle.hpp"
#include "engine/object/Component.hpp"
#include "upgrades/IGetResourceTransitionButton.hpp"

class CraftStationInstanceData;
class Image;
class PointAnimation;
class Text;
class UIButtonEnableSwitch;
class UIResourceSlot;

/// One recipe in a station's window: its product, its price and the button that starts the craft. If the recipe is
/// locked, it shows the reason.
class UICraftStationRecipeSlot final : public Component,
                                       public ICraftStationToggle,
                                       public IGetResourceTransitionButton {
public:
    DESCRIBED(UICraftStationRecipeSlot);

    enum class State : int { Open, Lock };

    Event<UpgradeRecipe*> onUpdate;

    void SetData(CraftStationInstanceData& data,
                 std::shared_ptr<CraftStationBehaviourData::RecipeSlotData> record); ///< to be called once
    void OnCraft(); ///< starts the craft; called by a button
    void OnSmh();   ///< moves the window aside while the camera shows where an ingredient is found

    State CurrentState() const { return _slotData && _slotData->isUnlock ? State::Open : State::Lock; }
    bool ShowNewMarker() const { return _slotData && _slotData->showNewMarker; }

    bool IsDisable() const override { return _slotData && _slotData->IsMaxCraft(); }
    CraftStationConfig::ToggleType Type() const override;

    bool ChangePosition() const override { return false; }
    bool IsEnableGetResource() const override;
    InventoryCollection Collection() const override;
    Event<>& OnUpdate() override { return onUpdateDefault; }
    Event<>& OnSMH() override { return onSMH; }

protected:
    void OnWake() override { onSMH.Add(this, &UICraftStationRecipeSlot::OnSmh); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void UpdateData();
    void UpdateLockText() const;

    Ref<UIButtonEnableSwitch> _uiButtonEnableSwitch;
    Ref<SceneObject> _openState, _lockState;
    LocalizationString _lockStateLocalization; ///< shown on a recipe whose blueprint the player has yet to find
    Ref<Text> _lockStateText;
    Ref<Image> _lockStateIcon;
    Ref<UIResourceSlot> _craftSlot;
    Ref<PointAnimation> _pointAnimation;           ///< shown while the recipe is new
    std::vector<Ref<UIResourceSlot>> _recipeSlots; ///< show the ingredients

    Event<> onUpdateDefault, onSMH;
    Ref<CraftStationInstanceData> _data;
    std::shared_ptr<CraftStationBehaviourData::RecipeSlotData> _slotData;
};
