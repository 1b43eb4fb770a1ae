/*
 * Runs the visible life of a pack in the world: effects at a purchase, and a farewell when it
 * leaves. A purchase hides the buying view and brings it back after a delay, which can happen many
 * times. Leaving happens once: `Despawn` sets `_isLeaving`, and from then on purchases play
 * nothing.
 */
#include "shop/packs/contextual/ContextualPackObjectView.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "items/elements/CommonItem.hpp"
#include "player/interaction/ShowComponent.hpp"
#include "shop/packs/contextual/ContextualPackConfig.hpp"
#include "shop/packs/contextual/ContextualPackUiView.hpp"

DESCRIBE(ContextualPackObjectView)
{
    FIELDS(_uiView, _showComponent, _animation, _purchasedAnimation, _showDelayAfterPurchase, _dropVfx,
           _dropVfxPosition, _maxDropsCount, _despawnAnimationName, _despawnVfx, _disableOnDespawn, _stopOnDespawn);
    OPERATIONS(PlayPurchasedAnimation);
}

void ContextualPackObjectView::OnEnabled()
{
    for (const auto& object : _disableOnDespawn) object->SetActive(true);
}

void ContextualPackObjectView::PlayPurchasedAnimation()
{
    if (_isLeaving) return;
    _animation->Play(_purchasedAnimation);
    Burst();
    _uiView->Hide();
    // Restarts the wait: with a delay of 3 seconds, purchases at 0 and 2 bring the view back at 5,
    // not at 3.
    StopRoutine(_purchaseRoutine);
    _purchaseRoutine = DelayCall(_showDelayAfterPurchase, [this] {
        if (_showComponent->IsShow()) _uiView->Show();
    });
}

/// Plays the effects beside the pack, which may be gone before they are.
void ContextualPackObjectView::Burst() const
{
    for (const auto& [item, count] : _uiView->Config()->GetItems()) {
        const auto* const icon = dynamic_cast<Icon*>(item->icon().Get());
        if (!icon) continue;
        // A child of the pack's parent, not of the pack, so destroying the pack does not cut the
        // burst short.
        SceneObject& object = _dropVfx->Owner().Copy(Owner().GetParent());
        object.SetPosition(_dropVfxPosition->GetPosition());
        auto& burst = object.Require<ParticleSystem>();
        burst.SetBurst(std::min(count, _maxDropsCount));
        burst.SetModel(icon->model.Get());
        burst.OnEnd.Add(&burst, [&object] { object.Destroy(); });
        burst.Play();
    }
}

void ContextualPackObjectView::Despawn()
{
    if (std::exchange(_isLeaving, true)) return;
    // Otherwise the pending call could show the view again while the pack is leaving.
    StopRoutine(_purchaseRoutine);
    StartRoutine(Leave());
}

Routine ContextualPackObjectView::Leave()
{
    _showComponent->HideAndDisable();
    _uiView->Hide();
    _animation->Play(_despawnAnimationName);
    for (const auto& object : _disableOnDespawn) object->SetActive(false);
    for (const auto& effect : _stopOnDespawn) effect->Stop();
    co_await Seconds{_animation->GetCurrentState().length};

    // The dust is a child of the pack, so the pack has to outlive it; the loop also ends if the
    // dust is destroyed first.
    const Ref<ParticleSystem> dust = _despawnVfx->Owner().Copy(&Owner()).GetComponent<ParticleSystem>();
    dust->Play();
    while (dust && dust->IsPlaying()) co_await NextFrame{};
    Owner().Destroy();
}
