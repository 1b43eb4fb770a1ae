#pragma once
#include "ui/UIElement.hpp"

class ICurrencyVallet;
class UIUpgradeSlot;
class Upgrade;

/// A window that sells the levels of `Upgrade`s, and a badge elsewhere that pulses while he can afford one.
class UIUpgrades final : public UIElement {
public:
    DESCRIBED(UIUpgrades);
    struct UpgradeData {
        Ref<Upgrade> upgrade;
        Ref<UIUpgradeSlot> slot;
        DESCRIBED(UpgradeData);
    };

    /// To be called before all else.
    void InitializeUpgrades(ICurrencyVallet& currency);
    void Show() override;
    void Hide() override;

    void PurchaseUpgrade(int i);
    /// The row waits for `OnRvWatched`; the video button's own component asks for the video.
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
