/*
 * Shares out a number of icons among the items and sends them flying to the coin counter, with a
 * timer that reports the first arrival.
 */
#include "hud/coming_soon/FlyResourcesEffect.hpp"
#include "engine/canvas/Image.hpp"
#include "items/elements/CommonItem.hpp"
#include "ui/UIEffects.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"

void FlyResourcesEffect::FlyResources(const Element& fromRect, const std::vector<const CommonItem*>& items, int count,
                                      float delay, std::optional<Vector2> manualOffset,
                                      std::function<void()> onComplete)
{
    constexpr float flightTime = 0.7f;
    // Set before the checks below, so that the caller goes on even if nothing can fly;
    // `ComingSoonWindow` hands over its gift in this call.
    if (onComplete) Tween::Call(fromRect, flightTime, std::move(onComplete));

    const Ref effects = UIManager::GetModule<UIEffects>();
    const Ref moneys = UIManager::GetModule<UIMoneys>();
    const UIMoneys::UIMoneyType* const coins = moneys ? moneys->GetMoneyType(MoneyType::SoftCurrency) : nullptr;
    if (!effects || !coins || count < int(items.size())) return;
    // Whole division: 30 icons for 4 items make 7 each, 28 in all.
    for (const CommonItem* item : items)
        effects->FlyObject(fromRect, *coins->GetIcon(), flightTime, item->icon(), count / int(items.size()),
                           /*manualRotation*/ 0, delay, manualOffset);
}
