#include "engine/object/Copier.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/actions/GameAction.hpp"

/// Leaves the player with exactly so many of an item, also when he had more. With `_atStart`, a restart or a trip adds
/// what he lacks by then, but takes nothing away. A step that passes again at a load changes nothing. Equipment follows
/// its own rules.
class AddQuestItems final : public GameAction {
public:
    DESCRIBED(AddQuestItems);

    void OnStartAction(SceneObject&) override
    {
        if (_atStart) Add();
    }
    void FireAction() override
    {
        if (!_atStart) Add();
    }

private:
    void Add() const
    {
        const Ref inventory = PlayerRoot::FindPart<CharacterInventory>();
        if (!inventory || !_item || IsRepeated()) return;
        const auto difference = Copier().CopyOwned(*_item);
        difference->SetAmount(_item->Amount() - inventory->Collection().GetAmount(_item->Element()));
        const bool hasBegunBefore = _atStart && !IsFirstRun();
        if (hasBegunBefore && difference->Amount() < 0) return; // he has collected them since
        if (difference->Amount() != 0)
            difference->AddSlot(inventory->Collection(), inventory->Owner().GetComponentInParent<IDiNode>());
    }

    std::shared_ptr<ISerializedInventoryItem> _item;
    bool _atStart = false; ///< acts when the step begins; false: when it is passed
};
DESCRIBE(AddQuestItems) { FIELDS(_item, _atStart); }
