#pragma once
#include "engine/object/Component.hpp"
#include "player/tools/IPriorityTool.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

class BuffVariable;
class CharacterEquipmentView;
class CharacterInventory;
class EquipmentItemSlot;
class PriorityTools;
class SyncInstruction;

/// Calculates how fast the player walks while he fires.
class FlamethrowerMovementCalculator {
public:
    DESCRIBED(FlamethrowerMovementCalculator);
    float EnterDuration() const { return _enterDuration; }
    float ExitDuration() const { return _exitDuration; }
    float GetCalculateSpeed(float baseSpeed, int countVines) const;

private:
    /// Seconds that his speed takes to change when he begins to fire, and to change back when he stops.
    float _enterDuration = 0.6f, _exitDuration = 0.25f;
    bool _useMultiplier = true;       ///< slows him down for each vine that a hit touches
    float _multiplierPerVine = 0.05f; ///< the share of his speed that a vine costs him
    float _multiplierMax = 1;         ///< the share that they cost him at most
};

/// The player's flamethrower. `FlamethrowerShowInteract` takes it out, `FlamethrowerActivateInteract` fires it. Does
/// nothing until he owns one.
class FlamethrowerController final : public Component, public IPriorityTool {
public:
    DESCRIBED(FlamethrowerController);
    /// What his flamethrower can do. Each tier of it has its own values.
    struct EquipParameters {
        float damage = 0;                  ///< each hit takes this much health from each vine
        float damagePerSecond = 0;         ///< despite the name, the seconds between two hits
        float movementSpeedMultiplier = 0; ///< despite the name, metres a second while he fires
        float rotationSpeedMultiplier = 0; ///< despite the name, degrees a second while he fires
    };
    Event<bool> onShow;
    Event<EquipmentItemSlot&> onSlotApplyParameters;

    /// Takes the flamethrower out or puts it away. Does nothing while a more important tool is out, or while the
    /// flamethrower fires.
    void SetShowEquipment(bool enable);
    /// Starts or stops firing. To start, he first takes the flamethrower out. If he can't, nothing happens.
    void SetActivateEquipment(bool enable);
    /// `count`: how many vines the last hit has touched.
    void SetCountVines(int count) { _countVines = std::max(count, 1); }

    bool HasEquipmentItemSlot() const;
    int GetLevelFlamethrower() const; ///< the tier of his flamethrower, from 1; 0 = he has none
    const EquipParameters& GetEquipParameters() const { return _equipParameters; }
    bool IsShow() const { return _isShow; }
    bool IsActivate() const { return _isActivate; }

    GameplayTag Tag() const override { return GameplayTag::FlamethrowerActive; }
    int Index() const override { return 3; }
    void Activate() override { SetShowEquipment(true); }
    void Deactivate() override;
    Ref<EquipmentItem> GetEquipmentItem() const override;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void FindEquipmentSlot();
    void EquipmentSlotApplyParameters();
    void ShowFlame(bool isShown) const;

    Ref<EquipmentItem> _equipmentItem;
    FlamethrowerMovementCalculator _flamethrowerMovementCalculator;

    bool _isShow = false;
    bool _isActivate = false;
    int _countVines = 1;
    EquipParameters _equipParameters;
    Ref<EquipmentItemSlot> _equipmentItemSlot;
    std::optional<TapticBehaviour> _tapticBehaviour;
    Ref<SyncInstruction> _syncSpeedInstruction, _syncRotateInstruction;
    Ref<BuffVariable> _moveSpeedVar, _rotateSpeedVar;
    Ref<CharacterInventory> _inventory;
    Ref<CharacterEquipmentView> _characterEquipmentView;
    Ref<PriorityTools> _priorityTools;
};
