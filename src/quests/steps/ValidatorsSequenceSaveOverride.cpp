#include "engine/data/GameFile.hpp"
#include "engine/data/Scenes.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveService.hpp"
#include "save/scenes/SceneLoadUtility.hpp"

/// An update may bring new steps into a part of the quest line that the player has left behind. This marks them as
/// done, so that he is not sent back.
class ValidatorsSequenceSaveOverride final : public Component {
public:
    DESCRIBED(ValidatorsSequenceSaveOverride);
    static constexpr int order = -100;

protected:
    void OnWake() override
    {
        const Ref saves = DiNodeExternal::Get<SaveService>();
        const auto* const line = Scenes::FindComponent<ValidatorsSequence>();
        if (!saves || !line || saves->GetSceneSaveVersion() == GameFile::Get().version) return;

        auto steps = ConditionValidator::FindAllBelow(line->Owner());
        for (const auto& step : steps) step->LoadData();
        if (!HasLeftThisSceneBehind())
            while (!steps.empty() && !steps.back()->IsDone()) steps.pop_back();
        for (const auto& step : steps) step->OverrideConditionsSavesAsDone();
    }

private:
    static bool HasLeftThisSceneBehind()
    {
        const std::string previous = SceneLoadUtility::GetPreviousSceneName();
        return !previous.empty() && SceneLoadUtility::GetIndexScene() < SceneLoadUtility::GetSceneIDByName(previous);
    }
};
DESCRIBE(ValidatorsSequenceSaveOverride) {}
