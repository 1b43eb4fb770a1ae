/*
 * Shows or hides the panel to match the purchases in force, at once or by unfolding it vertically.
 */
#include "shop/window/UiActiveIapsPanel.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/packs/gold/GoldPacksController.hpp"
#include "shop/store/IAPHandler.hpp"

DESCRIBE(UiActiveIapsPanel) { FIELDS(_animationDuration, _ease); }

bool UiActiveIapsPanel::HasAny()
{
    const auto* const packs = DiNodeExternal::TryGet<GoldPacksController>();
    return IAPHandler::HasVIP() || (packs && packs->HasAnyActivatedPack());
}

void UiActiveIapsPanel::OnEnabled() { UpdateState(false); }

void UiActiveIapsPanel::UpdateState(bool animate)
{
    // Finishing the old tween first settles the active state that is compared below. `_tween` is
    // emptied beforehand, since this may disable the panel and so call `OnDisabled`.
    std::exchange(_tween, {}).Complete();
    const bool has = HasAny();
    if (has == Owner().IsActive()) return;
    // A panel that folds away stays active until its tween completes.
    if (has || !animate) Owner().SetActive(has);
    Owner().SetLocalScale(Vector3::one);
    if (!animate) return;

    const Vector3 flat{1, 0, 1};
    _tween = Tween::Scale(Owner(), has ? Vector3::one : flat, _animationDuration)
                 .From(has ? flat : Vector3::one)
                 .Ease(_ease);
    _tween.Unscaled().OnComplete([this, has] { Owner().SetActive(has); });
}
