#pragma once
#include "engine/object/Routine.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/panel/QuestInfo.hpp"

class UIQuestInfo;

/// Shows its quest step on the quest panel, from a moment after the step has begun until it is passed.
class ShowQuestPanel final : public GameAction {
public:
    DESCRIBED(ShowQuestPanel);
    void OnStartAction(SceneObject& owner) override;
    void FireAction() override;
    bool EndsWithStep() const override { return true; }

    const std::string& Text() const { return _text; }
    const std::string& LocalizationKeyQuest() const { return _localizationKeyQuest; }

    // For callers that fill the panel themselves. They call `SetValidator` first.
    void SetValidator(ConditionValidator& validator) { conditionValidator = &validator; }
    std::vector<std::shared_ptr<IRequirement>> GetRequirements() const;
    std::vector<Ref<IConditionProgressCount>> GetProgressCount() const;
    /// `hideProgressBar`: leaves out the progress bar, now and at later calls.
    QuestInfo GetQuestInfo(bool hideProgressBar = false);

private:
    template <class T> T* FindCondition() const;
    void BorrowFromConditions();
    void ShowSoon();
    void ShowFirst();
    void OnProgressChanged();

    bool _tryFindText = false;   ///< replaces "[res]" in the text by the name that a condition gives
    bool _tryFindSprite = false; ///< takes the picture from the first condition that has one
    std::string _text, _localizationKeyQuest;
    int _fontSize = 20, _fontSizeMin = 6;
    /// False: hides the bar and the percentage. Where the conditions count, a "0/4" stays and never rises, so hide that
    /// with `_ignoreProgressCounters`, too.
    bool _showProgressBar = true;
    Ref<Sprite> _sprite, _spriteBackground;
    bool _useTutorial = false;   ///< lets a hand point at the hint button until the player taps it or makes progress
    bool _ignoreCounter = false; ///< hides the row of items that the step asks for
    bool _ignoreProgressCounters = false; ///< shows a percentage, even where the conditions count
    std::vector<std::shared_ptr<IRequirement>> _additionalRequirements;

    std::string _localizationResourceKey;
    Ref<UIQuestInfo> _questInfoPanel;
    RoutineId _routine = 0; ///< waits before the panel shows the step
};
