/*
 * Runs the scene at the top of the tower and the way down again. ShowFrames takes control from the
 * player and starts a timer; the timer, or an earlier direct call of Show, loads the map scene.
 * When the expedition window closes or the loading is cancelled, ResetPlayer gives control back.
 * Apart from that, each unlocked craft slot takes its item off the resource finder here.
 */
#include "expeditions/map/Tower.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/data/Record.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "save/SaveableExtension.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

DESCRIBE(Tower::SaveData) { FIELDS(isDone); }
DESCRIBE(Tower)
{
    FIELDS(_slot, _resetPoint, _resourceFinder, _disableGo);
    OPERATIONS(ShowFrames, Show, EquipBinocular, ResetPlayer);
}

void Tower::OnWake() { _player = PlayerRoot::Find(); }

void Tower::OnFirstFrame()
{
    Load();
    UIManager::GetModule<UIExpedition>()->onScreenClose.Add(this, &Tower::ResetPlayer);
    DiNodeExternal::Get<AsyncLoadScene>()->onCancel.Add(this, &Tower::ResetPlayer);
    UICraftTable& workshop = *UIManager::GetModule<UICraftTable>();
    workshop.onUnlock.Add(this, &Tower::UpdateSMH);
    // Slots that were unlocked earlier may raise no further event, so each is looked at once.
    for (const auto& slot : workshop.Slots()) UpdateSMH(*slot);
}

void Tower::Load()
{
    constexpr float untilStepsHaveSwitchedThemOn = 0.5f;
    SaveData saved;
    _isDone = SaveableExtension::LoadData(*this, saved) && saved.isDone;
    if (!_isDone) return;
    // Hiding the objects at once would be undone by the steps that switch them on.
    DelayCall(untilStepsHaveSwitchedThemOn, [this] {
        for (const Ref<SceneObject>& object : _disableGo) object->SetActive(false);
    });
}

std::string Tower::Save() { return WriteRecord(SaveData{_isDone}); }

void Tower::UpdateSMH(CraftTableSlot& slot)
{
    if (IsLive() && _resourceFinder && slot.isUnlock)
        _resourceFinder->RemoveItem(slot.recipe->GetCraftItemRecipe().item.Get());
}

// ---- Looking out

void Tower::ShowFrames()
{
    constexpr float lookTime = 6;
    DiNodeExternal::Get<ExpeditionMapService>()->SetStartLocation(LocationType::Harrowton);
    _isShow = false;
    _isEnterPlayer = true;
    _taken = CameraCutaway::Take({.player = true, .hud = true});
    // Held apart from _taken, because Show lets go of the frames while the player stays under
    // control until ResetPlayer.
    _frames = CameraCutaway::Take({.frames = true});
    UIManager::GetModule<UIExpedition>()->SetEnableButton(false);
    DelayCall(lookTime, [this] {
        // Show may have been called during the wait; the map must not be loaded a second time.
        if (_isShow) return;
        EquipBinocular(true);
        Show();
    });
}

void Tower::Show()
{
    _isShow = _isDone = true;
    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(AsyncLoadScene::MapScene);
    _frames.reset();
    DelayCall(1, [this] { EquipBinocular(false); });
}

void Tower::EquipBinocular(bool enable)
{
    auto& equipment = _player->Require<CharacterEquipment>();
    if (enable)
        equipment.WearEquipment(*_slot, 0);
    else
        equipment.RemoveEquipment(*_slot);
    equipment.SetSlotLock(EquipmentItemType::Tool, enable, "tower");
}

void Tower::ResetPlayer()
{
    // Both a closed window and a cancelled loading lead here, also when nobody has climbed the
    // tower. Clearing the flag lets only the first call after ShowFrames move the player.
    if (!std::exchange(_isEnterPlayer, false)) return;
    _taken.reset();
    _player->SetPosition(_resetPoint->GetPosition());
    _player->RequireInChildren<Animator>().CrossFade("Movement", 0.1f);
}
