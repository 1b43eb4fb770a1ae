#include "upgrades/panel/UpgradePanel.hpp"

/// Keeps panels that stand close together from covering each other: while one is open, the bars of the others are not.
class SyncUpgradePanelsShowAndHide final : public Component {
public:
    DESCRIBED(SyncUpgradePanelsShowAndHide);

    void SyncOnShow(UpgradePanel& shown)
    {
        if (_isShowingBars) return; // they would close each other
        for (UpgradePanel* bar : GetBars(&shown)) bar->HideCollapsedState();
    }
    void SyncOnHide(UpgradePanel& hidden)
    {
        // A bar that has made room for an open panel brings no other bar back.
        if (hidden.State() == UpgradePanelState::State::Expanded) ShowBars(&hidden);
    }
    void ShowAllPanels() { ShowBars(nullptr); }

protected:
    void OnEnabled() override
    {
        for (const Ref<UpgradePanel>& panel : _panels) {
            panel->onShowFromPanel.Add(this, &SyncUpgradePanelsShowAndHide::SyncOnShow);
            panel->onHideFromPanel.Add(this, &SyncUpgradePanelsShowAndHide::SyncOnHide);
            panel->onUpgradeStartAction.Add(this, &SyncUpgradePanelsShowAndHide::ShowAllPanels);
        }
    }

    void OnDisabled() override
    {
        for (const Ref<UpgradePanel>& panel : _panels) {
            if (!panel) continue;
            panel->onShowFromPanel.Remove(this, &SyncUpgradePanelsShowAndHide::SyncOnShow);
            panel->onHideFromPanel.Remove(this, &SyncUpgradePanelsShowAndHide::SyncOnHide);
            panel->onUpgradeStartAction.Remove(this, &SyncUpgradePanelsShowAndHide::ShowAllPanels);
        }
    }

private:
    std::vector<UpgradePanel*> GetBars(const UpgradePanel* except) const
    {
        std::vector<UpgradePanel*> bars;
        for (const Ref<UpgradePanel>& panel : _panels)
            if (panel && panel != except && panel->State() == UpgradePanelState::State::Collapsed)
                bars.push_back(panel.Get());
        return bars;
    }

    void ShowBars(const UpgradePanel* except)
    {
        _isShowingBars = true;
        for (UpgradePanel* bar : GetBars(except)) bar->Show();
        _isShowingBars = false;
    }

    std::vector<Ref<UpgradePanel>> _panels;
    bool _isShowingBars = false;
};

DESCRIBE(SyncUpgradePanelsShowAndHide)
{
    FIELDS(_panels);
    OPERATIONS(ShowAllPanels);
}
