/*
 * Takes units out of the grid: as copies handed to the caller, for good, or because an object has
 * gone back to the pool. `RemoveUnits` lowers the object's amount and `_cacheFillSlots` together.
 * It must run before an emptied object is destroyed, so that `OnObjectRemoved` has nothing left to
 * subtract a second time. The checks come last: they raise the events about free slots, and
 * `EndIfEmpty` may then destroy the whole stockpile.
 */
#include "engine/render/particles/ParticleSystem.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/assets/AssetDictionary.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/pools/PoolService.hpp"
#include "kernel/pools/VisualEffectPoolObject.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/SaveableExtension.hpp"

bool ResourcesCargo::TakeResource(const InventoryElement& resourceType,
                                  std::vector<Ref<ResourceCargoObject>>& resources, int amount)
{
    resources.clear();
    // All or nothing: with too few units in stock nothing is taken, and `resources` comes back
    // empty.
    if (!_hasGrid || GetItemCount(resourceType) < amount) return false;
    for (const CargoCell cell : _grid.Cells(CargoGrid::Order::YXZ) | std::views::reverse) {
        if (amount <= 0) break;
        ResourceCargoObject* const object = _grid.At(cell);
        if (!object || object->Data().Get() != &resourceType) continue;
        // The caller gets a copy that never enters the grid. For 7 units from objects of 5 and 5,
        // the first gives 5 and is destroyed, the second gives 2 and keeps 3, and the copies hold
        // 5 and 2.
        ResourceCargoObject& copy = CreateObjectAt(*object->Data(), cell, true);
        const int taken = RemoveUnits(*object, amount);
        amount -= taken;
        copy.amountData.SetAllAmount(taken, taken);
        if (_look.hideOutline) copy.SetOutlined(true);
        resources.push_back(&copy);
        if (object->amountData.FilledAmount() == 0) object->Destroy();
        CheckSlotsChanges();
        onUpdateAmount();
    }
    return true;
}

bool ResourcesCargo::RemoveResource(const InventoryElement& resource, bool destroy, int amount)
{
    for (const CargoCell cell : _grid.Cells(CargoGrid::Order::XZY)) {
        if (amount <= 0) break;
        ResourceCargoObject* const object = _grid.At(cell);
        if (!object || object->Data().Get() != &resource) continue;
        amount -= RemoveUnits(*object, amount);
        // Without `destroy` the emptied object only leaves its cell and lives on.
        if (object->amountData.FilledAmount() == 0) destroy ? object->Destroy() : _grid.Put(cell, nullptr);
        CheckAfterRemoval();
        onResourceRemove();
        onUpdateAmount();
    }
    // Unlike `TakeResource`, this removes what there is: with 5 asked for and 3 stored, 3 go and
    // the result is false.
    return amount <= 0;
}

void ResourcesCargo::RemoveResources(const CommonItem* resource, int count)
{
    for (int left = std::min(count != 0 ? count : 1, FillSlots()); left > 0; --left)
        RemoveResource(resource ? *resource : *_cargoResourceType, true);
}

void ResourcesCargo::RemoveAllResources()
{
    if (!_hasGrid) return;
    for (ResourceCargoObject* object : _grid.Objects(CargoGrid::Order::XZY)) {
        // The object still holds its units here; `OnObjectRemoved` subtracts them from
        // `_cacheFillSlots`.
        object->Destroy();
        onResourceRemove();
    }
    CheckAfterRemoval();
}

static void PlayCargoRemovalEffect(Vector3 position)
{
    SceneObject& original = (*RootDatabase::Get<ParticleSystemDictionarySO>())["Character_show"].Owner();
    auto& effect = PoolService::Instantiate<VisualEffectPoolObject>(original, position, Quaternion());
    // The size comes from the original, not from the pooled effect, which would shrink further at
    // each reuse: an original of 3 gives 1 every time.
    effect.Owner().SetLocalScale(original.GetLocalScale() / 3);
    effect.Owner().SetActive(true);
    effect.PlayImpact();
}

void ResourcesCargo::RemoveLastResourceWithFX(int amount)
{
    for (const CargoCell cell : _grid.Cells(CargoGrid::Order::XZY) | std::views::reverse) {
        if (amount <= 0) break;
        ResourceCargoObject* const object = _grid.At(cell);
        if (!object) continue;
        PlayCargoRemovalEffect(GetResourcePosition(cell));
        amount -= RemoveUnits(*object, amount);
        if (object->amountData.FilledAmount() == 0) object->Destroy();
        CheckAfterRemoval();
    }
}

void ResourcesCargo::RemoveResourcePerTick(float tick)
{
    // The old timer must go first, or both would remove units.
    _removalPerTick.Kill();
    _removalPerTick = Tween::Call(*this, tick, [this] { RemoveLastResourceWithFX(); }).Repeat();
}

// ---- What follows every removal

/// Returns how many units the object had to give.
int ResourcesCargo::RemoveUnits(ResourceCargoObject& object, int atMost)
{
    const int removed = std::min(object.amountData.FilledAmount(), atMost);
    _cacheFillSlots -= removed;
    object.amountData.RemoveFilledAmount(removed);
    return removed;
}

/// To be called when an object has gone back to the pool, with whatever units it still had.
void ResourcesCargo::OnObjectRemoved(const ResourceCargoObject& object)
{
    const std::optional<CargoCell> cell = _grid.Find(object);
    // Objects made only for show have no cell and were never counted.
    if (!cell) return;
    _cacheFillSlots -= object.amountData.FilledAmount();
    _grid.Put(*cell, nullptr);
    CheckAfterRemoval();
    onResourceRemove();
}

void ResourcesCargo::OnElementRemoved()
{
    constexpr float minorDelay = 0.01f;
    Tween::Call(*this, minorDelay, [this] {
        CheckAfterRemoval();
        onElementRemoved();
    });
}

void ResourcesCargo::CheckAfterRemoval()
{
    CheckSlotsChanges();
    EndIfEmpty();
}

void ResourcesCargo::EndIfEmpty()
{
    if (!destoyIfBecameEmpty || !_isInit || FillSlots() > 0) return;
    // Or the next start would bring its last units back, or take it for a new one.
    _onStartGenerated = true;
    // Has to follow the flag above, which `Save` writes into the record.
    if (_save) SaveableExtension::ForceSave(*this);
    Destroy();
}

void ResourcesCargo::CheckSlotsChanges()
{
    if (_isFull && !IsFull()) {
        // Cleared before the event, which is thus raised once each time the pile stops being full.
        _isFull = false;
        onCargoHasEmptySlot();
        if (FillSlots() == 0) onCargoEmpty();
    }
    onSlotsChanges();
}
