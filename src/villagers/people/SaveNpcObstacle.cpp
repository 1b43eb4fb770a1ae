/*
 * Takes a buried villager from trapped to rescued and keeps the result in the save. On waking it
 * either leaves the rubble in place or shows the finished state at once. After that the events
 * drive it: the paid panel calls `SaveNpc`, the completed spot calls `OnComplete`, and
 * `SetComplete` ends the rescue.
 */
#include "villagers/people/SaveNpcObstacle.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/data/Record.hpp"
#include "player/PlayerRoot.hpp"
#include "player/character/PlayIdleAnimations.hpp"
#include "save/SaveableExtension.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sounds/UISounds.hpp"
#include "spots/SmartActionObject.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/people/VillagerState.hpp"

DESCRIBE(SaveNpcObstacle)
{
    FIELDS(_upgradePanel, _obstacleAnimation, _npcAnimator, _npcIdleAnimations, _smartActionObject, _circleView);
    OPERATIONS(Init);
}
DESCRIBE(SaveNpcObstacle::SaveData) { FIELDS(isComplete); }

void SaveNpcObstacle::Init()
{
    _playerAnimator = PlayerRoot::FindPart<Animator>();
    _villagerState = Owner().GetComponentInChildren<VillagerState>(SceneObject::Search::All);
}

void SaveNpcObstacle::OnWake()
{
    // `_villagerState` is read below, so it has to be found first.
    Init();
    SaveData saved;
    const bool isCleared = SaveableExtension::LoadData(*this, saved) && saved.isComplete;
    // The rubble stays only if the save does not say complete and the villager still needs help. A
    // villager in another state counts as rescued even without a save entry.
    if (!isCleared && _villagerState->Action() == VillagerState::ActionType::NeedHelp) return;
    for (SceneObject* gone : {&_obstacleAnimation->Owner(), &*_circleView, &_smartActionObject->Owner(),
                              &_upgradePanel->Owner(), &_npcIdleAnimations->Owner()})
        gone->SetActive(false);
    _npcAnimator->Play("Movement");
    SetComplete();
}

std::string SaveNpcObstacle::Save() { return WriteRecord(SaveData{_isComplete}); }

void SaveNpcObstacle::OnEnabled()
{
    _upgradePanel->onUpgradeEndAction.Add(this, &SaveNpcObstacle::SaveNpc);
    _smartActionObject->OnComplete.Add(this, &SaveNpcObstacle::OnComplete);
}

void SaveNpcObstacle::OnDisabled()
{
    _upgradePanel->onUpgradeEndAction.Remove(this, &SaveNpcObstacle::SaveNpc);
    _smartActionObject->OnComplete.Remove(this, &SaveNpcObstacle::OnComplete);
}

void SaveNpcObstacle::SaveNpc()
{
    if (_isComplete) return;
    if (!LevelReplay::IsUnderWay()) UISounds::Instance().PlayRescueEngineer();
    _obstacleAnimation->SetEnabled(true);
    _smartActionObject->Owner().SetActive(true);
    _circleView->SetActive(false);
}

void SaveNpcObstacle::OnComplete()
{
    constexpr float villagerFade = 0.1f, playerFade = 0.2f, untilHeStands = 2.2f;
    _smartActionObject->Owner().SetActive(false);
    _npcIdleAnimations->Owner().SetActive(false);
    _npcAnimator->CrossFade("ch_boy_stand_up_from_ground", villagerFade);
    if (_playerAnimator) _playerAnimator->CrossFade("Movement", playerFade);
    // Completion waits 2.2 seconds for him to get up; until then `Save` still writes `isComplete`
    // as false. The save is requested after `SetComplete`, so that it holds the new state.
    DelayCall(untilHeStands, [this] {
        SetComplete();
        User::GetData().SaveDataAsync();
    });
}

void SaveNpcObstacle::SetComplete()
{
    _villagerState->SetIsCanHelp(true);
    _isComplete = true;
}
