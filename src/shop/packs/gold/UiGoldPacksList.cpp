/*
 * Fills the shop with one card for each listed tool whose pack is on offer, and moves cards
 * between the offers and the active purchases. `InitViews` runs each time the list is enabled,
 * creates missing cards and sets up existing ones again. When a card asks to turn, the animation
 * plays first, and its callback then updates the card, the order and the panel.
 */
#include "shop/packs/gold/UiGoldPacksList.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/packs/gold/UiGoldPackView.hpp"
#include "shop/window/SingleIconFlyAnimation.hpp"
#include "shop/window/UiActiveIapsPanel.hpp"

DESCRIBE(UiGoldPacksList)
{
    FIELDS(_sequenceConfig, _typesOrder, _viewByType, _activeStateRoot, _siblingsOffsetInActiveState, _activeIapsPanel,
           _activateAnimation);
}

void UiGoldPacksList::OnWake()
{
    if (!_sequenceConfig || !_sequenceConfig->IsEnabled()) Owner().SetActive(false);
}

void UiGoldPacksList::InitViews()
{
    const Ref controller = DiNodeExternal::Get<GoldPacksController>();
    if (!controller) return;
    for (const GameplayRewardType type : _typesOrder)
        if (GoldPackConfig* const pack = controller->GetActualPack(type))
            if (UiGoldPackView* const view = GetOrCreateView(type)) view->Setup(*pack, *controller);
    SortViews();
    _activeIapsPanel->UpdateState(false); // a tool may have come while the shop was closed
}

UiGoldPackView* UiGoldPacksList::GetOrCreateView(GameplayRewardType type)
{
    // Cards are kept and reused, so the subscription below is made once for each card.
    if (const auto* const spawned = _spawnedViews.Find(type)) return spawned->Get();
    const auto* const pattern = _viewByType.Find(type);
    // A type without a template is logged and gets no card; the other types go on.
    if (!pattern) {
        Log::Error("No view template for GoldPackType = " + TextOfKey(type) + "!", this);
        return nullptr;
    }
    auto* const view = (*pattern)->Owner().Copy(&Owner()).GetComponent<UiGoldPackView>();
    view->OnUpdateStateRequest.Add(this, &UiGoldPacksList::OnUpdateStateRequest);
    _spawnedViews[type] = view;
    return view;
}

void UiGoldPacksList::OnUpdateStateRequest(UiGoldPackView& view)
{
    // The callback holds a reference to the card, so the card must outlive the animation.
    _activateAnimation->Animate(view, [this, &view] { UpdateViewState(view); });
}

void UiGoldPacksList::UpdateViewState(UiGoldPackView& view)
{
    view.UpdateState();
    SortViews();
    _activeIapsPanel->UpdateState(true);
}

void UiGoldPacksList::SortViews() const
{
    // The two lists are numbered apart. With an offset of 2 and the second of three cards active,
    // the first and third get 0 and 1 here, and the second gets 2 under `_activeStateRoot`.
    int nextOffer = 0, nextActive = _siblingsOffsetInActiveState;
    for (const GameplayRewardType type : _typesOrder) {
        const auto* const view = _spawnedViews.Find(type);
        if (!view) continue;
        SceneObject& card = (*view)->Owner();
        // This is the state from the card's last `UpdateState`, so that call must come before
        // sorting.
        const bool isActivated = (*view)->IsActivated();
        // The parent is set first, because a sibling index counts within the parent.
        card.SetParent(isActivated ? _activeStateRoot.Get() : &Owner(), SceneObject::Keep::LocalPose);
        card.SetSiblingIndex(isActivated ? nextActive++ : nextOffer++);
    }
}
