#pragma once
#include "engine/object/Routine.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/panel/QuestInfo.hpp"

struct GoodsCount;
class UIQuestInfo;

/// Lets the quest panel tell of its step: a moment after the step has begun, as it goes on, and when it is passed.
class ShowQuestPanel final : public GameAction {
public:
    DESCRIBED(ShowQuestPanel);
    void OnStartAction(SceneObject& owner) override;
    void FireAction() override;

    const std::string& Text() const { return _text; }
    const std::string& LocalizationKeyQuest() const { return _localizationKeyQuest; }

    // For those who fill the panel themselves; they name the step first.
    void SetValidator(ConditionValidator& validator) { conditionValidator = &validator; }
    std::vector<std::shared_ptr<IRequirement>> GetRequirements() const;
    std::vector<Ref<IConditionProgressCount>> GetProgressCount();
    /// `hideProgressBar`: from now on.
    QuestInfo GetQuestInfo(bool hideProgressBar = false);

private:
    template <class T> T* FindCondition() const;
    void BorrowFromConditions();
    void ShowSoon();
    void ShowFirst();
    void CountGoods();
    void OnProgressChanged();

    bool _tryFindText = false;   ///< "[res]" in the text becomes the name that the first such condition has
    bool _tryFindSprite = false; ///< the picture is that of the first condition that has one
    std::string _text, _localizationKeyQuest;
    int _fontSize = 20, _fontSizeMin = 6;
    bool _showProgressBar = true;
    Ref<Sprite> _sprite, _spriteBackground;
    bool _useTutorial = false;            ///< a hand points at the hint button until that is tapped or the step moves
    bool _ignoreCounter = false;          ///< no row of the items that the conditions need
    bool _ignoreProgressCounters = false; ///< a percentage, even where the conditions count
    bool _countsGoods = false;            ///< the bar tells what he has of the price that the step asks for
    std::vector<std::shared_ptr<IRequirement>> _additionalRequirements;

    std::shared_ptr<GoodsCount> _goods;
    std::string _localizationResourceKey;
    Ref<UIQuestInfo> _questInfoPanel;
    RoutineId _routine = 0; ///< waits for the first showing
};
