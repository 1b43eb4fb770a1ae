#include "crafting/shared/Craft.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "resources/nodes/ResourceFinder.hpp"

/// Makes a station a source of all that it can craft, for the player who asks where he gets an item.
class CraftStationSmh final : public Component {
public:
    DESCRIBED(CraftStationSmh);

    void UpdateSmhItems()
    {
        const auto& slots = _data->Process().RecipeSlotsData();
        // First, since several recipes may give the same product.
        for (const auto& slot : slots) _resourceFinder->RemoveItem(&Craft(*slot->recipe).Product());
        for (const auto& slot : slots) {
            const bool isHere = _data->Process().OwesProduct(slot->recipe.Get());
            if (_addLockedResources || isHere || (slot->isUnlock && !slot->IsMaxCraft()))
                _resourceFinder->AddItem(&Craft(*slot->recipe).Product(), _data->Process().IsReady(slot->recipe.Get()));
        }
    }

protected:
    void OnWake() override { _data = CraftStationBehaviour::Find(_type); }

    void OnEnabled() override
    {
        if (!_data) return;
        for (Event<>* change : GetChanges()) change->Add(this, &CraftStationSmh::UpdateSmhItems);
        _data->Process().onRestore.Add(this, &CraftStationSmh::UpdateSmhItems);
        UpdateSmhItems();
    }

    void OnDisabled() override
    {
        if (!_data) return;
        for (Event<>* change : GetChanges()) change->Remove(this, &CraftStationSmh::UpdateSmhItems);
        _data->Process().onRestore.Remove(this, &CraftStationSmh::UpdateSmhItems);
        UpdateSmhItems();
    }

private:
    std::array<Event<>*, 2> GetChanges() const
    {
        return {&_data->Process().onAnyUpdate, &_data->Process().onUnlockWithoutRecipe};
    }

    CraftStationEnumType _type{};
    Ref<ResourceFinder> _resourceFinder;
    bool _addLockedResources = false; ///< offers also recipes that are locked, or at their limit

    Ref<CraftStationInstanceData> _data;
};
DESCRIBE(CraftStationSmh) { FIELDS(_type, _resourceFinder, _addLockedResources); }
