#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class CharacterInventory;
class FlamethrowerController;
class InventoryElement;

/// The tank of the flamethrower, which holds one can. A point of fuel burns a point of health. An empty tank takes a
/// can from the player's bag by itself, but only while the tool is in his hand.
class FlamethrowerFuel final : public Component, public ISaveable {
public:
    DESCRIBED(FlamethrowerFuel);
    static constexpr const char* SaveKey = "flamethrower_fuel";
    struct SaveData {
        int useFuel = 0; ///< what is in the tank
        DESCRIBED(SaveData);
    };
    Event<float> onLoad, onRemove; ///< with the share of the tank that is full
    Event<> onUseFuelItem;

    void Remove(int count);
    void UseFuelItem();
    /// Like `UseFuelItem`, but the next can may go in while the tool is put away.
    void UseFuel();
    /// `valuePerFuelItem`: a full tank, whatever the value.
    void SetCurrentFuel(int value, bool valuePerFuelItem) { _currentFuel = valuePerFuelItem ? _fuelPerItem : value; }
    void SetInfinity(bool enable);

    bool IsEmpty() const { return !_isInfinityFuel && _currentFuel == 0; }
    int CurrentFuel() const { return _currentFuel; }
    float PercentCurrentFuel() const { return float(_currentFuel) / float(_fuelPerItem); } ///< 0 to 1
    int CountFuelItem() const;                                                             ///< in his bag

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

    bool _isLoaded = false;
    bool _ignoreShow = false;
    Ref<CharacterInventory> _characterInventory;
};
