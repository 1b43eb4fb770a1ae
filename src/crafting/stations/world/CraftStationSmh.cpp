#include "crafting/shared/Craft.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "resources/nodes/ResourceFinder.hpp"

/// Makes a station a source of all that it can craft, for the player who asks where he gets an item.
class CraftStationSmh final : public Component {
public:
    DESCRIBED(CraftStationSmh);

    void UpdateSmhItems()
    {
        for (const auto& slot : _data->Process().RecipeSlotsData()) {
            InventoryElement* const product = &Craft(*slot->recipe).Product();
            const bool isHere = _data->Process().OwesProduct(slot->recipe.Get());
            if (_addLockedResources || isHere || (slot->isUnlock && !slot->IsMaxCraft()))
                _resourceFinder->AddItem(product, _data->Process().IsReady(slot->recipe.Get()));
            else
                _resourceFinder->RemoveItem(product);
        }
    }

protected:
    void OnWake() override { _data = CraftStationBehaviour::Find(_type); }

    void OnEnabled() override
    {
        if (!_data) return;
        for (Event<>* change : GetChanges()) change->Add(this, &CraftStationSmh::UpdateSmhItems);
        UpdateSmhItems();
    }

    void OnDisabled() override
    {
        if (!_data) return;
        for (Event<>* change : GetChanges()) change->Remove(this, &CraftStationSmh::UpdateSmhItems);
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
