#pragma once
#include "ui/UIElement.hpp"

class ICurrencyVallet;
class UIUpgradeSlot;
class Upgrade;

/// The window in which the player buys levels of `Upgrade`s. A badge outside the window pulses while he can afford a
/// level.
class UIUpgrades final : public UIElement {
public:
    DESCRIBED(UIUpgrades);
    struct UpgradeData {
        Ref<Upgrade> upgrade;
        Ref<UIUpgradeSlot> slot;
        DESCRIBED(UpgradeData);
    };

    /// Call this first.
    void InitializeUpgrades(ICurrencyVallet& currency);
    void Show() override;
    void Hide() override;

    void PurchaseUpgrade(int i);
    /// Called when the player presses the video button of a row. The row then waits for `OnRvWatched`.
    void PurchaseUpgradeRv(int upgradeIndex);
    void OnRvWatched(bool success);

    // None when no upgrade has that name.
    Upgrade* GetUpgrade(std::string_view name) const;
    UIUpgradeSlot* GetUpgradeSlot(std::string_view upgradeName) const;
    int GetAvailableUpgradesCount() const;
    void UpdateUpgradesAvailability();
    void UpdateUpgradeAvailability(int i);
    void ShowNotificationIfNeeded();

protected:
    void OnFirstFrame() override { UpdateUpgradesAvailability(); }

private:
    const UpgradeData* FindRow(std::string_view name) const;
    void OnMoneysChanged();

    std::vector<UpgradeData> upgrades;
    Ref<SceneObject> mainPanel;
    Ref<SceneObject> upgradeNotification; ///< may be missing

    Ref<ICurrencyVallet> currencyInterface;
    bool notificationEnabled = false;
    std::optional<int> WatchADUpgradeIndex;
};
