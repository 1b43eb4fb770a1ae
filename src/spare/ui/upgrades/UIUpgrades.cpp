/*
 * Connects rows of upgrades to the player's wallet and sells levels for money or for a watched
 * video. `InitializeUpgrades` binds the buttons and listens to the wallet; from then on each
 * change of money refreshes the badge, and the rows too while the window is active. A purchase
 * pays, raises the level and redraws all rows, because the money left affects each of them. A
 * video purchase takes two steps: the row's index is remembered on the tap and used up when the
 * answer arrives.
 */
#include "spare/ui/upgrades/UIUpgrades.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "save/user/ICurrencyVallet.hpp"
#include "spare/config/Upgrade.hpp"
#include "spare/ui/upgrades/UIUpgradeSlot.hpp"

DESCRIBE(UIUpgrades::UpgradeData) { FIELDS(upgrade, slot); }
DESCRIBE(UIUpgrades)
{
    FIELDS(upgrades, mainPanel, upgradeNotification);
    OPERATIONS(OnRvWatched);
}

void UIUpgrades::InitializeUpgrades(ICurrencyVallet& currency)
{
    // A later call only moves the subscription from the old wallet to the new one. The old wallet
    // also tells the loop below that the buttons are already bound.
    const Ref<ICurrencyVallet> before = std::exchange(currencyInterface, &currency);
    if (before) before->OnMoneysChanged.Remove(this, &UIUpgrades::OnMoneysChanged);
    currency.OnMoneysChanged.Add(this, &UIUpgrades::OnMoneysChanged);
    for (int i = 0; i < std::ssize(upgrades) && !before; ++i) { // bound twice, a tap would buy two levels
        const auto& [upgrade, slot] = upgrades[i];
        slot->SetCurrentUpgrade(*upgrade);
        slot->normalButton->onClick.Add(this, [this, i] { PurchaseUpgrade(i); });
        if (slot->adButton) slot->adButton->onClick.Add(this, [this, i] { PurchaseUpgradeRv(i); });
    }
}

// ---- Opening and closing

void UIUpgrades::Show()
{
    // A repeated call must not restart the opening animation of a window that is already open.
    if (IsShowed()) return;
    UIElement::Show();
    if (upgradeNotification) {
        Tween::KillAllOf(*upgradeNotification);
        upgradeNotification->SetActive(false);
        // Clearing the flag along with the badge lets the next change of money bring the badge
        // back if a level is affordable.
        notificationEnabled = false;
    }
    Tween::KillAllOf(*mainPanel);
    Tween::Scale(*mainPanel, 1, 0.45f).From(0.f).Ease(OutBack);
    for (std::size_t i = 0; i < upgrades.size(); ++i) {
        SceneObject& row = upgrades[i].slot->Owner();
        Tween::KillAllOf(row);
        // The rows pop up one after another: the first after 0.15 seconds, the third after 0.15 +
        // 0.08 * 2 = 0.31.
        Tween::Scale(row, 1, 0.35f).From(0.f).Ease(OutBack).Delay(0.15f + 0.08f * float(i));
    }
    UpdateUpgradesAvailability();
}

void UIUpgrades::Hide()
{
    if (!IsShowed()) return;
    hideDuration = 0.4f; // the panel has shrunk before the window is switched off
    UIElement::Hide();
    Tween::KillAllOf(*mainPanel);
    Tween::Scale(*mainPanel, 0, hideDuration).Ease(InOutSine);
}

// ---- Buying

void UIUpgrades::PurchaseUpgrade(int i)
{
    constexpr float countingTime = 0.5f; // seconds
    const auto& [upgrade, slot] = upgrades.at(std::size_t(i));
    // Currency and price belong to the level being bought, so both are read before `LevelUp` moves
    // on to the next one.
    const MoneyType currency = upgrade->GetCurrentGradeCurrency();
    const int price = upgrade->GetCurrentUpgradePrice();
    if (upgrade->IsMaxLevelReached() || currencyInterface->GetMoneys(false, currency) < price) return;
    currencyInterface->RemoveMoneys(price, currency, false, countingTime, "buy_upgrade");
    upgrade->LevelUp();
    slot->PlayLevelUpEffect();
    UpdateUpgradesAvailability();
}

void UIUpgrades::PurchaseUpgradeRv(int upgradeIndex)
{
    // Only one row waits at a time. A tap on another row frees the earlier one, and the answer
    // then counts for the newer row.
    if (WatchADUpgradeIndex) upgrades[*WatchADUpgradeIndex].slot->SetWaitingForVideo(false);
    upgrades.at(std::size_t(upgradeIndex)).slot->SetWaitingForVideo(true);
    WatchADUpgradeIndex = upgradeIndex;
}

void UIUpgrades::OnRvWatched(bool success)
{
    if (!WatchADUpgradeIndex) return;
    // Taking the index out also clears it, so a second answer to the same video stops at the check
    // above.
    const auto& [upgrade, slot] = upgrades[*std::exchange(WatchADUpgradeIndex, std::nullopt)];
    if (success && !upgrade->IsMaxLevelReached()) upgrade->LevelUp();
    // The refresh comes first because `SetWaitingForVideo(false)` restores the button from the
    // state set here.
    UpdateUpgradesAvailability();
    slot->SetWaitingForVideo(false);
}

// ---- What he can afford

void UIUpgrades::OnMoneysChanged()
{
    ShowNotificationIfNeeded();
    // An inactive window skips its rows, since `Show` refreshes them on opening. The badge lies
    // outside the window and is updated either way.
    if (Owner().IsActive()) UpdateUpgradesAvailability();
}

void UIUpgrades::UpdateUpgradesAvailability()
{
    // Without a wallet the loop does nothing, so `Show` and the first frame may come before
    // `InitializeUpgrades`.
    for (int i = 0; i < std::ssize(upgrades) && currencyInterface; ++i) UpdateUpgradeAvailability(i);
}

void UIUpgrades::UpdateUpgradeAvailability(int i)
{
    const auto& [upgrade, slot] = upgrades.at(std::size_t(i));
    if (upgrade->IsMaxLevelReached())
        slot->SetSlotMax();
    else
        slot->UpdateAvailability(float(currencyInterface->GetMoneys(false, upgrade->GetCurrentGradeCurrency())));
}

// Needs the wallet from `InitializeUpgrades`. Each row is checked against the whole balance by
// itself: with 100 coins, two rows at 80 count as 2, though only one can be bought.
int UIUpgrades::GetAvailableUpgradesCount() const
{
    const auto isAvailable = [this](const UpgradeData& row) {
        return row.slot->IsUpgradeAvailable(*currencyInterface);
    };
    return int(std::ranges::count_if(upgrades, isAvailable));
}

void UIUpgrades::ShowNotificationIfNeeded()
{
    if (!upgradeNotification) return;
    const bool isNeeded = GetAvailableUpgradesCount() > 0;
    // Acts only when the need changes; otherwise each coin earned would restart the pop-up and the
    // pulse.
    if (std::exchange(notificationEnabled, isNeeded) == isNeeded) return;
    SceneObject& badge = *upgradeNotification;
    Tween::KillAllOf(badge);
    if (!isNeeded) {
        Tween::Scale(badge, 0, 0.3f).OnComplete([&badge] { badge.SetActive(false); });
        return;
    }
    badge.SetActive(true);
    Tween::Scale(badge, 1, 0.5f).From(0.f).Ease(OutBack);
    // The pulse between 1 and 1.2 waits 0.5 seconds, just until the pop-up to scale 1 is over.
    Tween::Scale(badge, 1.2f, 0.5f).Delay(0.5f).Ease(InOutSine).BackAndForth();
}

const UIUpgrades::UpgradeData* UIUpgrades::FindRow(std::string_view name) const
{
    // If two rows share a name, the first one is found. The returned pointer leads into `upgrades`
    // and holds only while that vector stays unchanged.
    const auto found =
        std::ranges::find_if(upgrades, [&](const UpgradeData& row) { return row.upgrade->name == name; });
    return found == upgrades.end() ? nullptr : &*found;
}

Upgrade* UIUpgrades::GetUpgrade(std::string_view name) const
{
    const UpgradeData* row = FindRow(name);
    return row ? row->upgrade.Get() : nullptr;
}

UIUpgradeSlot* UIUpgrades::GetUpgradeSlot(std::string_view upgradeName) const
{
    const UpgradeData* row = FindRow(upgradeName);
    return row ? row->slot.Get() : nullptr;
}
