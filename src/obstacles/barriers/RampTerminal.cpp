/*
 * Lowers a ramp for good, either at once or as a scene played with the player. On start the level
 * restored to the panel decides between a lying ramp and a blocked way. A payment goes through
 * `RampDown(false)` to the routine `Operate`, which holds the player from `TakeControl` to
 * `GiveControlBack`. `_player` is set between those two and so also tells whether the scene is
 * running.
 */
#include "obstacles/barriers/RampTerminal.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/physics/Body.hpp"
#include "engine/time/Tween.hpp"
#include "obstacles/switches/GameActionOnCustomCall.hpp"
#include "player/PlayerRoot.hpp"
#include "player/tools/PriorityTools.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "sounds/UISounds.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(RampTerminal)
{
    FIELDS(_key, _icon, _circle, _rampAnimator, _tubeAnimator, _navmeshObstracle, _navmeshRoad, _playerAnimPoint,
           _actionOnCustomCall, _hideQuestsUi);
    OPERATIONS(OnUpgrade, UpLevel);
}

std::vector<LevelInfo> RampTerminal::GetLevelsInfo() const { return _recipe->GetLevelsInfo(_key, _icon, 1); }

void RampTerminal::OnFirstFrame()
{
    if (_navmeshRoad) _navmeshRoad->SetActive(false);
    // The level is read back only after the panel's own start, because `Load` works through the
    // panel.
    _upgradePanel->WhenInit(this, [this] { Load(); });
}

void RampTerminal::Load()
{
    const LevelReplay replay;
    _upgradePanel->Restore(LoadRecord().level);
    // There is a single level, so the highest level means that the ramp is paid for.
    if (_upgradePanel->IsMaxLevel())
        RampDown(true);
    else
        _navmeshObstracle->SetActive(true);
}

void RampTerminal::RampDown(bool immediately)
{
    _circle->SetActive(false);
    if (immediately) {
        _navmeshObstracle->SetActive(false);
        // A request during the scene is dropped. A second routine would take the player twice, and
        // its end would find `_player` already null.
        _rampAnimator->Play("down");
    } else if (!_player) {
        StartRoutine(Operate());
    }
}

Routine RampTerminal::Operate()
{
    // The four waits add up to 0.2 + 4.3 + 4.7 + 2.4 = 11.6 s, and the ramp begins to fall after
    // 9.2 s.
    constexpr float stepUp = 0.2f, untilTheTube = 4.3f, untilItFalls = 4.7f, untilItLies = 2.4f;
    UISounds::Instance().PlayRampDropped();
    TakeControl();
    Tween::Position(*_player, _playerAnimPoint->GetPosition(), stepUp);
    Tween::Rotation(*_player, _playerAnimPoint->GetRotation(), stepUp);
    co_await Seconds{stepUp};

    _player->RequireInChildren<Animator>().CrossFade("down_ramp", stepUp);
    Owner().RequireInChildren<Animator>().Play("action");
    co_await Seconds{untilTheTube};

    if (_tubeAnimator) _tubeAnimator->Play("action");
    co_await Seconds{untilItFalls};

    _actionOnCustomCall->RunAction();
    _rampAnimator->Play("action");
    co_await Seconds{untilItLies};

    GiveControlBack();
    // The way opens only now that the ramp lies.
    _navmeshObstracle->SetActive(false);
}

/// Puts the ramp down if it outlasts the terminal, as the player has paid for it.
void RampTerminal::OnDisabled()
{
    // Null means that no scene is under way: the ramp is still up or already down, and stays so.
    if (!_player) return;
    // Must come first, or the routine could go on and give back a player who has already been let
    // go.
    StopAllRoutines();
    GiveControlBack();
    RampDown(true);
}

// ---- The player

void RampTerminal::TakeControl()
{
    _player = PlayerRoot::Find();
    _player->Require<PriorityTools>().OnAddActionTag();
    _player->Require<GameplayAttributes>().AddTag(GameplayTag::CharacterInAction);
    auto& equipment = _player->RequireInChildren<CharacterEquipment>();
    if (const auto tool = equipment.GetSlot(EquipmentItemType::Tool)) equipment.RemoveEquipment(tool);
    // Kinematic, so that forces and collisions don't push him off the point while the tweens and
    // the animation move him.
    _player->Require<Body>().isKinematic = true;
    _taken = CameraCutaway::Take({.player = true, .questPanel = _hideQuestsUi});
}

void RampTerminal::GiveControlBack()
{
    // Clears `_player` at once, which marks the scene as over. Needs a `TakeControl` before it,
    // since the pointer is dereferenced unchecked.
    const SceneObject& player = *std::exchange(_player, nullptr);
    player.Require<PriorityTools>().OnRemoveActionTag();
    player.Require<GameplayAttributes>().RemoveTag(GameplayTag::CharacterInAction);
    player.Require<Body>().isKinematic = false;
    _taken.reset();
}
