#pragma once
#include "engine/time/Tween.hpp"
#include "resources/stock/CargoAddSound.hpp"
#include "resources/stock/CargoLayout.hpp"
#include "resources/stock/CargoObjectLook.hpp"
#include "resources/stock/ResourcesCargoSaveData.hpp"
#include "save/ISaveable.hpp"

class CommonItem;
class Image;
class InventoryElement;
class ResourceCargoConfig;
class Sprite;

/// A stockpile: a visible pile of items. Each cell of its grid holds at most one object, and each object stands for
/// some units of an item. In names of functions and events, "slots" are units. Before the stockpile wakes, all counts
/// are -1.
///
/// Adding, removing and saving have a .cpp file each.
class ResourcesCargo final : public Component, public ISaveable {
public:
    DESCRIBED(ResourcesCargo);
    static constexpr int order = 2; ///< wakes after its displays and its building, so that they hear its events
    using Axis = CargoGrid::Axis;

    Event<> OnLoad;                   ///< raised when loading is over; never raised by a stockpile that is not saved
    Event<> OnInit;                   ///< raised when the stockpile has all units that it starts with
    Event<int> onResourceAddedAmount; ///< passes the number of new units; not raised for units from a save
    Event<> onResourceAdded;          ///< raised when an object is added or gets more units
    Event<> onResourceRemove;         ///< raised when units are removed; raised twice for the last unit of an object
    Event<> onUpdateAmount;           ///< raised at the end of each change
    Event<> onSlotsChanges;           ///< raised when units are removed, or when the room for units changes
    Event<> onCargoFull;
    /// `onCargoHasEmptySlot`: a full stockpile has room again. `onCargoEmpty`: a full stockpile was emptied at once;
    /// not raised when it empties bit by bit.
    Event<> onCargoHasEmptySlot, onCargoEmpty;
    Event<> onCapacityChanged;
    Event<> onMoveInsideCargo; ///< raised when an object drops into a gap below it
    Event<> onElementRemoved;  ///< raised only by `OnElementRemoved`

    // ---- What it is
    bool IsLoad() const { return _isLoad; }
    bool IsInit() const { return _isInit; }
    Ref<CommonItem> CargoResourceType() const { return _cargoResourceType; }
    void SetResource(CommonItem* resource);
    Ref<Sprite> GetResourceSprite() const;
    /// False before `OnInit`: the saved units must get their places first.
    bool IsPlayerCanAddResources() const { return playerCanAddResources && _isInit; }
    void SetPlayerCanAddResources(bool value) { playerCanAddResources = value; }
    bool IsHideViews() const { return _look.hideViews; }
    bool IsMoveResourcesByY() const { return moveResourcesByY; }
    void SetMoveResourcesByY(bool value) { moveResourcesByY = value; } ///< takes effect when it is next switched on
    const std::string& GetSource() const { return source; }
    void SetSource(std::string place) { source = std::move(place); }
    void Destroy() { Owner().Destroy(); }

    // ---- Units
    int FillSlots() const { return GetFillSlotsCount(); }
    int GetFillSlotsCount(bool recalculate = false) const;
    int GetFreeSlotsCount(bool forceRecalculate = false) const;
    int GetFreeSlotsCountFromMaxVisualStack() const { return _hasGrid ? _maxVisualStack - FillSlots() : -1; }
    int GetItemCount(const InventoryElement& item) const;
    bool IsFull() const { return GetFreeSlotsCount() == 0; }
    bool HasEmptySlot() const { return GetFreeSlotsCount() > 0; }
    bool CanAddSlots(int count) const { return GetFreeSlotsCount() >= count; }
    /// Splits `count` units into portions, one for each object. Leaves out units for which there is no room.
    std::vector<int> GetListCountFromAmount(int count, bool forceRecalculateFreeSlots = false) const;

    // ---- Room for units. The levels of `Config` set all these numbers.
    Ref<ResourceCargoConfig> Config();                   ///< this stockpile's own copy; may be none
    void LevelUp();                                      ///< may also be called before the stockpile wakes
    int MaxSlotsCount() const { return _maxSlotsCount; } ///< units
    /// What is paid here at once. For a higher price there would never be room, and nobody would buy.
    int CapToRoom(int price) const { return std::min(price, _maxSlotsCount); }
    void SetMaxSpace(int count) { _maxSlotsCount = count; }
    int ResourceAmount() const { return _resourceAmount; } ///< units in one object
    void SetResourceAmount(int amount);
    void SetMaxVisualStack(int value) { _maxVisualStack = value; }
    int Capacity() const { return _capacity; } ///< cells asked for in `SetCapacity`; the grid may have more
    /// `newArray`: true = empties the grid, false = keeps all objects, and the cells that they need. `capacityCount`:
    /// the new `Capacity`, 0 = all cells.
    void SetCapacity(CargoCell capacity, bool newArray, int capacityCount = 0);
    void SetAxisCapacity(int capacity, Axis growAxis); ///< empties the grid
    void ResizeAxisCapacity(int capacity, Axis growAxis);
    void IncreaseHeightCapacity(int addCapacity);

    // ---- Cells
    const CargoGrid& ResourcesObjects() const { return _grid; }
    CargoCell MaxResources() const { return maxResources; }
    Vector2 Spacing() const { return _layout.Spacing(); }
    Vector3 GetResourcePosition(CargoCell cell) const { return _layout.GetRestingPoint(_grid, cell); }
    /// The highest layer that holds an object.
    int GetResourceHasMaxHeight() const { return std::max(_grid.OccupiedSize().y - 1, 0); }
    /// Lets objects drop into the gaps below them, within `dropTime` seconds. 0 = at once.
    void CloseGaps(float dropTime = 0);

    // ---- Adding. All units go into one object, partly filled or new. False when the stockpile is full.
    bool AddResource(CommonItem& resource, int amount = 1);
    /// A new object flies in, for `tweenSpeed` seconds; its units count at once.
    bool AddResourceAndTween(CommonItem& resource, Vector3 startPos, float tweenSpeed, int amount = 1);
    /// Lets `cargoObject` fly in. But if its units fit into an object that is here already, the caller keeps
    /// `cargoObject`.
    bool AddResourceAndTween(ResourceCargoObject& cargoObject, int amount = 1);
    /// Adds `count` units (0 = one), as far as there is room. `resource`: none = the stockpile's own item.
    void AddResources(CommonItem* resource, int count);
    /// Waits `startDelay` seconds, then adds one object in each frame.
    void GenerateResourcesPeriod(CommonItem& resource, int count, float startDelay);

    // ---- Removing
    /// Takes `amount` units from the top, or none if there are fewer. The units come in new objects, which the caller
    /// must `Destroy`.
    bool TakeResource(const InventoryElement& resourceType, std::vector<Ref<ResourceCargoObject>>& resources,
                      int amount = 1);
    /// Removes up to `amount` units from the bottom. False if there were fewer.
    bool RemoveResource(const InventoryElement& resource, bool destroy, int amount = 1);
    /// Removes `count` units (0 = one). `resource`: none = the stockpile's own item.
    void RemoveResources(const CommonItem* resource, int count);
    void RemoveAllResources();
    /// Removes units from the top of the last column, of whatever item, and plays an effect there.
    void RemoveLastResourceWithFX(int amount = 1);
    void RemoveResourcePerTick(float tick); ///< removes one unit every `tick` seconds
    void StopRemoveResourcesPerTick() { _removalPerTick.Kill(); }
    /// To be called by a `SceneEvent`. Raises `onElementRemoved` a moment later.
    void OnElementRemoved();

    // ---- The record
    std::string Save() override;
    std::string Category() const override { return "resource_cargo"; }

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnDisabled() override { StopRoutine(_compaction); }

private:
    friend class ResourceCargoObject;
    struct Flight;

    void Init();
    bool IsInView() const;
    Routine MoveResourcesIfHaveSpaceUnder();
    void MoveResourceInsideCargo(CargoCell currentPos, CargoCell newPos, float dropTime);

    bool Add(CommonItem& item, int amount, const Flight* flight);
    bool AddToNewObject(CommonItem& item, int amount, const Flight* flight);
    bool TryAddResourceIgnoreMaxVisual(CommonItem& item, int amount, const Flight* flight);
    std::optional<CargoCell> TakeTurnToAbsorb(const CommonItem& item);
    std::optional<CargoCell> GetFreeSlotCoord() const;
    ResourceCargoObject& CreateObjectAt(CommonItem& item, CargoCell cell, bool startScale);
    ResourceCargoObject& CreateObject(CommonItem& item, Vector3 position, bool startScale);
    void FlyTo(CargoCell cell, ResourceCargoObject& object, float seconds, std::function<void()> onArrival = {});
    void Enter(CargoCell cell, ResourceCargoObject& object);
    void AddUnits(ResourceCargoObject& object, int amount, bool isLoad = false);
    Routine Generate(Ref<CommonItem> resource, int count, float startDelay);

    int RemoveUnits(ResourceCargoObject& object, int atMost);
    void OnObjectRemoved(const ResourceCargoObject& object);
    void CheckAfterRemoval();
    void EndIfEmpty();
    void CheckSlotsChanges();

    void Load();
    void Restore(const ResourcesCargoSaveData::ResourceSlot& slot);
    std::optional<CargoCell> FindCellToRestore(CargoCell saved);

    // Authored
    Ref<CommonItem> _cargoResourceType;
    Ref<ResourceCargoConfig> _config; ///< at its first use, the stockpile puts a copy of its own here
    CargoCell maxResources;           ///< size of the grid; `_config` sets its height
    Axis _addAxis = Axis::Y;          ///< the axis along which it fills first
    /// Once the stockpile holds this many units, it looks no bigger: new units join the objects that are there. -1 = it
    /// always grows.
    int _maxVisualStack = -1;
    /// Lets the player pick its objects up. If not, whatever a save has on it is loaded as `_cargoResourceType`.
    bool collectableResources = true;
    bool playerCanAddResources = true;
    bool destoyIfBecameEmpty = false;
    bool fullAtStart = false;     ///< true = the stockpile is full when the player first finds it
    bool moveResourcesByY = true; ///< lets objects drop into gaps below them
    bool _save = true;
    bool debug = false; ///< logs what was loaded
    std::string source; ///< names where the items come from, for analytics
    CargoLayout _layout;
    CargoObjectLook _look;
    CargoAddSound _addSound;
    Ref<SceneObject> _factoryLoad; ///< new objects fly here and vanish, if the stockpile hides its objects
    Ref<Image> _resourceSprite;    ///< shows the icon of its item

    std::shared_ptr<ResourceCargoConfig> _ownConfig;
    CargoGrid _grid;
    bool _hasGrid = false;
    int _capacity = 0, _maxSlotsCount = 0, _resourceAmount = 1;
    int _cacheFillSlots = 0; ///< units of all objects in the grid
    /// Once the stockpile holds `_maxVisualStack` units, new units join existing objects, and the columns take turns.
    /// This is the number of the column whose turn it is.
    int _feedColumn = 0;
    bool _isLoad = false, _isInit = false, _isFull = false, _onStartGenerated = false;
    RoutineId _compaction = 0;
    Tween _removalPerTick;
};
