#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "resources/stock/CargoGrid.hpp"
#include "save/ISaveable.hpp"

class AudioSource;
class CommonItem;
class ResourcesCargo;
class Sprite;

/// A machine between two stockpiles: it takes a batch from the input, and puts what it crafts on the output. It does
/// nothing until `RunCrafting` is called. It saves what has left the input and not yet reached the output.
class ResourcesFactory final : public Component, public ISaveable {
public:
    DESCRIBED(ResourcesFactory);

    struct CraftSettings {
        float baseValue = 1, upgradeValue = 0, multiplier = 1, upgradeMultiplier = 0;
        DESCRIBED(CraftSettings);

        float CraftPerSecond() const { return baseValue * (upgradeValue + 1) * (multiplier + upgradeMultiplier); }
    };
    struct CargoSettings {
        /// Input: units that one batch takes. Output: the number of crafts in one batch, and also the units that each
        /// craft gives. So if it is 3, one batch gives 9 units.
        int count = 0;
        Ref<CommonItem> resource;
        Ref<ResourcesCargo> cargo;
        Ref<SceneObject> movePoint; ///< input: where units fly to; output: where units fly from
        DESCRIBED(CargoSettings);
    };
    struct SaveData {
        int craftsLeft = 0;  ///< in the current batch
        int undelivered = 0; ///< units whose craft has begun, but that are not yet on the output
        bool IsSound() const { return craftsLeft >= 0 && undelivered >= 0; }
        DESCRIBED(SaveData);
    };

    /// `onCraftStarted`: the machine begins to craft after a pause. `onCraftCompleted`: it pauses, as the input holds
    /// too little or the output is full.
    SceneEvent<> onCraftStarted, onCraftCompleted;
    Event<> onResourceCrafted; ///< units have reached the output
    Event<> onFactoryUpgrade;

    void RunCrafting();
    void StopCrafting() { _isRunning = false; }
    /// True: the next craft begins after the usual wait between two crafts. False: no further craft begins, and
    /// `onCraftCompleted` is not raised.
    void SetCanCraft(bool enable);
    bool CanCraft() const { return _canCraft; }

    // Speed
    float CraftSpeed() const { return _craftSettings.CraftPerSecond(); }
    float CraftMultiplier() const { return _craftSettings.multiplier; }
    float CraftProgress() const; ///< how much of the wait for the next craft is over, 0 to 1
    void SetCraftPerSecond(float value) { _craftSettings.baseValue = value; }
    void SetMultiplier(float value) { _craftSettings.multiplier = value; }
    void SetUpgradeMultiplier(float value) { _craftSettings.upgradeMultiplier = value; }

    // Stockpiles; either may be missing
    const CargoSettings& InputSettings() const { return _input; }
    const CargoSettings& OutputSettings() const { return _output; }
    Ref<CommonItem> InputType() const { return _input.resource; }
    Ref<CommonItem> ResourceToCraft() const { return _output.resource; }
    Ref<ResourcesCargo> ResourcesCargoInput() const { return _input.cargo; }
    Ref<ResourcesCargo> ResourcesCargoOutput() const { return _output.cargo; }
    Ref<Sprite> GetInputResourceSprite() const;
    int GetInputCapacity() const;
    int GetInputOccupiedSlotsCount() const;
    void SetInputCount(int count) { _input.count = count; }
    void SetOutputCount(int count) { _output.count = count; }
    void SetInputAxisCapacity(int count, CargoGrid::Axis axis);
    void SetOutputAxisCapacity(int count, CargoGrid::Axis axis);
    /// Gives the output room for `count` objects, and the input for half as many.
    void ResizeAxisCapacity(int count, CargoGrid::Axis axis);

    std::string Save() override;

protected:
    void OnWake() override;
    void OnFrame() override { ProcessCrafting(); }

private:
    void Prepare(const CargoSettings& side) const;
    void Load();

    void ProcessCrafting();
    bool AreStockpilesReady() const;
    void UpdateRun();
    void EndRun();
    void TakeBatch();
    float GetPeriod() const;
    void CraftResource();
    void CraftComplete(int units);
    void Deliver();

    // Authored
    std::string _craftClipKey; ///< empty = deliveries are silent
    float craftTime = 1;       ///< seconds from the start of a craft to its delivery
    bool _canCraft = true, _pauseCraft = false;
    bool _needResourceInput = false;
    Ref<SceneObject> _uiProgress; ///< shown once `RunCrafting` was called; may be missing
    CraftSettings _craftSettings;
    CargoSettings _input, _output;
    bool _useOutputConveyour = false; ///< each product moves from `_startPoint` to `_endPoint` before it is delivered
    SceneEvent<> _onCraftComplete;    ///< raised after each delivery
    Ref<SceneObject> _startPoint, _endPoint;
    float _moveSpeed = 0; ///< metres a second
    float _viewScale = 1; ///< size of the products on their way
    Ref<AudioSource> _resourceCompliteSound;

    int _craftOutputResourceCount = 0; ///< how many crafts are left in this batch
    int _craftedResourceCount = 0;     ///< units in the making, and units that wait for room on the output
    int _waitingCount = 0;             ///< how many of them only wait for room on the output
    double _delayTimeStamp = 0;        ///< game time at which the next craft is due
    bool _isRunning = false, _isCrafting = false;
};
