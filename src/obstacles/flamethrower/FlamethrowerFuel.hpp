#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class CharacterInventory;
class FlamethrowerController;
class InventoryElement;

/// The tank of the flamethrower. It holds one can of fuel. Burning a vine costs one point of fuel for each point of the
/// vine's health. An empty tank is refilled with a can from the player's bag, but only while he holds the flamethrower.
class FlamethrowerFuel final : public Component, public ISaveable {
public:
    DESCRIBED(FlamethrowerFuel);
    static constexpr const char* SaveKey = "flamethrower_fuel";
    struct SaveData {
        int useFuel = 0; ///< points of fuel in the tank
        DESCRIBED(SaveData);
    };
    Event<float> onLoad, onRemove; ///< passes how full the tank is, 0 to 1
    Event<> onUseFuelItem;

    void Remove(int count);
    void UseFuelItem();
    /// For quests: the next can goes into the empty tank even while the flamethrower is put away.
    void UseFuel();
    /// With `valuePerFuelItem` the tank is filled up and `value` is ignored.
    void SetCurrentFuel(int value, bool valuePerFuelItem) { _currentFuel = valuePerFuelItem ? _fuelPerItem : value; }
    /// Fills the tank for nothing. While somebody does so all the time, no can is opened.
    void Refuel();
    void SetInfinity(bool enable);

    bool IsEmpty() const { return !_isInfinityFuel && _currentFuel == 0; }
    int CurrentFuel() const { return _currentFuel; }
    float PercentCurrentFuel() const { return float(_currentFuel) / float(_fuelPerItem); } ///< 0 to 1
    int CountFuelItem() const; ///< how many cans are in the player's bag

    std::string Save() override;
    SaveableKeySource Source() const override { return SaveableKeySource::ExternalSave; }

protected:
    void OnWake() override;
    void OnFirstFrame() override { Load(); }

private:
    void Load();

    Ref<FlamethrowerController> _flamethrowerController;
    Ref<InventoryElement> _fuelItem;
    int _fuelPerItem = 100;
    bool _isInfinityFuel = false;
    int _currentFuel = 0;

    double _refuelled = -INFINITY; ///< the time of the last `Refuel`
    bool _isLoaded = false;
    bool _ignoreShow = false;
    Ref<CharacterInventory> _characterInventory;
};
