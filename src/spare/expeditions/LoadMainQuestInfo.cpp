#include "engine/platform/Log.hpp"
#include "expeditions/levels/goals/MainReward.hpp"
#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "quests/panel/snapshot/QuestInfoLoader.hpp"

/// The level has no quests of its own: the panel goes on showing the step that is open at home.
class LoadMainQuestInfo final : public MainReward {
public:
    DESCRIBED(LoadMainQuestInfo);

    void Init() override
    {
        const Ref bike = ExpeditionEnterTrigger::Find();
        try {
            QuestInfoLoader::Load(_questParent.Get(), _quest.Get(), bike ? &bike->Owner() : nullptr);
        } catch (const std::exception& error) {
            Log::Warning("Квест не удалось загрузить");
            Log::Warning(error.what());
        }
    }

private:
    Ref<SceneObject> _questParent;
    Ref<SceneObject> _quest; ///< a template; may be missing
};
DESCRIBE(LoadMainQuestInfo) { FIELDS(_questParent, _quest); }
