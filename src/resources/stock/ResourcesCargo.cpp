/*
 * Keeps the grid of a stockpile, its counts and its room, and closes gaps in it. OnWake builds the
 * grid and applies the level; a little after the first frame the save is loaded, and Init then
 * fills the stockpile if needed and raises OnInit. Room is kept in two measures, units in
 * `_maxSlotsCount` and cells in `_grid`, and a change of level sets both.
 */
#include "resources/stock/ResourcesCargo.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/canvas/Image.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/assets/RemoteExtension.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "resources/stock/ResourceCargoObject.hpp"

DESCRIBE(CargoObjectLook)
{
    FIELDS(hideViews, hideOutline, _modifyResourceScale, _resourceScale, _modifyResourceRotation, _resourceRotation,
           _modifyResourceRadius, _triggerRadius);
}
DESCRIBE(ResourcesCargo)
{
    FIELDS(_cargoResourceType, _config, maxResources, _addAxis, _maxVisualStack, collectableResources,
           playerCanAddResources, destoyIfBecameEmpty, fullAtStart, moveResourcesByY, _save, debug, source, _layout,
           _look, _addSound, _factoryLoad, _resourceSprite);
    OPERATIONS(SetPlayerCanAddResources, RemoveAllResources, RemoveLastResourceWithFX, RemoveResourcePerTick,
               StopRemoveResourcesPerTick, OnElementRemoved, IncreaseHeightCapacity, LevelUp, Destroy);
}

// ---- Start

void ResourcesCargo::OnWake()
{
    // The grid must exist before Apply, which skips a stockpile whose count is still -1.
    SetCapacity(maxResources, true);
    if (Config()) _config->Apply(this);
    if (_resourceSprite && _cargoResourceType) _resourceSprite->SetSprite(_cargoResourceType->icon());
}

void ResourcesCargo::OnEnabled()
{
    if (moveResourcesByY) _compaction = StartRoutine(MoveResourcesIfHaveSpaceUnder());
}

void ResourcesCargo::OnFirstFrame()
{
    // Seconds in which its building raises its level: what does not fit at the load is lost.
    constexpr float timeToRaiseLevels = 0.4f;
    Tween::Call(*this, timeToRaiseLevels, [this] {
        Load();
        Init();
    });
}

void ResourcesCargo::Init()
{
    // The exchange marks the filling as done, so it is not repeated. With 3 cells, 4 units per
    // object and room for 10, this asks for 12 units, and AddResources stops at 10.
    if (fullAtStart && !std::exchange(_onStartGenerated, true))
        AddResources(nullptr, _resourceAmount * _grid.CellCount());
    _isInit = true;
    OnInit();
    if (_onStartGenerated) EndIfEmpty();
}

void ResourcesCargo::SetResource(CommonItem* resource) { _cargoResourceType = resource; }
Ref<Sprite> ResourcesCargo::GetResourceSprite() const
{
    return _resourceSprite ? _resourceSprite->GetSprite() : nullptr;
}

// ---- Units

int ResourcesCargo::GetFillSlotsCount(bool recalculate) const
{
    if (!_hasGrid) return -1;
    // The cap keeps free room from going below zero when the room shrinks under what is stored.
    // With 12 units in the grid and room for 10, this gives 10, while a recalculation gives 12.
    if (!recalculate) return std::min(_cacheFillSlots, _maxSlotsCount);
    int count = 0;
    for (const ResourceCargoObject* object : _grid.Objects()) count += object->amountData.FilledAmount();
    return count;
}

int ResourcesCargo::GetFreeSlotsCount(bool forceRecalculate) const
{
    return _hasGrid ? _maxSlotsCount - GetFillSlotsCount(forceRecalculate) : -1;
}

int ResourcesCargo::GetItemCount(const InventoryElement& item) const
{
    int count = 0;
    for (const ResourceCargoObject* object : _grid.Objects())
        if (object->Data().Get() == &item) count += object->amountData.FilledAmount();
    return count;
}

std::vector<int> ResourcesCargo::GetListCountFromAmount(int count, bool forceRecalculateFreeSlots) const
{
    std::vector<int> portions;
    // 8 units with room for 7 and 3 per object become 3, 3, 1. The loop ends because
    // `_resourceAmount` is at least 1; a portion of 0 would keep it running forever. Before
    // waking, the room is -1 and the list stays empty.
    for (int left = std::min(count, GetFreeSlotsCount(forceRecalculateFreeSlots)); left > 0; left -= portions.back())
        portions.push_back(std::min(left, _resourceAmount));
    return portions;
}

// ---- Room

Ref<ResourceCargoConfig> ResourcesCargo::Config()
{
    // The level is stored in the config, so without a copy LevelUp would raise every stockpile
    // that shares the asset.
    if (_config && !_ownConfig) {
        _ownConfig = RemoteExtension::CreateInstance(*_config);
        _config = _ownConfig.get();
    }
    return _config;
}

void ResourcesCargo::LevelUp() { Config()->LevelUp(this); }

void ResourcesCargo::SetResourceAmount(int amount)
{
    if (!_hasGrid && amount > 0) Log::Warning("On Set Resource Amount resourcesObjects = null", this);
    _resourceAmount = std::max(amount, 1);
    for (ResourceCargoObject* object : _grid.Objects()) object->amountData.SetAllAmount(_resourceAmount);
}

void ResourcesCargo::SetCapacity(CargoCell capacity, bool newArray, int capacityCount)
{
    if (newArray) RemoveAllResources();
    _grid.Resize(capacity);
    _hasGrid = true;
    // Read back, since the grid can stay larger than asked to keep cells that its objects need.
    maxResources = _grid.Size();
    _capacity = capacityCount != 0 ? capacityCount : _grid.CellCount();
    _layout.FitPlatform(maxResources);
    onCapacityChanged();
}

void ResourcesCargo::SetAxisCapacity(int capacity, Axis growAxis)
{
    if (growAxis != Axis::None) SetCapacity(CargoGrid::SizeFor(capacity, maxResources, growAxis), true, capacity);
}

void ResourcesCargo::ResizeAxisCapacity(int capacity, Axis growAxis)
{
    if (growAxis == Axis::None) return;
    // Objects must sink before the resize: one left high above a gap would keep its layer in the
    // grid.
    CloseGaps();
    SetCapacity(CargoGrid::SizeFor(capacity, maxResources, growAxis), false, capacity);
    // SetCapacity has fitted the platform anew, so the resting points may have shifted.
    for (const CargoCell cell : _grid.Cells(CargoGrid::Order::XYZ))
        if (ResourceCargoObject* const object = _grid.At(cell)) object->Owner().SetPosition(GetResourcePosition(cell));
    CheckSlotsChanges();
}

void ResourcesCargo::IncreaseHeightCapacity(int addCapacity)
{
    // Before waking this does nothing, as SetCapacity would create the grid and make the counts
    // look valid too early.
    if (_hasGrid) SetCapacity({maxResources.x, maxResources.y + addCapacity, maxResources.z}, false);
}

// ---- Closing gaps

bool ResourcesCargo::IsInView() const
{
    // Tests only the stockpile's own position, not the extent of the pile.
    return CameraExtensions::IsInFrustum(Owner().GetPosition(), CameraHandler::GetInstance().mainCamera.Get());
}

Routine ResourcesCargo::MoveResourcesIfHaveSpaceUnder()
{
    constexpr float pause = 0.2f, dropTime = 0.15f;
    for (;;) {
        co_await Seconds{pause};
        // A stockpile out of view keeps its gaps until it is seen. A drop is shorter than the
        // pause, so it is over before the next pass starts.
        if (FillSlots() > 0 && IsInView()) CloseGaps(dropTime);
    }
}

void ResourcesCargo::CloseGaps(float dropTime)
{
    for (CargoCell cell : _grid.Cells(CargoGrid::Order::XZY)) {
        // With 4 layers, y = 0, 1, 2, 3 becomes 3, 2, 1, 0.
        cell.y = maxResources.y - 1 - cell.y; // each column from its top
        // A claimed object is on its way to a collector, and a drop would pull it back.
        if (!_grid.At(cell) || _grid.At(cell)->IsClaimed()) continue;
        if (const std::optional<CargoCell> gap = _grid.FindFreeCellBelow(cell))
            MoveResourceInsideCargo(cell, *gap, dropTime);
    }
}

void ResourcesCargo::MoveResourceInsideCargo(CargoCell currentPos, CargoCell newPos, float dropTime)
{
    ResourceCargoObject& object = *_grid.At(currentPos);
    // The cell at `currentPos` must be filled and `newPos` free. Only the cell changes; the units
    // stay the same, so the counts need no update.
    _grid.Put(currentPos, nullptr);
    _grid.Put(newPos, &object);
    // An object that was still flying in is neither turned rightly nor hidden yet.
    object.MoveTo(GetResourcePosition(newPos), _look.Rotation(_layout.Holder().GetRotation()), dropTime);
    if (_look.hideViews) object.Owner().SetActive(false);
    onMoveInsideCargo();
}
