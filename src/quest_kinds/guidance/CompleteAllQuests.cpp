#include "engine/time/Tween.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include <algorithm>

/// Skips a quest line up to its final step, without the actions of the steps before that.
class CompleteAllQuests final : public GameAction {
public:
    DESCRIBED(CompleteAllQuests);

    void OnStartAction(SceneObject&) override
    {
        Tween::Call(*this, _delay, [this] { FindFinalStep(); }).Unscaled();
    }

    void FireAction() override
    {
        if (_validator) _validator->CompleteQuestsUpToTheCurrentExcludeItWithSkip();
    }

private:
    void FindFinalStep()
    {
        if (!_sequence) _sequence = DiNodeExternal::Get<ValidatorsSequence>();
        if (!_sequence) return;
        const auto& steps = _sequence->validators();
        const auto last = std::ranges::find_if(steps, [](const auto& step) { return step->IsFinalValidator(); });
        if (last != steps.end()) _validator = *last;
    }

    Ref<ValidatorsSequence> _sequence; ///< none = the main line
    float _delay = 0.3f; ///< unscaled seconds after the step has begun; if it is passed before, nothing is skipped

    Ref<ConditionValidator> _validator;
};
DESCRIBE(CompleteAllQuests) { FIELDS(_sequence, _delay); }
