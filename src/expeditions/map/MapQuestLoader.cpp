#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/UIExpeditionLocation.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "quests/panel/snapshot/QuestInfoLoader.hpp"
#include "ui/UIManager.hpp"

/// Shows the quest of the home scene on the world map. Its hint flies to the place where it is played, or first to one
/// that has what he still lacks for it.
class MapQuestLoader final : public Component {
public:
    DESCRIBED(MapQuestLoader);

protected:
    void OnFirstFrame() override
    {
        _expeditionMap = DiNodeExternal::Get<ExpeditionMap3d>();
        const auto saved =
            QuestInfoLoader::TryLoadWithCustomSMH(Owner(), nullptr, [this] { OnSmh(); }, /*loadOnlyAsRead*/ true);
        if (saved) _quest = *saved;
        if (const Ref panel = UIManager::GetModule<UIQuestInfo>()) panel->SetIgnoreParentCanvasGroups();
    }

private:
    void OnSmh() const
    {
        if (UIExpeditionLocation* const source = FindSourceOfMissing()) return source->FlyHere();
        if (_quest.QuestScenePath.empty()) return;
        for (const Ref<UIExpeditionLocation>& marker : _expeditionMap->Locations())
            if (marker->Scene().Is(_quest.QuestScenePath)) return marker->FlyHere();
    }

    UIExpeditionLocation* FindSourceOfMissing() const
    {
        QuestSerializedInfo shown;
        ReadRecord(shown, _quest.QuestInfoSerialized);
        for (const auto& requirement : shown.CreateRequirements()) {
            const auto* const price = dynamic_cast<const QuestResourcesRequirment*>(requirement.get());
            for (const Ref<CommonItem>& item : _onlyOnTrips)
                if (price && price->remainedResources().GetElementsCount(item) > 0)
                    return _expeditionMap->FindSource(*item);
        }
        return nullptr;
    }

    std::vector<Ref<CommonItem>> _onlyOnTrips; ///< what he never finds at home

    Ref<ExpeditionMap3d> _expeditionMap;
    QuestSaveData _quest; ///< empty when there is none
};
DESCRIBE(MapQuestLoader) { FIELDS(_onlyOnTrips); }
