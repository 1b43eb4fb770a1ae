#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class ExtractableResource;
class PlantCell_Ground;
class PlantCell_Plant;
class PlantCellsController;

/// One square of a crop bed: dry, growing, ripe, harvested like any node, and dry again. It grows even while the game
/// is closed. It spoils, or recovers from a harvest, only in play. The watering can finds it by the trigger on its
/// object.
class PlantCell final : public Component, public ISaveable {
public:
    DESCRIBED(PlantCell);
    enum class State : int { None, Dead, Dry, Growth, Ripe, Spoiled, Collected, ClearedCell, ReadyForPlanting };
    struct SaveStruct {
        int State = 0;
        float WateredProgress = 0;
        double RipeProgressTimestamp = 0;
        float SpoiledProgress = 0, RecoveryProgress = 0;
        int RecoveryCyclesCount = 0;
        bool IsSound() const;
        DESCRIBED(SaveStruct);
    };

    bool UseWaterForRecycle = false; ///< lets the cell dry out after a harvest; set by its bed

    Event<> onWatered;            ///< raised when the cell begins to grow
    Event<PlantCell&> onRecovery; ///< raised when the cell is ready for planting after a harvest
    Event<State> onStateChanged;

    State GetState() const { return state; }
    void SetState(State target);

    /// Whether the cell is dry, and its bed has water.
    bool CanWateting() const;
    /// Waters the cell a little. Once the amounts add up to 1, the cell begins to grow.
    void Watering(float amount);
    /// Plants the cell, unless something is planted there.
    void Planting();
    /// Clears the cell, if what stood there is dead.
    void PrepareForPlanting();
    void ClearedCell() { SetState(State::ClearedCell); }
    bool IsReadyForPlanting() const { return state == State::ReadyForPlanting; }

    // The growth of the present cycle. Times are in seconds, the progress is 0 to 1
    float GetRipeDuration() const { return _recoveryCyclesCount > 0 ? RipeDurationRecycle : RipeDuration; }
    float ReminedRipeTime() const { return GetRipeDuration() - GrownSeconds(); }
    float RipeProgressNormalized() const { return ReminedRipeTime() > 0 ? GrownSeconds() / GetRipeDuration() : 1; }

    std::string Save() override;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void Load();
    void Show(State target) const;
    void UpdateNode();
    bool IsHarvestable() const { return state == State::Ripe || state == State::Spoiled; }
    float GrownSeconds() const;
    void Grow();
    void Wilt();
    void OnFelled(ExtractableResource*);
    void Recover();

    // Authored; durations are seconds
    bool DryAtStart = false; ///< state of a cell that has no record in the save: true = dry, false = dead
    float RipeDuration = 16;
    float RipeDurationRecycle = 10; ///< takes the place of `RipeDuration` after the first harvest
    float SpoiledDiration = 5;      ///< how long a ripe plant stays good
    float RecoveryDuration = 5;
    float AutoWateredSpeed = 1; ///< how much the cell waters itself in each second, see `Watering`
    Ref<PlantCell_Plant> plant;
    Ref<PlantCell_Ground> ground;
    Ref<ExtractableResource> extractableResource;
    Ref<SceneObject> _steps;   ///< a peg beside the plant; appears when the cell grows for the first time
    Ref<SceneObject> _dryMark; ///< shown while the cell is dry; may be missing

    State state = State::None; ///< `None` until the cell has loaded
    float WateredProgress = 0;
    double RipeProgressTimestamp = 0; ///< when the present growth began; 0 = nothing grows
    float SpoiledProgress = 0, RecoveryProgress = 0;
    int _recoveryCyclesCount = 0;
    int _extractableDrop = 0; ///< how many items a ripe plant drops
    bool _isLoaded = false;
    Ref<PlantCellsController> _bedOfPlants;
};
