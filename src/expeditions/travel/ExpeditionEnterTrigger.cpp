/*
 * Takes the player out of a scene and puts him back if he stays after all. `Enter` is the way in:
 * a trigger of type `Enter` lets him ride out of the picture and then loads the map, while the
 * other type opens the expedition popup. Closing that popup, hiding the fade or cancelling the
 * load leads to `ResetPlayerState`, which undoes what the departure has changed. `_isProcess`
 * blocks a second start, and `_isEnterPlayer` remembers that he must be put back.
 */
#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "camera/CameraHandler.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/object/Live.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/travel/ExpeditionService.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "expeditions/windows/UIExpeditionFade.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/IDiNode.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "player/PlayerRoot.hpp"
#include "player/mining/Player_ResourceTrigger.hpp"
#include "player/movement/MovementEngine.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "spots/SmartActionObject.hpp"
#include "ui/loading/AsyncLoadScene.hpp"

DESCRIBE(ExpeditionEnterTrigger)
{
    FIELDS(_typeInteract, _startLocation, _exitSpawnPoint, _showLockMesage, _startPoint, _movePoint, _collider, _sm);
    OPERATIONS(Enter, SetEnable, ResetProcess, SetLockText, SetLocalizationKey, ShowExpeditionMap, LoadMapScene,
               ResetPlayerState, Debug_Enable, Debug_Disable);
}

Ref<ExpeditionEnterTrigger> ExpeditionEnterTrigger::Find()
{
    // The scene is searched only while the shared reference is empty.
    Ref<ExpeditionEnterTrigger>& found = Live<ExpeditionEnterTrigger>();
    if (!found) found = Scenes::FindComponent<ExpeditionEnterTrigger>();
    return found;
}

void ExpeditionEnterTrigger::Init()
{
    // Several methods call `Init` because any of them may be the first to run. The player is the
    // mark that it is done, so the handlers below are added once.
    if (_player) return;
    _player = PlayerRoot::Find();
    _playerParts = _player->GetComponent<IDiNode>();
    BlockWay(!_sm->Owner().IsActive()); // the scene may have disabled the bike already
    _sm->Owner().SetLocalRotation(Quaternion::Euler(-Owner().GetLocalRotation().ToEuler()));

    const UIExpedition& hud = *DiNodeExternal::Get<UIExpedition>();
    const auto stay = [this] {
        ResetProcess();
        ResetPlayerState();
    };
    hud.Fade().onHide.Add(this, stay);
    DiNodeExternal::Get<AsyncLoadScene>()->onCancel.Add(this, stay);
    hud.Popup().onScreenClose.Add(this, &ExpeditionEnterTrigger::OnPopupClosed);
    // Runs with the first `Init` only, so later calls do not move the player back to the spawn
    // point.
    if (_typeInteract == TypeInteract::Exit && _exitSpawnPoint) _player->SetPosition(_exitSpawnPoint->GetPosition());
}

void ExpeditionEnterTrigger::SetEnable(bool enable)
{
    _sm->Owner().SetActive(enable);
    BlockWay(!enable);
    if (enable) ResetProcess();
}

void ExpeditionEnterTrigger::BlockWay(bool isBlocked) const
{
    // Stands in the way while the bike is off. For a trigger that is not of type `Enter`, the
    // collider is switched off in both cases.
    if (_collider) _collider->Owner().SetActive(isBlocked && _typeInteract == TypeInteract::Enter);
}

// ---- Leaving

void ExpeditionEnterTrigger::Enter()
{
    if (_isProcess) return;
    Init();
    if (_isLocked) {
        if (_showLockMesage) return ShowLockMsg(1, /*selfPosition*/ false);
        _sm->InteruptAction(/*force*/ true); // or no stick would get him off
        return;
    }
    // Set before the routine starts, because `Depart` clears both again if the player walks off
    // while it waits.
    _isProcess = _isEnterPlayer = true;
    if (_typeInteract == TypeInteract::Enter)
        StartRoutine(Depart());
    else if (ExpeditionData* const place = DiNodeExternal::Get<ExpeditionService>()->ExpeditionData())
        DiNodeExternal::Get<UIExpedition>()->ShowPopup(Scenes::GetActive(), *place);
}

Routine ExpeditionEnterTrigger::Depart()
{
    constexpr float longestRide = 3; // seconds
    // Another cutaway may hold the way out. `_isProcess` stays set during the wait, so further
    // calls of `Enter` do nothing.
    if (CameraCutaway::IsWayOutTaken()) {
        while (CameraCutaway::IsWayOutTaken()) co_await NextFrame{};
        if (!_sm->IsRunning()) { // the player has walked off
            _isProcess = _isEnterPlayer = false;
            co_return;
        }
    }
    DiNodeExternal::Get<ExpeditionMapService>()->SetStartLocation(_startLocation);
    // Kept in a member, because it must outlast this routine, which `ShowExpeditionMap` stops.
    // `ResetPlayerState` gives it back.
    _taken = CameraCutaway::Take({.player = true, .camera = true, .hud = true, .frames = true});
    // The camera has to stay behind, or the player would not leave the picture and the loop below
    // would wait for the time limit.
    _taken->Follow(nullptr);
    _playerParts->Get<MovementEngine>()->disable = true;
    auto& agent = *_playerParts->Get<NavigationAgent>();
    agent.SetEnabled(true);
    agent.SetDestination(_movePoint->GetPosition());

    // A limit for the ride: if something holds him in view, the map still opens after 3 seconds.
    // Whichever call comes second finds the loader leaving, and `LoadMapScene` does nothing.
    DelayCall(longestRide, [this] { ShowExpeditionMap(); });
    const Ref<Collider> body = _playerParts->Get<CapsuleCollider>();
    const Ref<Animator> animator = _playerParts->Get<Animator>();
    while (CameraExtensions::IsBoundsInCameraView(body->GetBounds(), CameraHandler::GetInstance().mainCamera.Get())) {
        animator->SetFloat("move_x", -1.2f);
        animator->SetFloat("move_z", 3);
        co_await NextFrame{};
    }
    // Must stay the last step, because the call stops all routines, including this one.
    ShowExpeditionMap();
}

void ExpeditionEnterTrigger::ShowExpeditionMap()
{
    Init();
    // Ends the ride if the time limit or another caller got here before the player was out of
    // view.
    StopAllRoutines();
    SetMining(false);
    LoadMapScene();
}

void ExpeditionEnterTrigger::LoadMapScene()
{
    // He may have left by the map button already.
    if (const Ref loader = DiNodeExternal::Get<AsyncLoadScene>(); loader && !loader->IsLeaving())
        loader->LoadScene(AsyncLoadScene::MapScene);
}

// ---- Staying after all

void ExpeditionEnterTrigger::OnPopupClosed()
{
    ResetProcess();
    // The popup belongs to the way out of an expedition, so a trigger of type `Enter` has no
    // player to put back here.
    if (_typeInteract == TypeInteract::Exit) ResetPlayerState();
}

void ExpeditionEnterTrigger::ResetPlayerState()
{
    Init();
    _taken.reset();
    _playerParts->Get<MovementEngine>()->disable = false;
    _playerParts->Get<NavigationAgent>()->SetEnabled(false);
    // The flag is cleared as it is read. If the fade and the popup both report, the second call
    // does not move the player again.
    if (std::exchange(_isEnterPlayer, false)) {
        _sm->InteruptAction(/*force*/ true); // or the bike would keep him where he is put down
        _player->SetPosition(_startPoint->GetPosition());
    }
    SetMining(true);
}

void ExpeditionEnterTrigger::SetMining(bool canMine) const
{
    _playerParts->Get<Player_ResourceTrigger>()->Owner().SetActive(canMine);
}

// ---- The lock

void ExpeditionEnterTrigger::SetLocked(bool locked, const std::string& msg)
{
    // Takes effect at the next `Enter`; a departure that is already under way goes on.
    _lockMessage = msg;
    _isLocked = locked;
}

void ExpeditionEnterTrigger::ShowLockMsg(float duration, bool selfPosition)
{
    constexpr float height = 2;
    Init();
    // A popup that is still shown is not opened again, but the action below is interrupted each
    // time, so the player is released in both cases.
    if (!_lockPopup.IsShown())
        _lockPopup.Show({LocalizationConfig::GetLocalizationFromKey(_localizationKey, _lockMessage),
                         LocalizationConfig::GetLocalizationFromKey("expedition", "expedition")},
                        (selfPosition ? Owner() : *_player).GetPosition() + Vector3::up * height, duration);
    _sm->InteruptAction(/*force*/ true);
}

// Being enabled and being locked are separate states, so both are set: an enabled trigger that is
// still locked would turn the player away.
void ExpeditionEnterTrigger::Debug_Enable()
{
    SetEnable(true);
    SetLocked(false, "");
}

void ExpeditionEnterTrigger::Debug_Disable()
{
    SetEnable(false);
    SetLocked(true, "DEBUG DISABLE");
}
