/*
 * Hands both generators their configs at once, but lets them generate only after a delay. The
 * quests come first, then the component that is given to the visit as its quest parent, and the
 * actions last.
 */
#include "engine/time/Tween.hpp"
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/levels/QuestParent.hpp"
#include "expeditions/levels/goals/MainReward.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/branches/ConditionsGenerationConfig.hpp"
#include "spare/quests/ConditionsGenerator.hpp"

/// Has the level's steps, and what happens beside them, made from two assets.
class GenerateQuestsFromConfig final : public MainReward {
public:
    DESCRIBED(GenerateQuestsFromConfig);

    void Init() override
    {
        constexpr float startDelay = 2; // unscaled seconds
        _questParent->SetConfig(_questConfig.Get());
        _actionParent->SetConfig(_actionConfig.Get());
        // Unscaled, so the wait goes on even if game time is slowed or stopped.
        Tween::Call(*this, startDelay, [this] { Generate(); }).Unscaled();
    }

    bool IsOverOnceLeft(bool isGoalReached) const override { return isGoalReached; }

private:
    void Generate() const
    {
        _questParent->Generate();
        // Added to the generator's own object after `Generate` has been called on it. It is
        // created even if there is no visit to receive it.
        QuestParent& counter = _questParent->Owner().AddComponent<QuestParent>();
        if (const Ref visit = DiNodeExternal::Get<ExpeditionSceneService>()) visit->SetQuestParent(counter);
        _actionParent->Generate();
    }

    Ref<ConditionsGenerator> _questParent, _actionParent;
    Ref<ConditionsGenerationConfig> _questConfig, _actionConfig;
};
DESCRIBE(GenerateQuestsFromConfig) { FIELDS(_questParent, _actionParent, _questConfig, _actionConfig); }
