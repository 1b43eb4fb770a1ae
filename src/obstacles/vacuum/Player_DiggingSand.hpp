#pragma once
#include "items/equipment/CharacterEquipmentView.hpp"
#include "obstacles/sand/SandPlane.hpp"
#include "player/tools/IPriorityTool.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

class Animator;
class BuffVariable;
class CharacterInventory;
class CommonItem;
class GameplayAttributes;
class Player_MudFlowAnimation;
class Player_SandBrush;
class PriorityTools;
class SandPlaneGameplay;
class SyncInstruction;
class VaccumGunAreaTrigger;
class VG_EquipView;
struct ChangeArgs;

/// The player's vacuum gun. It digs by itself wherever he walks up to sand. While it sucks in sand, he holds the gun,
/// walks more slowly and spends energy. Without energy, or with a full bag, the gun is overheated and stops digging.
/// The super gun, which is only lent to him, digs with its own values, but reaches no deeper sand than his own gun.
/// Nothing here is saved.
class Player_DiggingSand final : public Component, public IPriorityTool {
public:
    DESCRIBED(Player_DiggingSand);
    static constexpr int order = 10;
    struct MovementCalculator {
        /// Seconds that his speed takes to change when he begins to dig, and to change back when he stops.
        float _enterSmoothTransitionDuration = 0.2f, _exitSmoothTransitionDuration = 0.2f;
        bool _useVolume = true; ///< slows him down less where he sucks in little sand
        /// He is slowest when the sand loses this volume between two read-backs (see `SandPlane`).
        float _baseVolume = 50;
        bool _printVolume = false; ///< logs the volume in every frame
        DESCRIBED(MovementCalculator);
    };
    bool LockAnimation = false, LockWear = false; ///< set by quests, but nothing reads them
    bool IsUsingSuperHoover = false;

    // As a hand tool
    GameplayTag Tag() const override { return GameplayTag::HooverActive; }
    int Index() const override { return 2; }
    void Deactivate() override;
    void Activate() override;
    Ref<EquipmentItem> GetEquipmentItem() const override;
    bool IsDigging() const { return _isDiggind; }
    float Load() const { return _load; } ///< how much sand the gun is sucking in, 0 to 1

    // Which gun he has
    Ref<EquipmentItem> RequiredTool() const { return _requiredTool; }
    Ref<EquipmentItemSlot> VgSlot() const { return _vgSlot; } ///< slot of his own gun; without it nothing here works
    /// Looks for the super gun first (`findReward`), then for his own gun (`findCommon`).
    EquipmentItemSlot* FindVgTool(bool findCommon, bool findReward) const;
    bool HasRequiredTool(int level) const; ///< whether his own gun has at least this tier
    bool HasRequiredToolInHand() const;
    const CharacterEquipmentView::EquipmentViewSlot* HandSlot() const; ///< none until he has held the gun
    VG_EquipView* ViewInHand() const;                                  ///< none while he holds no gun

    // Energy
    bool UseEnergy() const { return _useEnergy; }
    float Energy() const { return _energy; }
    float EnergyNormalized() const { return _maxEnergy > 0 ? _energy / _maxEnergy : 0; }
    bool IsOverheated() const { return _heat.lacksEnergy || _heat.lacksRoom; }
    float OverheatedReminedTime() const; ///< seconds until the energy is full again
    void BeginOverheated() { SetHeat({.lacksEnergy = true, .lacksRoom = _heat.lacksRoom}); }
    void StopOverheated() { SetHeat({}); }
    void OnOverheatedStart(); ///< delays the refilling of energy for a moment
    Event<bool> onOverheated;

    // Capacity
    bool UseResourceCapacity() const { return _useResourceCapacity; }
    void SetResourceCapacity(bool enable) { _useResourceCapacity = enable; }
    bool UnlimitedSpace() const { return _unlimitedSpace; }
    void SetUnlimitedSpace(bool enable) { _unlimitedSpace = enable; }
    Ref<CommonItem> collectedResource() const;
    int CollectedAmount() const;
    int Capacity() const;
    float GetResourceFillProgress() const; ///< 1 = the gun is full; may be above 1

    Ref<VaccumGunAreaTrigger> VgAreaTrigger() const;
    Ref<Player_SandBrush> Brush() const;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    struct SandPlaneCacheInfo {
        Ref<SandPlaneGameplay> sandPlaneGameplay;
        float time = 0;        ///< seconds until this entry is removed
        float deltaVolume = 0; ///< the volume of sand that the last read-back found gone
    };
    /// Why the gun is overheated. The two causes come and go independently.
    struct Heat {
        bool lacksEnergy = false, lacksRoom = false;
    };

    void OnSlotChanged(const ChangeArgs& change);
    void TakeSlot(EquipmentItemSlot* slot);
    void ApplyParameters();
    EquipmentItemSlot* FindSlot(const Ref<EquipmentItem>& item) const;
    float Magnitude(VariableMagnitude magnitude) const;

    bool SandPlaneValidationCallback(const SandPlane& plane) const;
    void OnRecalculateSandPlane(SandPlane& plane, const SandPlane::RecalculateInfo& info);
    void PutAwayWhenIdle();
    float SlowDown();
    void AgeEntries();

    void SpendEnergy(const SandPlaneGameplay& patch, const SandPlane::RecalculateInfo& info);
    void UpdateHeat();
    void SetHeat(Heat heat);
    void Refill();
    bool HasEnoughEnergy() const;
    bool HasFreeSpace() const;

    void ShowWeapon();
    void HideWeapon();
    void SetSucking(bool isSucking) const;
    void OnAreaEnter();
    void OnAreaExit();
    void SpawnMudFlow();

    // Authored
    /// True: once he has put the gun away, he can't dig again until this component has been switched off and on.
    bool _clearSlotWhenDone = true;
    bool _useEnergy = true;
    bool _useResourceCapacity = false;
    float _durationCheckToHide = 0.05f; ///< seconds without sucking in sand until he puts the gun away
    float _convertAreaToEnergyCoef = 0;
    Ref<EquipmentItem> _requiredTool, _requiredRewardTool, _requiredIapTool;
    Ref<CommonItem> _collectedResource; ///< the gun is full when he carries too much of this resource
    MovementCalculator _movementCalculator;
    Ref<SceneObject> _diggindStateEffects; ///< switched on while he digs
    Ref<Player_SandBrush> _brush;
    Ref<VaccumGunAreaTrigger> _vgAreaTrigger;
    Ref<SceneObject> _vgAreaCameraPreset; ///< switched on while he is in a `VaccumGunArea`; may be none
    bool _useMudFlow = false;
    Ref<Player_MudFlowAnimation> _mudFlowAnimation; ///< may be none
    Ref<SceneObject> _mudFlowTemplate;

    bool _isDiggind = false;
    float _diggindTime = 0; ///< despite the name, seconds since the gun last sucked in sand
    float _load = 0;
    int _showWeaponCounter = 0; ///< how many reasons there are to hold the gun: digging, standing in an area
    float _maxEnergy = 1, _energy = 1;
    float _refillEnergyPauseTimer = 0; ///< seconds until refilling starts
    Heat _heat;
    bool _unlimitedSpace = false;
    std::vector<SandPlaneCacheInfo> _activeSandPlanes2;
    Ref<EquipmentItemSlot> _vgSlot;
    bool _hasHandSlot = false;
    Ref<Player_MudFlowAnimation> _mudFlowInstance;

    Ref<Animator> _animator;
    Ref<GameplayAttributes> _gameplayAttributes;
    Ref<CharacterInventory> _inventory;
    Ref<CharacterEquipmentView> _equipmentView;
    Ref<SyncInstruction> _syncSpeedInstruction, _syncRotateInstruction;
    Ref<BuffVariable> _moveSpeedVar, _rotateSpeedVar;
    Ref<PriorityTools> _priorityTools;
    std::optional<TapticBehaviour> _taptic;
};
