// When the gun comes out, and what that does to the player. Its energy: Player_DiggingSandEnergy.cpp; which gun he has
// and shows: Player_DiggingSandTools.cpp.
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/IDiNode.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/vacuum/Player_MudFlowAnimation.hpp"
#include "obstacles/vacuum/Player_SandBrush.hpp"
#include "obstacles/vacuum/VaccumGunAreaTrigger.hpp"
#include "player/movement/MovementEngine.hpp"
#include "player/movement/SyncInstruction.hpp"
#include "player/tools/PriorityTools.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

/// Marks the part of the player that digs.
class SandDigging final : public Component {
public:
    DESCRIBED(SandDigging);
};
DESCRIBE(SandDigging) {}

DESCRIBE(Player_DiggingSand::MovementCalculator)
{
    FIELDS(_enterSmoothTransitionDuration, _exitSmoothTransitionDuration, _useVolume, _baseVolume, _printVolume);
}
DESCRIBE(Player_DiggingSand)
{
    FIELDS(LockAnimation, LockWear, _clearSlotWhenDone, _useEnergy, _useResourceCapacity, _durationCheckToHide,
           _convertAreaToEnergyCoef, _requiredTool, _requiredRewardTool, _requiredIapTool, _collectedResource,
           _movementCalculator, _diggindStateEffects, _brush, _vgAreaTrigger, _vgAreaCameraPreset, _useMudFlow,
           _mudFlowAnimation, _mudFlowTemplate);
    OPERATIONS(SetResourceCapacity, SetUnlimitedSpace, BeginOverheated, StopOverheated);
}

Ref<VaccumGunAreaTrigger> Player_DiggingSand::VgAreaTrigger() const { return _vgAreaTrigger; }
Ref<Player_SandBrush> Player_DiggingSand::Brush() const { return _brush; }

// ---- Life

void Player_DiggingSand::OnWake()
{
    _taptic.emplace(TapticType::DiggingSand, HapticType::LightImpact, false, true);
    const IDiNode& node = IDiNode::Of(Owner());
    _inventory = node.Get<CharacterInventory>();
    _equipmentView = node.Get<CharacterEquipmentView>();
    _syncSpeedInstruction = node.Get<SyncSpeedInstruction>();
    _syncRotateInstruction = node.Get<SyncRotateInstruction>();
    _animator = node.Get<Animator>();
    _priorityTools = node.GetExternal<PriorityTools>();
    _gameplayAttributes = Owner().GetComponentInParent<GameplayAttributes>();
    _moveSpeedVar = _gameplayAttributes->Find(Attribute::DiggingSand_MovementSpeed);
    _rotateSpeedVar = _gameplayAttributes->Find(Attribute::DiggingSand_RotateSpeed);
    // `OnDisabled` leaves this callback in the brush, so it holds a `Ref` and refuses the patch if
    // that is empty.
    _brush->sandPlaneValidation = [self = Ref(this)](const SandPlane& plane) {
        return self && self->SandPlaneValidationCallback(plane);
    };
}

void Player_DiggingSand::OnEnabled()
{
    if (_mudFlowAnimation) _mudFlowAnimation->HideInstantly();
    _brush->onRecalculateSandPlane.Add(this, &Player_DiggingSand::OnRecalculateSandPlane);
    _vgAreaTrigger->onTriggerEnter.Add(this, &Player_DiggingSand::OnAreaEnter);
    _vgAreaTrigger->onTriggerExit.Add(this, &Player_DiggingSand::OnAreaExit);
    _inventory->Collection().OnSlotChanged.Add(this, &Player_DiggingSand::OnSlotChanged);
    // Slot changes are not heard while this is disabled, so the tools are looked up afresh here.
    IsUsingSuperHoover = FindVgTool(false, true) != nullptr;
    TakeSlot(FindVgTool(true, false));
}

void Player_DiggingSand::OnDisabled()
{
    if (_isDiggind) _priorityTools->Remove(Tag());
    // Stays locked until an `OnFrame` with a tool in the slot decides anew.
    _brush->lockInteractable = true;
    _brush->onRecalculateSandPlane.Remove(this, &Player_DiggingSand::OnRecalculateSandPlane);
    _vgAreaTrigger->onTriggerEnter.Remove(this, &Player_DiggingSand::OnAreaEnter);
    _vgAreaTrigger->onTriggerExit.Remove(this, &Player_DiggingSand::OnAreaExit);
    _inventory->Collection().OnSlotChanged.Remove(this, &Player_DiggingSand::OnSlotChanged);
}

void Player_DiggingSand::OnFirstFrame() { _brush->BrushSolid_DoZero(); }

void Player_DiggingSand::OnFrame()
{
    _taptic->UpdateTimer();
    // Without a tool nothing below runs: neither heat nor refill, load nor the ageing of entries
    // goes on.
    if (!_vgSlot) {
        _brush->lockInteractable = true;
        return;
    }
    // One reason is enough to lock the brush: no space, too little energy, overheating or the lock
    // tag. Space and energy count only if their switches are on.
    _brush->lockInteractable = (_useResourceCapacity && !HasFreeSpace()) || (_useEnergy && !HasEnoughEnergy()) ||
                               IsOverheated() || _gameplayAttributes->HasTag(GameplayTag::DiggingSand_LockDigging);
    // The lock was decided before these two calls, so what they change reaches it in the next
    // frame.
    UpdateHeat();
    Refill();

    if (_isDiggind) PutAwayWhenIdle();
    if (_diggindStateEffects) _diggindStateEffects->SetActive(_isDiggind);
    // Comes before `AgeEntries`, so an entry still counts in the frame in which its time runs out.
    _load = _isDiggind ? SlowDown() : 0;
    AgeEntries();
    if (_isDiggind) _taptic->RunTaptic(_load);
    // Only asks for the gun to come out; `_isDiggind` is set in `Activate`. A locked brush does
    // not ask.
    if (_brush->isFillProcess() && !_brush->lockInteractable && _priorityTools->IsCanAdd(Index()))
        _priorityTools->Add(Tag());
}

// ---- Out and away

void Player_DiggingSand::Activate()
{
    // A repeated call does nothing, so the transitions are not started again while the gun is out.
    if (std::exchange(_isDiggind, true)) return;
    _diggindTime = 0;
    _animator->SetFloat("hoover_activate", 1);
    if (_useMudFlow && !_mudFlowInstance) SpawnMudFlow();
    ShowWeapon();
    SetSucking(true);
    const float blend = _movementCalculator._enterSmoothTransitionDuration;
    // From here on the player moves by the two digging attributes, whose base values `SlowDown`
    // rewrites in each frame with sand entries.
    _syncSpeedInstruction->SmoothTransition(Attribute::DiggingSand_MovementSpeed, blend);
    _syncRotateInstruction->SmoothTransition(Attribute::DiggingSand_RotateSpeed, blend);
    _brush->BrushSolid_DoWork();
}

void Player_DiggingSand::Deactivate()
{
    if (!std::exchange(_isDiggind, false)) return;
    _animator->SetFloat("hoover_activate", 0);
    // The pointer is cleared at once, so the next `Activate` makes a new mud flow even if this one
    // is still hiding.
    if (const auto mudFlow = std::exchange(_mudFlowInstance, nullptr)) mudFlow->Hide();
    _brush->BrushSolid_DoZero();
    OnOverheatedStart();
    SetSucking(false);
    HideWeapon();
    const float blend = _movementCalculator._exitSmoothTransitionDuration;
    _syncSpeedInstruction->SmoothTransitionToStartAttribute(blend);
    _syncRotateInstruction->SmoothTransitionToStartAttribute(blend);
    // The clean-up above is done in any case; only the save and the ad are left out when this is
    // not live.
    if (!IsLive()) return;
    User::GetData().SaveDataAsync(); // what he has dug stays dug
    AdvertisingAdapter::ShowInterstitialAd(AdvertisingTags::Interstitial_CleanSand);
}

void Player_DiggingSand::PutAwayWhenIdle()
{
    // Counts only unbroken idle time: with a limit of 1 second, a pause of 0.6 and then sand again
    // starts from 0. The lock tag does not wait for the limit.
    _diggindTime = _brush->isFillProcess() ? 0 : _diggindTime + Time::Delta();
    if (_diggindTime > _durationCheckToHide || _gameplayAttributes->HasTag(GameplayTag::DiggingSand_LockDigging))
        _priorityTools->Remove(Tag());
}

void Player_DiggingSand::SpawnMudFlow()
{
    _mudFlowInstance = _mudFlowTemplate->Copy(&Owner()).GetComponent<Player_MudFlowAnimation>();
    _mudFlowInstance->Show();
}

// ---- The sand under the brush

bool Player_DiggingSand::SandPlaneValidationCallback(const SandPlane& plane) const
{
    const auto* const patch = plane.GetComponent<SandPlaneGameplay>();
    // A patch is refused if it has no gameplay part, is locked or is already cleaned, or if there
    // is no tool in the slot. The tool's level matters only where the patch asks for one.
    if (!patch || !_vgSlot || patch->LockInteractable() || patch->IsCleaned) return false;
    return !patch->UseRequiredLevel || HasRequiredTool(patch->ToolRequiredLevel);
}

void Player_DiggingSand::OnRecalculateSandPlane(SandPlane& plane, const SandPlane::RecalculateInfo& info)
{
    auto* const patch = plane.GetComponent<SandPlaneGameplay>();
    if (!patch || !info.hasChanges || !_vgSlot) return;
    // Keeps one entry for each patch. New changes replace the old entry, so its time starts again
    // in full and only the latest volume counts, not a sum.
    std::erase_if(_activeSandPlanes2,
                  [&](const SandPlaneCacheInfo& entry) { return entry.sandPlaneGameplay == patch; });
    _activeSandPlanes2.push_back({patch, _durationCheckToHide, info.deltaVolume});
    // Energy is spent only on a pass that changed the sand, as others have returned above.
    if (_useEnergy && patch->UseVgEnergy && !IsOverheated()) SpendEnergy(*patch, info);
}

void Player_DiggingSand::AgeEntries()
{
    // The last entry stays while the gun still pulls: the time until the gun is put away begins only after that.
    if (_activeSandPlanes2.size() == 1 && _brush->isFillProcess()) return;
    for (SandPlaneCacheInfo& entry : _activeSandPlanes2) entry.time -= Time::Delta();
    std::erase_if(_activeSandPlanes2, [](const SandPlaneCacheInfo& entry) { return entry.time <= 0; });
}

/// Slows the player down by the sand that the gun pulls in, and returns that load.
float Player_DiggingSand::SlowDown()
{
    // Reports full load and leaves both speeds as they were last set.
    if (_activeSandPlanes2.empty()) {
        Log::Warning("Нет зон для рассчета скорости");
        return 1;
    }
    // The heaviest sand and the largest volume count, not their sums, and the two may come from
    // different patches. The floor of 0.01 keeps the divisor below above 0 when a patch is gone or
    // has no weight.
    float weight = 0.01f, volume = 0;
    for (const SandPlaneCacheInfo& entry : _activeSandPlanes2) {
        if (entry.sandPlaneGameplay) weight = std::max(weight, entry.sandPlaneGameplay->Weight);
        volume = std::max(volume, entry.deltaVolume);
    }
    if (_movementCalculator._printVolume) Log::Info(std::to_string(volume));

    const float load = _movementCalculator._useVolume ? Clamp01(volume / _movementCalculator._baseVolume) : 1;
    // With power 2, load 0.5 and weight 8, pace is 2 / 4 = 0.5, half speed. Power 6 would give
    // 1.5, cut to 1, so a strong gun never speeds him up. A load of 0 skips the division.
    const float pace = load > 0 ? Clamp01(Magnitude(VariableMagnitude::Weapon_VG_Power) / (load * weight)) : 1;
    // Worked out from the weapon's magnitude each time, not from the last result, so the slowing
    // does not add up over the frames.
    _moveSpeedVar->SetBaseValue(Magnitude(VariableMagnitude::Weapon_VG_MoveSpeed) * pace);
    _rotateSpeedVar->SetBaseValue(Magnitude(VariableMagnitude::Weapon_VG_RotateSpeed) * pace);
    return load;
}
