/*
 * Couples a counter with one item's slot in the bag by listening to both. Each handler measures
 * the difference and corrects only its own side. That correction sets off the other handler, which
 * finds no difference left and stops, so the two don't chase each other.
 */
#include "buildings/water/WaterData.hpp"
#include "items/elements/InventoryElement.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "save/data/DataContainer.hpp"

/// Keeps the `WaterData` and the water in the player's bag equal, whichever changes. At the start the bag is right.
class CharacterInventoryWaterSync final : public Component {
public:
    DESCRIBED(CharacterInventoryWaterSync);
    static constexpr int order = 10;

protected:
    void OnWake() override
    {
        _inventory = GetComponent<CharacterInventory>();
        Owner().RequireInParent<DataContainer>().TryLinkData(_sharedWaterData);
        // Runs before the counter has a listener, so the counter takes over the bag's amount and
        // the bag isn't touched.
        FollowBag();
        _inventory->Collection().OnChanged.Add(this, &CharacterInventoryWaterSync::FollowBag);
        _sharedWaterData->onLevelWaterChanged.Add(this, &CharacterInventoryWaterSync::FollowCounter);
    }

private:
    // With 7 on the counter and 5 in the slot this gives 2. No slot counts as 0.
    int CountLacking() const
    {
        const auto slot = _inventory->Collection().GetSlot(_waterItem);
        return _sharedWaterData->CurrentWaterCount - (slot ? slot->amount : 0);
    }

    void FollowBag()
    {
        // Skips a difference of 0, since `AddWater` raises its event even then.
        if (const int lacking = CountLacking(); lacking != 0) _sharedWaterData->AddWater(-lacking);
    }

    void FollowCounter()
    {
        const int lacking = CountLacking();
        if (lacking > 0) _inventory->Collection().Add(_waterItem, lacking);
        if (lacking < 0) _inventory->Collection().Remove(_waterItem, -lacking);
    }

    Ref<InventoryElement> _waterItem;

    Ref<WaterData> _sharedWaterData;
    Ref<CharacterInventory> _inventory;
};
DESCRIBE(CharacterInventoryWaterSync) { FIELDS(_waterItem); }
