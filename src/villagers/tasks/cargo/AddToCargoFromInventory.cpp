#include "engine/behaviour/Task.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// Throws what he carries onto a stockpile, as far as that has room.
class AddToCargoFromInventory final : public ActionTask<CharacterInventory> {
public:
    DESCRIBED(AddToCargoFromInventory);

protected:
    void OnExecute() override { Cargo ? StartRoutine(Transfer()) : EndAction(false); }

private:
    int CountToGive() const
    {
        const auto slot = Agent().Collection().GetSlot(Item.Get());
        const int held = slot ? slot->amount : 0;
        return GetAll ? held : std::min(held, DynamicCount.isGiven ? DynamicCount.Get() : Count);
    }

    Routine Transfer()
    {
        constexpr float flightTime = 0.5f, pause = 0.1f;
        const std::vector<int> chunks = Cargo->GetListCountFromAmount(CountToGive());
        for (const int wanted : chunks) {
            const int chunk = Cargo ? std::min(wanted, Cargo->GetFreeSlotsCount()) : 0; // others may have filled it
            if (chunk < 1) break;
            Agent().Collection().Remove(Item.Get(), chunk);
            Cargo->AddResourceAndTween(*Item, Agent().Owner().GetPosition(), flightTime, chunk);
            co_await Seconds{pause};
        }
        EndAction(true);
    }

    Required<Ref<ResourcesCargo>> Cargo;
    Required<Ref<CommonItem>> Item;
    Parameter<int> DynamicCount; ///< replaces `Count`, where it is given
    int Count = 0;               ///< pieces
    bool GetAll = false;         ///< throws all that he has of the item
};
DESCRIBE(AddToCargoFromInventory) { FIELDS(Cargo, Item, DynamicCount, Count, GetAll); }
