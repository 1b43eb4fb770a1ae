/*
 * Waits a moment after its step has begun, then hands the quest panel what to watch and what to
 * say, and refreshes the latter as the conditions report progress. Text, picture and resource key
 * come from its own fields or from the step's conditions. The steps of a scene share one pending
 * entry, so a new step can cancel one that is still waiting. FireAction ends both the wait and the
 * listening before it lets the panel celebrate.
 */
#include "quests/panel/ShowQuestPanel.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "quests/conditions/IConditionHasName.hpp"
#include "quests/conditions/IConditionHasSprite.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionUseResources.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(ShowQuestPanel)
{
    FIELDS(_tryFindText, _tryFindSprite, _text, _localizationKeyQuest, _fontSize, _fontSizeMin, _showProgressBar,
           _sprite, _spriteBackground, _useTutorial, _ignoreCounter, _ignoreProgressCounters, _additionalRequirements);
}

/// The step that waits to be shown. A scene has one: the step that begins last takes the place of the one before.
struct PanelRoutineData final : Object {
    // Kept with the id, because a routine is stopped through the validator that started it.
    Ref<ConditionValidator> host;
    RoutineId routine = 0;
};

template <class T> T* ShowQuestPanel::FindCondition() const
{
    // Of several matching conditions the first counts; without one the result is null, which
    // callers must check.
    const std::vector<T*> found = conditionValidator->conditionArray().GetConditions<T>();
    return found.empty() ? nullptr : found.front();
}

// ---- With its step

void ShowQuestPanel::OnStartAction(SceneObject& owner)
{
    if (IsInstantDone()) return;
    LocalizationConfig::CheckKey(_localizationKeyQuest, &owner);
    // A validator that was given through `SetValidator` is kept.
    if (!conditionValidator) conditionValidator = owner.GetComponent<ConditionValidator>();
    _questInfoPanel = UIManager::GetModule<UIQuestInfo>();
    if (!conditionValidator || !_questInfoPanel) return;
    BorrowFromConditions();
    ShowSoon();
}

void ShowQuestPanel::BorrowFromConditions()
{
    // This overwrites `_text` itself: "Find [res]" with the name "Wood" stays "Find Wood", even if
    // the condition gives another name later.
    if (const auto* named = FindCondition<IConditionHasName>(); named && _tryFindText)
        _text = StringUtilities::Replace(_text, QuestInfo::resourceMark, named->name());
    if (const auto* pictured = FindCondition<IConditionHasSprite>(); pictured && _tryFindSprite)
        _sprite = pictured->sprite();
}

void ShowQuestPanel::ShowSoon()
{
    constexpr float delay = 1; // seconds, in which the step before is ticked off
    auto& pending = DiNodeExternal::CreateOrGet<PanelRoutineData>();
    // If one step begins at 0 s and the next at 0.4 s, the first is stopped here and only the
    // second appears, at 1.4 s.
    if (pending.host) pending.host->StopRoutine(pending.routine);
    pending.host = conditionValidator;
    // The id is stored twice: in `pending` for the next step to cancel, and in `_routine` for
    // FireAction. The action may be gone when the delay ends, hence the check of `self`.
    pending.routine = _routine = conditionValidator->DelayCall(delay, [self = Ref(this)] {
        if (self) self->ShowFirst();
    });
}

void ShowQuestPanel::ShowFirst()
{
    const auto counts = GetProgressCount();
    _questInfoPanel->Show({GetRequirements(), counts});
    // With neither a bar nor counts there is no progress to refresh, so the step doesn't listen.
    if (_showProgressBar || !counts.empty())
        conditionValidator->conditionArray().onProgress.Add(this, &ShowQuestPanel::OnProgressChanged);
    // This comes before GetQuestInfo, which copies the key.
    if (const auto* counted = FindCondition<IConditionUseResources>())
        _localizationResourceKey = counted->GetLocalizationKeyResource();
    _questInfoPanel->ContentUpdate(GetQuestInfo());
}

void ShowQuestPanel::OnProgressChanged()
{
    QuestInfo info = GetQuestInfo();
    // Changes only this copy, so `_useTutorial` keeps its value and the flag is cleared anew at
    // every progress report.
    info.useTutorial = false; // the player has understood
    _questInfoPanel->ContentUpdate(info);
}

void ShowQuestPanel::FireAction()
{
    // False if OnStartAction found no validator or panel, or returned before it looked for the
    // panel.
    const bool hasBegun = conditionValidator && _questInfoPanel;
    if (hasBegun) { // also a step that is skipped must not bring its text back
        conditionValidator->StopRoutine(_routine);
        conditionValidator->conditionArray().onProgress.Remove(this, &ShowQuestPanel::OnProgressChanged);
    }
    // Comes after the clean-up, so that a step which began normally but counts as instant by now
    // still stops its routine and its listening.
    if (IsInstantDone()) return Log::Info("Instance Skip");
    if (hasBegun) _questInfoPanel->Complete();
}

// ---- What the panel shows

std::vector<std::shared_ptr<IRequirement>> ShowQuestPanel::GetRequirements() const
{
    // A copy, or each call would add the conditions' requirements to the configured ones again.
    std::vector<std::shared_ptr<IRequirement>> requirements = _additionalRequirements;
    for (auto* condition : conditionValidator->conditionArray().GetConditions<IConditionQuestPanelRequirement>()) {
        const std::shared_ptr<IRequirement> requirement = condition->GetRequirements();
        // For a null requirement the cast gives null as well, so the check in the next line is
        // what drops it.
        const bool isIgnored = _ignoreCounter && dynamic_cast<QuestResourcesRequirment*>(requirement.get());
        if (requirement && !isIgnored) requirements.push_back(requirement);
    }
    return requirements;
}

std::vector<Ref<IConditionProgressCount>> ShowQuestPanel::GetProgressCount() const
{
    if (_ignoreProgressCounters) return {};
    const auto counts = conditionValidator->conditionArray().GetConditions<IConditionProgressCount>();
    return {counts.begin(), counts.end()};
}

QuestInfo ShowQuestPanel::GetQuestInfo(bool hideProgressBar)
{
    if (hideProgressBar) _showProgressBar = false;
    // Without the bar `progress` is -1, at which QuestProgressBar hides its sliders and, if there
    // are no counts, leaves the figure empty.
    return {.text = _text,
            .localizationKeyQuest = _localizationKeyQuest,
            .localizationKeyResource = _localizationResourceKey,
            .sprite = _sprite,
            .spriteBackground = _spriteBackground,
            .fontSize = float(_fontSize),
            .fontSizeMin = float(_fontSizeMin),
            .progress = _showProgressBar ? conditionValidator->Progress() : QuestInfo::noProgress,
            .useTutorial = _useTutorial,
            .showProgressBar = _showProgressBar};
}
