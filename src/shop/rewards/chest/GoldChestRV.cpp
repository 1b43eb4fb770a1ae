/*
 * Runs the gold chest from its appearance through the opening to its departure. `TrySpawn` shows
 * the view and starts the idle hops, a fully watched video leads to `ReceiveReward`, which hands
 * the coins to `ChestDrop`, and `Hide` shrinks the view away. Whether the view is active serves as
 * the state: `TrySpawn` refuses while it is, and `Hide` does nothing while it is not.
 */
#include "shop/rewards/chest/GoldChestRV.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/interaction/ShowComponent.hpp"
#include "shop/Shopper.hpp"
#include "shop/rewards/GameplayReward.hpp"
#include "shop/rewards/chest/ChestDrop.hpp"
#include "shop/rewards/chest/GoldChestConfig.hpp"
#include "shop/rewards/chest/GoldChestSpawnService.hpp"

DESCRIBE(GoldChestRV)
{
    FIELDS(_item, _config, _reward, _view, _fxOpen, _showChestRadius, _showPopupRadius, _chestDrop);
    OPERATIONS(TrySpawn, RewardAdButton_OnClick, ReceiveReward, Hide);
}

static constexpr float chestPopTime = 0.35f, chestQuickFade = 0.15f; // seconds

// Goes up to the `GameplayReward` and down again, so an object beside the chest finds it too.
// Gives null when there is no reward above.
GoldChestRV* GoldChestRV::FindFor(const SceneObject& object)
{
    const auto* const reward = object.GetComponentInParent<GameplayReward>();
    return reward ? reward->Owner().GetComponentInChildren<GoldChestRV>(SceneObject::Search::All) : nullptr;
}

void GoldChestRV::OnWake()
{
    _view->SetActive(false);
    // A disabled chest switches itself off here and leaves the rest unset.
    if (!_config->Enabled) return Owner().SetActive(false);
    _spawnService = DiNodeExternal::Get<GoldChestSpawnService>();
    _showChestRadius->SetPlayerDistance(_config->ShowChestRadius);
    _showPopupRadius->SetPlayerDistance(_config->ShowPopupRadius);
    _reward->SetCooldown(_config->Cooldown);
}

Animator& GoldChestRV::GetAnimator() const { return _view->RequireInChildren<Animator>(SceneObject::Search::All); }

// ---- Coming

void GoldChestRV::TrySpawn()
{
    if (!_view) return Log::Error("Can`t spawn gold chest: view is null!", this);
    if (!_spawnService) return Log::Error("Can`t spawn gold chest: SpawnService is null!", this);
    if (!_config) return Log::Error("Can`t spawn gold chest: Config is null!", this);
    if (_view->IsActive() || !_spawnService->IsReady() || !_config->Enabled) return;

    _view->SetActive(true);
    Tween::Scale(*_view, 1, chestPopTime).From(0).Ease(OutBack);
    // This wait counts from the appearance, whether or not the chest gets opened.
    _spawnService->RunCooldown(_config->SpawnCooldown);
    StopRoutine(_idle);
    _idle = StartRoutine(Idle());
    onSpawn();
}

Routine GoldChestRV::Idle()
{
    constexpr float fade = 0.25f, secondsBetweenHops = 2;
    _fxOpen->Stop();
    // Has no end of its own; whoever starts another animation must stop `_idle` first.
    while (true) {
        GetAnimator().CrossFade("idle", fade);
        co_await Seconds{secondsBetweenHops};
    }
}

// ---- Opening

void GoldChestRV::RewardAdButton_OnClick()
{
    // Holds a `Ref` and not a bare `this`, because the chest may be gone by the time the video
    // ends.
    const auto onEnd = [chest = Ref(this)](bool isWatched) {
        if (chest && isWatched) chest->ReceiveReward();
    };
    AdvertisingAdapter::ShowRewardedAd(onEnd, AdvertisingTags::Rewarded_GoldChest);
}

void GoldChestRV::ReceiveReward()
{
    constexpr float lidOpens = 0.25f; // seconds
    _reward->Use();
    // Otherwise the next hop would fade from "open" back to "idle".
    StopRoutine(_idle);
    _chestDrop->Drop(*_item, CountCoins(), lidOpens);
    GetAnimator().CrossFade("open", chestQuickFade);
    _fxOpen->Owner().SetActive(true);
    _fxOpen->Play();
}

int GoldChestRV::CountCoins() const
{
    const Ref inventory = Shopper::Inventory();
    const auto pickaxe = inventory ? inventory->GetSlot<EquipmentItemSlot>(std::string_view("Pickaxe")) : nullptr;
    // Entry 0 is for no pickaxe, so tier 0 reads entry 1. With 4 entries, tier 5 would read entry
    // 6 and is held at 3. The list needs at least one entry: an empty one gives the index -1, on
    // which `at` throws.
    const int level = pickaxe ? pickaxe->TierLevel() + 1 : 0;
    return _config->LevelsData.at(std::min(level, int(_config->LevelsData.size()) - 1)).Count;
}

// ---- Going

void GoldChestRV::Hide()
{
    constexpr float staysOpen = 3; // seconds
    if (!_view->IsActive()) return;
    // Finishes a pop-in that is still running, as two tweens would otherwise set the same scale.
    Tween::CompleteAllOf(*_view);
    Tween::Scale(*_view, 0, chestPopTime)
        .Ease(OutBack)
        .Delay(staysOpen)
        .EndWith(*this)
        .OnStart([this] {
            // The hops are still running if the chest leaves unopened.
            StopRoutine(_idle);
            _fxOpen->Owner().SetActive(false);
            GetAnimator().CrossFade("afk", chestQuickFade);
            onHide();
        })
        .OnComplete([this] { _view->SetActive(false); });
}
