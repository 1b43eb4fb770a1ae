/*
 * Listens to the slots of the player's inventory from the first frame on and passes added goods to
 * the `ExpeditionSceneService`, which records them in the expedition's data.
 */
#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/IInventoryBroadcast.hpp"
#include "kernel/services/DiNode.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"

/// Counts whatever goods come into the player's bag as the haul of the level.
class ExpeditionTrackPlayerLootService final : public Component {
public:
    DESCRIBED(ExpeditionTrackPlayerLootService);

protected:
    void OnFirstFrame() override
    {
        _sceneService = DiNodeExternal::Get<ExpeditionSceneService>();
        const Ref player = DiNodeExternal::Get<PlayerRoot>();
        // Without a service or a player nothing is subscribed, so `OnSlotChanged` can use
        // `_sceneService` unchecked.
        if (!_sceneService || !player) return;
        if (const Ref inventory = player->Require<DiNode>().Get<IInventoryBroadcast>())
            inventory->OnSlotChanged.Add(this, &ExpeditionTrackPlayerLootService::OnSlotChanged);
    }

private:
    void OnSlotChanged(const ChangeArgs& change)
    {
        auto* const item = dynamic_cast<CommonItem*>(change.element.Get());
        // Elements that are not a `CommonItem` are ignored. Only additions count: goods that leave
        // the bag do not lower the haul, and only the change is passed on, not the slot's new
        // total.
        if (item && change.type == Items::ChangeType::Add) _sceneService->TrackCollectedItem(*item, change.delta());
    }

    Ref<ExpeditionSceneService> _sceneService;
};
DESCRIBE(ExpeditionTrackPlayerLootService) {}
