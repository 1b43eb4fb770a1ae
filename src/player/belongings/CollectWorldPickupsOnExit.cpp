#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/pools/PoolObject.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "resources/pickups/AlivePickablesCollection.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

/// Sees to it that the player loses no pickup that he has earned or claimed. He gets them when he leaves the scene or
/// the game, and each save counts them as carried, in case that the system ends the game without a word.
class CollectWorldPickupsOnExit final : public Component {
public:
    DESCRIBED(CollectWorldPickupsOnExit);

protected:
    void OnWake() override
    {
        _aliveCollection = DiNodeExternal::TryGet<AlivePickablesCollection>();
        SceneLoadUtility::onBeforeSceneLoaded.Add(this, &CollectWorldPickupsOnExit::Collect);
        User::GetData().onApplicationQuitBeforeSave.Add(this, &CollectWorldPickupsOnExit::Collect);
        _characterInventory->onCountUnderWay.Add(this, &CollectWorldPickupsOnExit::Count);
    }

private:
    void Collect()
    {
        for (const Ref<PickUpResource>& pickUp : FindHis())
            if (pickUp && pickUp->IsLive()) pickUp->DeliverTo(*_characterInventory);
    }

    void Count(InventoryCollection& underWay)
    {
        for (const Ref<PickUpResource>& pickUp : FindHis()) {
            // A pickup that belongs to the scene or to a stockpile lies there again at the next start, unless it has
            // arrived.
            const bool isPlaced = !pickUp->HasTag(PickUpResource::Tag::IsDrop) && !pickUp->GetComponent<PoolObject>();
            const bool comesBack = isPlaced || pickUp->GetComponent<ResourceCargoObject>();
            if (!comesBack) underWay.Add(pickUp->resourceType(), pickUp->resourceAmount());
        }
    }

    /// Finds pickups that fly to the player, and drops that nobody has claimed.
    std::vector<Ref<PickUpResource>> FindHis() const
    {
        std::vector<Ref<PickUpResource>> his;
        if (!IsLive() || !_aliveCollection) return his;
        for (const Ref<PickUpResource>& pickUp : _aliveCollection->AliveResources()) {
            const Ref claimant = pickUp->Claimant();
            if (claimant ? claimant == _characterInventory.Get() : pickUp->HasTag(PickUpResource::Tag::IsDrop))
                his.push_back(pickUp);
        }
        return his;
    }

    Ref<CharacterInventory> _characterInventory;

    Ref<AlivePickablesCollection> _aliveCollection;
};
DESCRIBE(CollectWorldPickupsOnExit) { FIELDS(_characterInventory); }
