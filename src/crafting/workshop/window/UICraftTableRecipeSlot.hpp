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
/// product. Its button to collect calls the timer's `SetDone`, and then `OnGetClick`.
class UICraftTableRecipeSlot final : public Component {
public:
    DESCRIBED(UICraftTableRecipeSlot);

    enum class State : int { None, Craft, Complete };

    // In the order of a craft's life. Each is followed by `onAnyUpdate`.
    Event<UpgradeRecipe*> onStart; ///< whenever its timer starts or goes on
    Event<UpgradeRecipe*> onSkip;
    Event<UpgradeRecipe*> onEnd;      ///< its time is up
    Event<UpgradeRecipe*> onComplete; ///< the player collects it
    Event<> onGet;                    ///< he has it
    Event<> onAnyUpdate;

    int secondsSkipped = 0; ///< -1 after a skip of all the rest
    int gemsConsumedForSkip = 0;

    void Init(UICraftTable& table); ///< once
    void SetRecipe(CraftTableSlot* slot);
    /// Starts the recipe that was set. Times are seconds. Unless `isLoad` it takes the ingredients and saves.
    void StartCraft(int currentTime, int allTime, bool isLoad);
    void OnGetClick();

    /// Whether the craft that is here, or else the next one, is skipped for free.
    void SetFreeSkip(bool enable);
    void SetEnable(bool enable); ///< whether it answers to touches
    void ButtonBounce(SceneObject* button);

    State CurrentState() const { return _currentState; }
    bool IsEmpty() const { return !_currentSlot; }
    UpgradeRecipe* Recipe() const; ///< none while it is empty
    /// Whether it holds a craft of this recipe that has not been collected.
    bool IsProcess(const UpgradeRecipe* recipe) const;
    ProcessTimer& Timer() const;
    SceneObject* TargetTutorial() const { return _targetTutorial.Get(); }

private:
    void SetState(State state);
    void UpdateFreeSkipButton() const;
    void KeepFreeSkipButton();
    void OnTimerSkipped(float seconds);
    void OnTimerEnded();
    void OnTimerDone();

    Ref<SceneObject> _selectState, _notSelectState; ///< its looks with a recipe and without
    Ref<UIResourceSlot> _craftSlot;
    Ref<ProcessTimer> _processTimer;
    Ref<SceneObject> _freeSkipButton; ///< in place of the timer's own buttons
    Ref<CountIconPopup> _countIconPopup;
    Ref<SceneObject> _countIconPopupParent; ///< holds it while it rises, since the slot may move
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
