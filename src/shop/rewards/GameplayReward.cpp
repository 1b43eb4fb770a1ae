/*
 * Ties one offer in the world to the records of its kind and of the bought variant, which
 * `GameplayRewardsService` shares among all offers. `Use` changes the shared record, whose events
 * then hide every enabled offer of the kind, not just this one. Each frame `OnFrame` compares the
 * records with what is shown and raises `OnShow` or `OnHide` on a change. The records are fetched
 * on waking, and the subscriptions last only while the component is enabled.
 */
#include "shop/rewards/GameplayReward.hpp"
#include "analytics/CustomEventsService.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/videos/VideoCountGroupService.hpp"

DESCRIBE(GameplayReward)
{
    FIELDS(_type, _iapType, _overrideAdPlacement, _cooldown, _duration, OnHide, OnShow, OnUse, OnStartCooldown);
    OPERATIONS(Use, Activate, Deactivate, ForceDeactivate, SetEnable, ScreenRewardTrackOffer, UseRewardTrackOffer);
}

void GameplayReward::OnWake()
{
    const Ref<GameplayRewardsService> service = DiNodeExternal::Get<GameplayRewardsService>();
    service->AddReward(*this);
    _sharedData = &service->GetSharedData(_type);
    _sharedIapData = &service->GetSharedData(_iapType);
}

void GameplayReward::OnEnabled()
{
    _sharedData->OnUsed.Add(this, &GameplayReward::Deactivate);
    _sharedData->OnStartCooldown.Add(this, &GameplayReward::OnCooldownStarted);
    // Without a separate bought variant both refs point to the same record, and subscribing again
    // would handle each event twice.
    if (_iapType != _type) {
        _sharedIapData->OnUsed.Add(this, &GameplayReward::ForceDeactivate);
        _sharedIapData->OnStartCooldown.Add(this, &GameplayReward::OnCooldownStarted);
    }
    // The event may have been raised while this was off, or when the record was loaded, before
    // anyone could subscribe.
    if (_sharedData->IsCooldown) OnCooldownStarted();
}

void GameplayReward::OnDisabled()
{
    _sharedData->OnUsed.Remove(this, &GameplayReward::Deactivate);
    _sharedData->OnStartCooldown.Remove(this, &GameplayReward::OnCooldownStarted);
    _sharedIapData->OnUsed.Remove(this, &GameplayReward::ForceDeactivate);
    _sharedIapData->OnStartCooldown.Remove(this, &GameplayReward::OnCooldownStarted);
}

// ---- Showing and hiding

bool GameplayReward::IsBusy() const
{
    // A use of the bought variant blocks the offer, but a cooldown of that variant does not.
    return _sharedData->IsCooldown || _sharedData->IsUse() || _sharedIapData->IsUse();
}

void GameplayReward::OnFrame() { IsBusy() ? Deactivate() : Activate(); }

void GameplayReward::Activate()
{
    // `_isEnable` is tested first, so a disabled offer is not marked as shown. `_isShowed` starts
    // as true, so an offer that is free from the start raises no `OnShow`.
    if (_isEnable && !std::exchange(_isShowed, true)) OnShow();
}

void GameplayReward::Deactivate()
{
    if (_isShowed) ForceDeactivate();
}

void GameplayReward::ForceDeactivate()
{
    _isShowed = false;
    OnHide();
}

void GameplayReward::OnCooldownStarted()
{
    if (!IsLive()) return; // an earlier listener may have switched this off; it catches up when it is on again
    if (IsBusy()) Deactivate();
    // A player who is using the bought variant is not told of the cooldown.
    if (!_sharedIapData->IsUse()) OnStartCooldown();
}

// ---- Using

void GameplayReward::Use()
{
    // The seconds come from the first live reward of the kind, which need not be this one. The
    // listeners of the shared record have run before `OnUse` is raised.
    _sharedData->Use();
    OnUse();
}

float GameplayReward::Cooldown()
{
    OnGetCooldown();
    return _cooldown;
}

float GameplayReward::Duration()
{
    OnGetDuration();
    return _duration;
}

// ---- Reports

std::string GameplayReward::GetAdPlacement() const
{
    // An authored placement goes before the one of the kind; the bought variants have none of
    // their own.
    if (!_overrideAdPlacement.empty()) return _overrideAdPlacement;
    switch (_type) {
    case GameplayRewardType::Monowheel:
        return AdvertisingTags::Rewarded_Monowheel;
    case GameplayRewardType::SuperPickaxe:
        return AdvertisingTags::Rewarded_SuperPickaxe;
    case GameplayRewardType::SuperHoover:
        return AdvertisingTags::Rewarded_SuperHoover;
    case GameplayRewardType::GoldChest:
        return AdvertisingTags::Rewarded_GoldChest;
    default:
        return "";
    }
}

void GameplayReward::ScreenRewardTrackOffer()
{
    // `OnFrame` may not have hidden the offer yet, so the use is checked as well.
    if (!_isShowed || _sharedData->IsUse()) return;
    if (IAPHandler::HasVIP())
        CustomEventsService::ScreenCustomTrackRewardOffer("tools", GetAdPlacement());
    else
        AdvertisingAdapter::TrackRewardedOffer(GetAdPlacement());
}

void GameplayReward::UseRewardTrackOffer()
{
    using enum VideoCountGroupService::GroupType;
    CustomEventsService::CustomRewardData report{GetAdPlacement(), "none"};
    const auto* const group =
        VideoCountGroupService::FindGroup(_type == GameplayRewardType::GoldChest ? GoldChest : RVTools);
    // For VIPs the report carries the views that are left: with a maximum of 5 and 2 watched, it
    // says 3. Others, and kinds without a group, are reported with "none".
    if (group && IAPHandler::HasVIP())
        report = {report.source, "vip", 1, group->WatchedCountMax() - group->WatchedCount};
    CustomEventsService::UseCustomTrackRewardOffer("tools", report);
}
