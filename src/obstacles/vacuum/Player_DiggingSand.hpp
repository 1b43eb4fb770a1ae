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

/// The vacuum gun. Its brush digs wherever he walks up to sand; while that pulls, the gun is out, he is slowed, and
/// energy is spent. Without energy, or with a full bag, it is overheated and the brush rests. All its numbers are those
/// of his own gun's tier, whichever one he holds. Nothing of it is saved.
class Player_DiggingSand final : public Component, public IPriorityTool {
public:
    DESCRIBED(Player_DiggingSand);
    static constexpr int order = 10;
    struct MovementCalculator {
        float _enterSmoothTransitionDuration = 0.2f, _exitSmoothTransitionDuration = 0.2f; ///< seconds
        bool _useVolume = true;    ///< otherwise a crumb weighs as much as a dune
        float _baseVolume = 50;    ///< in one read-back, at which the sand has its full weight
        bool _printVolume = false; ///< into the log, in every frame
        DESCRIBED(MovementCalculator);
    };
    bool LockAnimation = false, LockWear = false; ///< set by quests; the gun does not ask them
    bool IsUsingSuperHoover = false;

    // As a hand tool
    GameplayTag Tag() const override { return GameplayTag::HooverActive; }
    int Index() const override { return 2; }
    void Deactivate() override;
    void Activate() override;
    EquipmentItem* GetEquipmentItem() const override;
    bool IsDigging() const { return _isDiggind; }
    float Load() const { return _load; } ///< how hard it pulls, 0 to 1

    // Which gun he has
    EquipmentItem* RequiredTool() const { return _requiredTool.Get(); }
    EquipmentItemSlot* VgSlot() const { return _vgSlot.Get(); } ///< of his own; none = it does nothing
    /// The super gun if he has one, else his own.
    EquipmentItemSlot* FindVgTool(bool findCommon, bool findReward) const;
    bool HasRequiredTool(int level) const; ///< his own, of at least that tier
    bool HasRequiredToolInHand() const;
    const CharacterEquipmentView::EquipmentViewSlot* HandSlot() const; ///< none until the gun was shown
    VG_EquipView* ViewInHand() const;                                  ///< none while he holds no gun

    // Energy
    bool UseEnergy() const { return _useEnergy; }
    float Energy() const { return _energy; }
    float EnergyNormalized() const { return _maxEnergy > 0 ? _energy / _maxEnergy : 0; }
    bool IsOverheated() const { return _heat.lacksEnergy || _heat.lacksRoom; }
    float OverheatedReminedTime() const; ///< seconds of refilling until it is full
    void BeginOverheated() { SetHeat({.lacksEnergy = true, .lacksRoom = _heat.lacksRoom}); }
    void StopOverheated() { SetHeat({}); }
    void OnOverheatedStart(); ///< refilling waits a moment
    Event<bool> onOverheated;

    // Capacity
    bool UseResourceCapacity() const { return _useResourceCapacity; }
    void SetResourceCapacity(bool enable) { _useResourceCapacity = enable; }
    bool UnlimitedSpace() const { return _unlimitedSpace; }
    void SetUnlimitedSpace(bool enable) { _unlimitedSpace = enable; }
    CommonItem* collectedResource() const;
    int CollectedAmount() const;
    int Capacity() const;
    float GetResourceFillProgress() const; ///< may be above 1

    VaccumGunAreaTrigger* VgAreaTrigger() const;
    Player_SandBrush* Brush() const;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    struct SandPlaneCacheInfo {
        Ref<SandPlaneGameplay> sandPlaneGameplay;
        float time = 0;        ///< seconds until it is forgotten
        float deltaVolume = 0; ///< of its last read-back
    };
    /// Why it is overheated. Each cause ends by itself.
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
    bool _clearSlotWhenDone = true; ///< once put away, it does nothing until it is enabled again
    bool _useEnergy = true;
    bool _useResourceCapacity = false;
    float _durationCheckToHide = 0.05f; ///< seconds without pulling until it is put away
    float _convertAreaToEnergyCoef = 0;
    Ref<EquipmentItem> _requiredTool, _requiredRewardTool, _requiredIapTool;
    Ref<CommonItem> _collectedResource; ///< fills the capacity
    MovementCalculator _movementCalculator;
    Ref<SceneObject> _diggindStateEffects; ///< on while it digs
    Ref<Player_SandBrush> _brush;
    Ref<VaccumGunAreaTrigger> _vgAreaTrigger;
    Ref<SceneObject> _vgAreaCameraPreset; ///< on while he is in such an area; may be none
    bool _useMudFlow = false;
    Ref<Player_MudFlowAnimation> _mudFlowAnimation; ///< may be none
    Ref<SceneObject> _mudFlowTemplate;

    bool _isDiggind = false;
    float _diggindTime = 0; ///< seconds since it last pulled
    float _load = 0;
    int _showWeaponCounter = 0; ///< digging counts, and standing in an area
    float _maxEnergy = 1, _energy = 1;
    float _refillEnergyPauseTimer = 0; ///< seconds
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
