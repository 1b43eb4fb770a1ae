#pragma once
#include "engine/math/Color.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "upgrades/IGetResourceTransitionButton.hpp"

class CraftTableSlot;
class Group;
class Image;
class Text;
class UIButtonEnableSwitch;
class UICraftTable;
class UIResourceSlot;

/// One recipe in the workshop's window: its product, its price and the button that starts the craft. If the recipe is
/// locked, it shows the reason.
class UICraftTableSlot final : public Component, public IGetResourceTransitionButton {
public:
    DESCRIBED(UICraftTableSlot);

    Event<CraftTableSlot&> OnUpdateRecipeSlots, OnEnableEvent;

    void Init(UICraftTable& table, CraftTableSlot& record); ///< to be called once
    /// Brings lock, ingredients and button up to date. While the window is closed it does nothing.
    void Refresh();
    void SetNewMarker(bool enable);
    void SetEnable(bool enable); ///< sets whether the slot answers to touches
    Ref<SceneObject> TargetTutorial() const { return _target; }

    void OnCraftClick();
    /// The window steps aside while the camera shows where an ingredient is found.
    void OnIngredientShown();

    bool ChangePosition() const override { return false; }
    bool IsEnableGetResource() const override;
    InventoryCollection Collection() const override;
    Event<>& OnUpdate() override { return onUpdate; }
    Event<>& OnSMH() override { return onSMH; }

protected:
    void OnEnabled() override;

private:
    void UpdateLock() const;

    Ref<SceneObject> _newMarker, _openState, _lockState;
    Ref<UIButtonEnableSwitch> _button;
    Ref<SceneObject> _target; ///< what the tutorial's hand points at
    Ref<UIResourceSlot> _craftSlot;
    Ref<Text> _conditionText;
    Ref<Image> _conditionIcon;
    Ref<Group> _canvasGroup;
    std::vector<Ref<UIResourceSlot>> _recipeSlots; ///< show the ingredients
    Color _hasColorSlot, _notHasColorSlot;

    Event<> onUpdate, onSMH;
    Ref<UICraftTable> _uiCraftTable;
    Ref<CraftTableSlot> _craftTableSlot;
    Tween _sequenceNewMarker;
};
