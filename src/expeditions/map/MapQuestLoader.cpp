#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/UIExpeditionLocation.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/snapshot/QuestInfoLoader.hpp"
#include "ui/UIManager.hpp"

/// Shows the quest of the home scene on the world map. Its hint flies to the place where it is played.
class MapQuestLoader final : public Component {
public:
    DESCRIBED(MapQuestLoader);

protected:
    void OnFirstFrame() override
    {
        _expeditionMap = DiNodeExternal::Get<ExpeditionMap3d>();
        const auto saved = QuestInfoLoader::TryLoadWithCustomSMH(
            Owner(), nullptr, [this] { OnSmh(); }, /*loadOnlyAsRead*/ true);
        if (saved) _questScenePath = saved->QuestScenePath;
        if (auto* panel = UIManager::GetModule<UIQuestInfo>()) panel->SetIgnoreParentCanvasGroups();
    }

private:
    void OnSmh() const
    {
        if (_questScenePath.empty()) return;
        for (const Ref<UIExpeditionLocation>& marker : _expeditionMap->Locations())
            if (marker->Scene().Is(_questScenePath)) return marker->FlyHere();
    }

    Ref<ExpeditionMap3d> _expeditionMap;
    std::string _questScenePath;
};
DESCRIBE(MapQuestLoader) {}
