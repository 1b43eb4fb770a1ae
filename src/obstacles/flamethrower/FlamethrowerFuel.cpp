/*
 * Keeps the level of the tank and refills it from fuel items in the player's bag. An item is used
 * only when the tank is empty, and it fills the tank whole. That is tried after each hit, when the
 * bag changes and when the flamethrower comes out. `Load` has to run before `Save` writes a
 * record.
 */
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "engine/time/Time.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/IDiNode.hpp"
#include "obstacles/flamethrower/FlamethrowerController.hpp"
#include "save/SaveableExtension.hpp"

DESCRIBE(FlamethrowerFuel)
{
    FIELDS(_flamethrowerController, _fuelItem, _fuelPerItem, _isInfinityFuel, _currentFuel);
    OPERATIONS(UseFuel, SetInfinity);
}
DESCRIBE(FlamethrowerFuel::SaveData) { FIELDS(useFuel); }

void FlamethrowerFuel::OnWake()
{
    if (!SaveableExtension::HasSave(*this)) SaveableExtension::SetKey(*this, SaveKey);
    _characterInventory = IDiNode::Of(Owner()).Get<CharacterInventory>();
    _characterInventory->Collection().OnChanged.Add(this, [this] {
        if (IsLive()) UseFuelItem();
    });
    _flamethrowerController->onShow.Add(this, [this](bool isShown) {
        if (isShown) UseFuelItem();
    });
}

std::string FlamethrowerFuel::Save() { return _isLoaded ? WriteRecord(SaveData{_currentFuel}) : ""; }

void FlamethrowerFuel::Load()
{
    if (SaveData saved; SaveableExtension::LoadData(*this, saved)) {
        // With a tank of 100, a saved 120 becomes 100 and is reported as damage.
        _currentFuel = std::clamp(saved.useFuel, 0, _fuelPerItem);
        if (_currentFuel != saved.useFuel) SaveDamage::Report(SaveKey);
    }
    if (_isInfinityFuel) _currentFuel = _fuelPerItem; // a hit burns no more than the tank holds
    _isLoaded = true;
    onLoad(PercentCurrentFuel());
}

void FlamethrowerFuel::Refuel()
{
    _currentFuel = _fuelPerItem;
    _refuelled = Time::Now();
}

void FlamethrowerFuel::Remove(int count)
{
    constexpr double justNow = 0.2; // seconds
    if (!_isInfinityFuel) _currentFuel = std::max(0, _currentFuel - count);
    // A tank that runs dry within 0.2 s of `Refuel` is filled again, so a hit that coincides with
    // the refill can't use it up.
    if (_currentFuel == 0 && Time::Now() - _refuelled < justNow) _currentFuel = _fuelPerItem;
    // Comes before the event, so if an item was at hand, listeners hear of a full tank and not of
    // an empty one.
    UseFuelItem();
    onRemove(PercentCurrentFuel());
}

void FlamethrowerFuel::UseFuel()
{
    // Lets an item be used while the tool is put away. If the tank isn't empty or the bag holds no
    // item, the request stands until one is used.
    _ignoreShow = true;
    UseFuelItem();
}

void FlamethrowerFuel::UseFuelItem()
{
    if (!_flamethrowerController->IsShow() && !_ignoreShow) return;
    if (_currentFuel > 0 || CountFuelItem() < 1) return;
    _ignoreShow = false;
    _currentFuel = _fuelPerItem; // first: the bag's change asks again
    _characterInventory->Collection().Remove(_fuelItem, 1);
    onUseFuelItem();
}

void FlamethrowerFuel::SetInfinity(bool enable)
{
    _isInfinityFuel = enable;
    // Switching it off again leaves the tank as full as it is.
    if (enable) _currentFuel = _fuelPerItem;
}

int FlamethrowerFuel::CountFuelItem() const { return _characterInventory->Collection().GetAmount(_fuelItem); }
