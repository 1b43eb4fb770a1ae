/*
 * Adds units of an item to a stockpile and decides which object in the grid holds them. The calls
 * lead to `Add`, with a `Flight` when the units should be seen to arrive. `Add` looks for an
 * object with room, then lets a pile at its visual limit absorb the units, and at last fills a
 * free cell. `AddUnits` raises the object's amount and `_cacheFillSlots` together, as
 * `RemoveUnits` lowers both.
 */
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// How added units are seen to arrive.
struct ResourcesCargo::Flight {
    Vector3 start;
    float seconds;
    ResourceCargoObject* object = nullptr; ///< none = a new one
};

bool ResourcesCargo::AddResource(CommonItem& resource, int amount) { return Add(resource, amount, nullptr); }

bool ResourcesCargo::AddResourceAndTween(CommonItem& resource, Vector3 startPos, float tweenSpeed, int amount)
{
    const Flight flight{startPos, tweenSpeed};
    return Add(resource, amount, &flight);
}

bool ResourcesCargo::AddResourceAndTween(ResourceCargoObject& cargoObject, int amount)
{
    constexpr float flightTime = 0.5f;
    const Flight flight{(_factoryLoad ? *_factoryLoad : Owner()).GetPosition(), flightTime, &cargoObject};
    return Add(*cargoObject.Data(), amount, &flight);
}

void ResourcesCargo::AddResources(CommonItem* resource, int count)
{
    // A `count` of 0 is taken as 1. Without a `resource`, `_cargoResourceType` must be set.
    for (const int portion : GetListCountFromAmount(count != 0 ? count : 1))
        AddResource(resource ? *resource : *_cargoResourceType, portion);
}

void ResourcesCargo::GenerateResourcesPeriod(CommonItem& resource, int count, float startDelay)
{
    StartRoutine(Generate(&resource, count, startDelay));
}

// The item comes as a `Ref` by value because the routine outlives the call that started it. Each
// portion gets a frame of its own, so a large count does not create all its objects at once.
Routine ResourcesCargo::Generate(Ref<CommonItem> resource, int count, float startDelay)
{
    co_await Seconds{startDelay};
    const std::vector<int> portions = GetListCountFromAmount(count);
    for (const int portion : portions) {
        AddResource(*resource, portion);
        co_await NextFrame{};
    }
}

// ---- Which object gets the units

bool ResourcesCargo::Add(CommonItem& item, int amount, const Flight* flight)
{
    if (amount < 1 || !HasEmptySlot()) return false;
    // Items are compared by address. Units that go to an existing object are counted at once and
    // no flight is shown, even if one was asked for.
    for (ResourceCargoObject* object : _grid.Objects())
        if (object->Data() == &item && object->amountData.FreeAmount() > 0 && !object->IsClaimed()) {
            AddUnits(*object, amount);
            onUpdateAmount();
            return true;
        }
    // Absorbing must be tried first: a new object would let the pile grow past its visual limit.
    return TryAddResourceIgnoreMaxVisual(item, amount, flight) || AddToNewObject(item, amount, flight);
}

bool ResourcesCargo::AddToNewObject(CommonItem& item, int amount, const Flight* flight)
{
    // The cell is found before anything is created, so a failure leaves no stray object and plays
    // no sound.
    const std::optional<CargoCell> cell = GetFreeSlotCoord();
    if (!cell) return false;
    ResourceCargoObject* object = flight ? flight->object : nullptr;
    if (!object) {
        _addSound.Play(item, IsInView());
        object = flight ? &CreateObject(item, flight->start, true) : &CreateObjectAt(item, *cell, true);
    } else if (_look._modifyResourceScale) {
        object->ShowScale(_look.Scale());
    }
    // `Enter` sets the object's units to 0, so `AddUnits` has to come after it.
    Enter(*cell, *object);
    if (flight) FlyTo(*cell, *object, flight->seconds);
    // Only what fits is added: with `amount` 5 and 3 free slots, 3 units go in, and the call still
    // returns true.
    AddUnits(*object, std::min(amount, GetFreeSlotsCount()));
    onUpdateAmount();
    return true;
}

std::optional<CargoCell> ResourcesCargo::GetFreeSlotCoord() const
{
    using enum CargoGrid::Order;
    if (_addAxis == Axis::X) return _grid.FindFreeCell(YZX);
    if (_addAxis == Axis::Y) return _grid.FindFreeCell(XZY);
    if (_addAxis == Axis::Z) return _grid.FindFreeCell(YXZ);
    Log::Error("Axis = None", this);
    return std::nullopt;
}

/// A pile that shows as much as it may grows no further: its objects absorb what comes.
bool ResourcesCargo::TryAddResourceIgnoreMaxVisual(CommonItem& item, int amount, const Flight* flight)
{
    // -1 means no limit. An empty grid ends the call before the division by `x * z` below.
    if (_maxVisualStack == -1 || FillSlots() < _maxVisualStack || _grid.CellCount() == 0) return false;
    // Along Y the objects are counted: 4 objects of 5 units reach a limit of 20. Otherwise it goes
    // by layers, rounded down: a limit of 20 over a 2 by 3 base asks for 3 layers.
    const bool showsAsMuch = _addAxis == Axis::Y
                                 ? int(std::ranges::distance(_grid.Objects())) * _resourceAmount >= _maxVisualStack
                                 : _grid.AreLayersFull(_maxVisualStack / (maxResources.x * maxResources.z));
    if (!showsAsMuch) return false;
    if (flight) _addSound.Play(item, IsInView());
    const std::optional<CargoCell> cell = TakeTurnToAbsorb(item);
    if (!cell) {
        Log::Error("ResourcesCargo: Не найден слот для ресурса", this);
        return false;
    }
    if (flight) {
        // This object never enters the grid and is destroyed on arrival. The units are counted at
        // once in the object at `cell`, without waiting for the flight.
        ResourceCargoObject& shown = CreateObject(item, flight->start, true);
        FlyTo(*cell, shown, flight->seconds, [&shown] { shown.Destroy(); });
        AddUnits(*_grid.At(*cell), amount);
        return true;
    }
    auto objects = _grid.Objects();
    // `find` has a match here, because `TakeTurnToAbsorb` has just met an object of this item in
    // the grid.
    AddUnits(**std::ranges::find(objects, &item, &ResourceCargoObject::Data), amount);
    onUpdateAmount();
    return true;
}

/// Finds the topmost object of that item in the column whose turn it is, or in the next one that has any.
std::optional<CargoCell> ResourcesCargo::TakeTurnToAbsorb(const CommonItem& item)
{
    const int columns = maxResources.x * maxResources.z;
    for (int turn = 0; turn < columns; ++turn) {
        // `_feedColumn` keeps its value between calls, so successive additions go round the
        // columns. With `x` 2 and `z` 3, column 4 stands at x 1, z 1.
        const int column = _feedColumn++ % columns;
        CargoCell cell{column / maxResources.z, maxResources.y - 1, column % maxResources.z};
        for (; cell.y >= 0; --cell.y)
            if (_grid.At(cell) && _grid.At(cell)->Data() == &item) return cell;
    }
    return std::nullopt;
}

// ---- Objects. Until they enter the grid they are only for show, and nobody can collect them.

ResourceCargoObject& ResourcesCargo::CreateObjectAt(CommonItem& item, CargoCell cell, bool startScale)
{
    ResourceCargoObject& object = CreateObject(item, GetResourcePosition(cell), startScale);
    if (_look.hideViews) object.Owner().SetActive(false);
    return object;
}

ResourceCargoObject& ResourcesCargo::CreateObject(CommonItem& item, Vector3 position, bool startScale)
{
    ResourceCargoObject& object = ResourceCargoObject::InstantiateCargoObject(item, *this, source);
    object.SetCollectable(false);
    SceneObject& body = object.Owner();
    body.SetParent(&_layout.Holder());
    body.SetPosition(position);
    body.SetRotation(_look.Rotation(_layout.Holder().GetRotation()));
    body.SetLocalScale(Vector3::one * _look.Scale());
    if (startScale) object.ShowScale(_look.Scale());
    return object;
}

void ResourcesCargo::FlyTo(CargoCell cell, ResourceCargoObject& object, float seconds, std::function<void()> onArrival)
{
    const Vector3 target = _look.hideViews && _factoryLoad ? _factoryLoad->GetPosition() : GetResourcePosition(cell);
    const Quaternion rotation = _look.Rotation(_layout.Holder().GetRotation());
    object.MoveToCurved(target, rotation, seconds, _look.hideViews, std::move(onArrival));
}

/// The object then stands for no units, whatever it held before.
void ResourcesCargo::Enter(CargoCell cell, ResourceCargoObject& object)
{
    _grid.Put(cell, &object);
    object.SetCargo(*this);
    object.amountData.SetAllAmount(_resourceAmount, 0);
    object.Owner().SetParent(&_layout.Holder());
    object.SetCollectable(collectableResources);
    if (_look._modifyResourceRadius) object.ModifyRadius(_look._triggerRadius);
    if (_look.hideOutline) object.SetOutlined(false);
}

void ResourcesCargo::AddUnits(ResourceCargoObject& object, int amount, bool isLoad)
{
    object.amountData.AddFilledAmount(amount);
    _cacheFillSlots += amount;
    if (!isLoad) onResourceAddedAmount(amount);
    onResourceAdded();
    if (!IsFull()) return;
    // Set before the event, so that a handler that takes units out finds the flag and
    // `CheckSlotsChanges` can report the free slot.
    _isFull = true;
    onCargoFull();
}
