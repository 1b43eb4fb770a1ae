/*
 * Applies the cheats that act on the scene and its services: quests, upgrade conditions,
 * resources, sand, frame rate, lent tools, energy and timers. Most setters store their choice in
 * `_data` before they look for the object concerned, so the choice is recorded even in a scene
 * that lacks it. `Load` calls several of them again to bring a saved choice into a new scene.
 */
#include "engine/data/Scenes.hpp"
#include "engine/render/PictureQuality.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "hud/debug/UIDebug.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "obstacles/sand/SandPlane.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/steps/ConditionTutorial.hpp"
#include "quests/steps/QuestStepDebug.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "shop/missing/GetResourceTransitionButton.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"
#include "shop/videos/AfkInterstitialTrigger.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/needs/VillagersStateService.hpp"
#include "world/World.hpp"

// ---- Quests and prices

void UIDebug::CompleteNextQuest()
{
    if (auto* const line = DiNodeExternal::TryGet<QuestStepDebug>()) line->CompleteNextQuest();
}

void UIDebug::SetQuestState(bool hide)
{
    // Stores the new state and stops if it equals the old one. So showing quests that are already
    // shown does not restart the scene, which matters when `Load` calls this with the default
    // state.
    if (std::exchange(_data.enableQuest, !hide) == !hide) return;
    auto* const tutorial = DiNodeExternal::TryGet<ConditionTutorial>();
    if (!tutorial) return;
    if (!hide) return Restart(); // the scene starts anew, as what the quest line waited for has ended with its object
    UIManager::GetModule<UIQuestInfo>()->Hide();
    tutorial->Owner().SetActive(false);
}

void UIDebug::SkipConditionButton(bool)
{
    // The record is flipped and the button's argument left aside, as the two can differ after a
    // load: with a saved true, the first click must switch the cheat off whatever the button
    // reports.
    _data.skipCondition = !_data.skipCondition;
    UpdateTextSkipConditionButton(_data.skipCondition);
    for (const auto& panel : World::GetActualWorld()->All<UpgradePanel>())
        if (panel) panel->SkipConditions(_data.skipCondition);
}

void UIDebug::ForceEnableGetResources(bool state)
{
    // One value goes to two places: the record, and the flag shared by the transition buttons.
    GetResourceTransitionButton::ForceEnabled() = _data.forceEnableGetResources = state;
}

// ---- The scene

template <class T> static void SetAllOfKindActive(bool isActive)
{
    // The search must include inactive objects, otherwise what this function has switched off
    // could not be found and switched on again. Objects created after the call are not touched.
    for (T* const found : Scenes::FindComponents<T>(Scenes::Search::All)) found->Owner().SetActive(isActive);
}

void UIDebug::SetEnableResources(bool areOff)
{
    _data.isDisableResources = areOff;
    SetAllOfKindActive<ExtractableResource>(!areOff);
}

// Not kept in `_data`, so `Load` does not hide the sand again.
void UIDebug::SetEnableSand(bool isOff) { SetAllOfKindActive<SandPlane>(!isOff); }
void UIDebug::SetFrameRate(bool isHalved) { PictureQuality::Get().mostFrames = _data.frameRate = isHalved ? 30 : 60; }
void UIDebug::Restart() { SceneLoadUtility::RestartScene(true); }

// ---- Timers

static constexpr int cheatRewardSeconds = 10, cheatEnergy = 10, cheatEpidemicSeconds = 20;

void UIDebug::SetRwDuration()
{
    for (const auto& [type, reward] : DiNodeExternal::Get<GameplayRewardsService>()->allRewards())
        if (reward->IsUse()) reward->AbilityTime = cheatRewardSeconds;
    // Raised once, after the loop, so listeners find all the times already changed.
    onRwDurationUpdated();
}

void UIDebug::SetRwCooldown()
{
    for (const auto& [type, reward] : DiNodeExternal::Get<GameplayRewardsService>()->allRewards())
        reward->RunCooldown(cheatRewardSeconds, false);
}

void UIDebug::RestoreEnergy() { _expeditionEnergy->RestoreEnergy(cheatEnergy); }
void UIDebug::SpendEnergy() { _expeditionEnergy->SpendEnergy(cheatEnergy); }

void UIDebug::SwitchEpidemicActivate(bool state)
{
    _data.isEnableEpidemicProcess = state;
    if (const Ref needs = DiNodeExternal::Get<VillagersStateService>())
        needs->SetEnable(StateType::SickFromTimer, state);
}

void UIDebug::RunEpidemic()
{
    if (const Ref needs = DiNodeExternal::Get<VillagersStateService>())
        needs->InstantActivate(StateType::SickFromTimer);
}

void UIDebug::SwitchEpidemicTime(bool isShort)
{
    _data.isEpidemicSetTimerEnabled = isShort;
    const Ref needs = DiNodeExternal::Get<VillagersStateService>();
    // Null if there is no service or if the state offers no timer control; the choice is then only
    // recorded.
    auto* const timer = needs ? needs->GetModuleInterface<ITimerControl>(StateType::SickFromTimer) : nullptr;
    if (!timer) return;
    isShort ? timer->SetNewActivateTime(cheatEpidemicSeconds) : timer->SetActivateTimeToDefault();
    // Comes after the new time is set, whether that is the short one of 20 seconds or the default.
    timer->ResetTimer();
}

void UIDebug::SwitchAfkTimerDebug(bool isShort)
{
    _data.isAfkInstestitialDebug = isShort;
    // Without a trigger in the scene only the record changes; `Load` applies a saved true again.
    if (auto* const trigger = DiNodeExternal::TryGet<AfkInterstitialTrigger>()) trigger->SetDebugTimer(isShort);
}
