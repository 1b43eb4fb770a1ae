#pragma once
#include "engine/math/Vector2.hpp"
#include "engine/object/Component.hpp"

class CountIconPopup;
class CraftTableSlot;
class Group;
class Image;
class ProcessTimer;
class Sprite;
class UICraftTable;
class UIResourceSlot;
class UpgradeRecipe;

/// A place in the workshop where one craft runs: it takes the ingredients, lets its timer count, and hands over the
/// product. The button that collects the product calls the timer's `SetDone`, and then `OnGetClick`.
class UICraftTableRecipeSlot final : public Component {
public:
    DESCRIBED(UICraftTableRecipeSlot);

    enum class State : int { None, Craft, Complete };

    // The events of a craft, in the order in which they come. Each is followed by `onAnyUpdate`.
    Event<UpgradeRecipe*> onStart; ///< the timer starts, or goes on after a pause
    Event<UpgradeRecipe*> onSkip;
    Event<UpgradeRecipe*> onEnd;      ///< its time is up
    Event<UpgradeRecipe*> onComplete; ///< the player is collecting the product
    Event<> onGet;                    ///< the player has the product
    Event<> onAnyUpdate;

    int secondsSkipped = 0; ///< seconds that skips took off; -1 after a skip to the end
    int gemsConsumedForSkip = 0;

    void Init(UICraftTable& table); ///< to be called once
    void SetRecipe(CraftTableSlot* slot);
    /// Starts to craft the recipe that `SetRecipe` has set. `currentTime`: how many of the `allTime` seconds are left.
    /// `isLoad`: the craft comes from the save, so its ingredients are already paid.
    void StartCraft(int currentTime, int allTime, bool isLoad);
    void OnGetClick();

    /// Sets whether the player can skip this craft for free. In an empty slot, this counts for the next craft.
    void SetFreeSkip(bool enable);
    void SetEnable(bool enable); ///< sets whether the slot answers to touches
    void ButtonBounce(SceneObject* button);

    State CurrentState() const { return _currentState; }
    bool IsEmpty() const { return !_currentSlot; }
    UpgradeRecipe* Recipe() const; ///< none while the slot is empty
    /// Whether the slot holds an uncollected craft of this recipe.
    bool IsProcess(const UpgradeRecipe* recipe) const;
    ProcessTimer& Timer() const;
    Ref<SceneObject> TargetTutorial() const { return _targetTutorial; }

private:
    void SetState(State state);
    void UpdateFreeSkipButton() const;
    void KeepFreeSkipButton();
    void OnTimerSkipped(float seconds);
    void OnTimerEnded();
    void OnTimerDone();

    /// The first is shown while the slot has a recipe, the second while it is empty.
    Ref<SceneObject> _selectState, _notSelectState;
    Ref<UIResourceSlot> _craftSlot;
    Ref<ProcessTimer> _processTimer;
    Ref<SceneObject> _freeSkipButton; ///< shown in place of the timer's own buttons
    Ref<CountIconPopup> _countIconPopup;
    Ref<SceneObject> _countIconPopupParent; ///< holds the rising "+1", since the slot itself may move meanwhile
    Ref<Group> _canvasGroup;
    Ref<SceneObject> _targetTutorial, _completeIcon;
    Ref<Image> _back;
    Ref<Sprite> _backCraft, _backComplete;

    Ref<UICraftTable> _uiCraftTable;
    Ref<CraftTableSlot> _currentSlot;
    State _currentState = State::None;
    bool _isFreeSkip = false;
    Vector2 _startPopupPos;
};
