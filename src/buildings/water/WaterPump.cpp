/*
 * Lets whoever stands at the pump fill the collector in timed portions. Each frame OnFrame checks
 * all conditions anew; SetWorking switches the jet, sounds and animations when the answer changes,
 * and Pump counts the time to the next portion. Apart from that, events from the collector open
 * and close the work slot for villagers. The pump has to sit below a `WaterCollector`, to whose
 * events it subscribes on waking.
 */
#include "buildings/water/WaterPump.hpp"
#include "buildings/construction/Building.hpp"
#include "buildings/offline/OfflineEarningsModule.hpp"
#include "buildings/water/PipeAnimation.hpp"
#include "buildings/water/WaterCollector.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"
#include "ui/UIManager.hpp"
#include "ui/popups/CountIconPopup.hpp"
#include "ui/popups/PopupsController.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

DESCRIBE(WaterPumpConfig) { FIELDS(_levels); }
DESCRIBE(WaterPumpConfig::WaterPumpLevel) { FIELDS(extractionTime, extractionCount); }
DESCRIBE(WaterPump)
{
    FIELDS(_config, _fx, _UITimer, _fillTimer, _pipeAnimation, _pipesParent, _workSlot, _commonItem, _offlineEarn,
           _startPouringSound, _waterSound, _hoseSound, _stopPouringSound, _delayLoopSound, _refillBelow,
           _currentLevel);
    OPERATIONS(BuildPipes, PlayUiPopupAnimation);
}

void WaterPump::OnWake()
{
    _tapticBehaviour.emplace(TapticType::Default, HapticType::LightImpact, true, false);
    _collector = Owner().GetComponentInParent<WaterCollector>();
    // Both the fill and the limit decide whether villagers are wanted, so changes of either lead
    // to the same check.
    _collector->OnAddWater.Add(this, &WaterPump::UpdateAvailability);
    _collector->OnLevelUp.Add(this, &WaterPump::UpdateAvailability);
    _collector->WaterCargo()->onResourceAdded.Add(this, &WaterPump::UpdateAvailability);
    _collector->WaterCargo()->onResourceRemove.Add(this, &WaterPump::UpdateAvailability);
}

void WaterPump::OnFirstFrame()
{
    constexpr int builtLook = 2;
    SetUsable(IsActive());
    // A pump that already stands needs no listeners. Otherwise it becomes usable through whichever
    // comes first, the building's event or the built look.
    if (IsActive()) return;
    Require<Building>().onBuilding.Add(this, [this] { SetUsable(true); });
    if (auto* const looks = Owner().GetComponentInChildren<UpgradableItem>())
        looks->onUpgradeAction.Add(this, [this](int level) {
            if (level == builtLook) SetUsable(true);
        });
}

void WaterPump::SetUsable(bool isUsable)
{
    _IsCanInteract = isUsable;
    _fx->SetActive(isUsable);
}

bool WaterPump::IsActive() const { return Require<Building>().IsBuilding(); }
bool WaterPump::IsComplete() const { return _collector->IsFull(); }
SceneObject* WaterPump::WorkSlot() const { return &_workSlot->Owner(); }
void WaterPump::SetWaterPumpAnimation(Animator* animation) { _pumpAnimation = animation; }

// ---- Pipes

bool WaterPump::IsPathComplete() const
{
    // Children without a `Building` don't count as pipes, and a pump with no children here has a
    // complete path.
    return std::ranges::all_of(_pipesParent->GetChildren(), [](const std::unique_ptr<SceneObject>& child) {
        const auto* const piece = child->GetComponent<Building>();
        return !piece || piece->IsBuilding();
    });
}

void WaterPump::BuildPipes()
{
    for (const auto& child : _pipesParent->GetChildren()) {
        auto* const piece = child->GetComponent<Building>();
        // Pieces that stand are passed over, so a repeated call builds only what is still lacking.
        if (!piece || piece->IsBuilding()) continue;
        piece->RestoreAtLeast(1);
        if (!piece->IsLoaded()) continue; // it will stand once it is
        UpgradePanel& panel = *piece->upgradePanel();
        // A running upgrade is dropped before the level is set directly.
        if (panel.IsProcessUpdate()) panel.ResetProcess();
        panel.SetLevel(1, true, true);
        if (!piece->IsBuilding()) piece->OnUpgrade(); // its panel is not bound yet
    }
}

// ---- Who works it

void WaterPump::SetActive(SceneObject* actor)
{
    // A null actor means that the place is free again, and stops the work at once instead of in
    // the next frame.
    if (actor) return SetCharacter(actor);
    _character = nullptr;
    SetWorking(false);
}

void WaterPump::SetCharacter(SceneObject* actor)
{
    // Whoever came first keeps the place until `SetActive` is called with null.
    if (_character || !actor) return;
    _character = actor;
    const auto* const actions = actor->GetComponentInChildren<CharacterSmartActionSystem>();
    // A girl, or an actor without an action system, can pump too, but leaves the plumber and the
    // offline earnings as they were.
    if (!actions || actions->ActorTag() == SmartActionActorTag::Villager_Girl) return;
    // Any other actor who isn't a boy clears the flag, and the offline earnings are switched off
    // with it.
    IsPlumberActive = actions->ActorTag() == SmartActionActorTag::Villager_Boy;
    _offlineEarn->Owner().SetActive(IsPlumberActive);
}

// Closes the slot at one mark and opens it at a lower one. With a limit of 40 and `_refillBelow`
// at 30, it closes at 40, stays closed at 35 and opens at 29. Between the marks nothing changes,
// or villagers would be called back after every drink.
void WaterPump::UpdateAvailability()
{
    for (const auto villagers : {SmartActionActorTag::Villager_Boy, SmartActionActorTag::Villager_Girl}) {
        if (_collector->IsFull())
            _workSlot->RemoveAvailableActor(villagers);
        else if (_collector->WaterCargoCount() < _refillBelow)
            _workSlot->AddAvailableActor(villagers);
    }
}

// ---- Pumping

void WaterPump::OnFrame()
{
    SetWorking(_IsCanInteract && _character && _collector->IsWork() && IsPathComplete() && !_collector->IsFull());
    if (_IsWorking) Pump();
}

void WaterPump::Pump()
{
    const WaterPumpConfig::WaterPumpLevel& level = _config->GetLevel(_currentLevel);
    // Not reset when the work stops, so an interrupted portion goes on from where it was.
    _timer += Time::Delta();
    _fillTimer->SetFill(Clamp01(_timer / level.extractionTime));
    if (_timer < level.extractionTime) return;
    // Time beyond the mark is dropped, so a frame yields at most one portion: at an extraction
    // time of 2, a timer of 2.1 also starts again from 0.
    _timer = 0;
    _collector->AddWaterCount(level.extractionCount);
    if (!IsPlumberActive) _tapticBehaviour->RunTaptic();
}

void WaterPump::SetWorking(bool isWorking)
{
    // OnFrame calls this every frame. Without this test the sounds and the animation would start
    // anew each time.
    if (std::exchange(_IsWorking, isWorking) == isWorking) return;
    _collector->SetWaterFx(isWorking);
    _UITimer->SetActive(isWorking);
    if (_pipeAnimation) isWorking ? _pipeAnimation->Play() : _pipeAnimation->Stop();
    if (_pumpAnimation) {
        constexpr float fade = 0.25f;
        _pumpAnimation->SetEnabled(isWorking);
        if (isWorking) _pumpAnimation->CrossFade("PumpWater", fade, 0, 0); // anew, as the hands on it begin
    }

    // Cancels loops that are still waiting. Otherwise, if work stopped within the delay, they
    // would start afterwards and play on at an idle pump.
    StopRoutine(_loopsStart);
    if (isWorking) {
        _startPouringSound->Play();
        _loopsStart = DelayCall(_delayLoopSound, [this] {
            _waterSound->Play();
            _hoseSound->Play();
        });
        return;
    }
    _waterSound->Stop();
    _hoseSound->Stop();
    // Left alone while it still plays, so that quick stops don't cut it off.
    if (!_stopPouringSound->IsPlaying()) _stopPouringSound->Play();
}

void WaterPump::PlayUiPopupAnimation()
{
    constexpr float duration = 0.75f, scale = 0.01f, countTime = 1, rise = 0.35f, height = 1.5f;
    const Ref popups = UIManager::GetModule<PopupsController>();
    if (!popups) return;
    const Ref icon = _commonItem->DefaultIcon();
    // The last popup is taken again if it is still visible with the same icon.
    const auto popup = popups->RunWithReuse(duration, {scale, scale}, _reuseList, [icon](const CountIconPopup& shown) {
        return shown.Owner().IsActive() && shown.data.icon == icon;
    });
    popup.SetSprite(icon)
        .SetCountValue(1, countTime, icon)
        .SetPositionData(PopupSpace::WorldSpace, Owner().GetPosition() + Vector3::up * height)
        .SetAnimation(PopupAnimation::Up, rise);
    _reuseList = {popup.Get()};
}
