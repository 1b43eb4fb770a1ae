#pragma once
#include "engine/time/Sequence.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// What the board of a panel shows: the offer of a level, or the progress bar of a level that is under way.
class UpgradePanel::Face {
public:
    Face(const UpgradePanel& panel, UpgradePanelState& offer, UpgradePanelState& bar)
        : _panel(panel), _offer(offer), _bar(bar)
    {}

    void SetUp(); ///< called when the panel is bound

    UpgradePanelState::State State() const { return _state.value_or(UpgradePanelState::State::Expanded); }
    bool IsCollapsed() const { return State() == UpgradePanelState::State::Collapsed; }
    /// Returns false when nothing has changed, so that no refresh is needed.
    bool SetState(UpgradePanelState::State state, bool useAnimation);
    bool IsChangingState() const { return _offerScaling.IsRunning() || _barScaling.IsRunning(); }
    void HideInfosOfBar();

    void Refresh();
    void SetLabelText() const;
    void SetIcon(const Ref<Sprite>& sprite) const;
    std::string GetStatusAddLevelText(const StateStatus& status) const;
    std::string GetReplaceLabel(const StateStatus& status) const;
    void FadePrice(float target, bool useAnimation);

private:
    UpgradePanelState& Current() const { return IsCollapsed() ? _bar : _offer; }
    bool IsOfferPaid() const;
    void SetLabelTextState(const UpgradePanelState& preset) const;
    void SetLevelTexts(const StateStatus& status) const;
    void SetIconBackground() const;
    void UpdateLockSlots();
    void UpdateButtons() const;
    void UpdateButtonCaption() const;

    const UpgradePanel& _panel;
    UpgradePanelState &_offer, &_bar;
    std::optional<UpgradePanelState::State> _state;
    Tween _offerScaling, _barScaling;
    Sequence _fading;
    std::vector<Ref<UP_ResourceSlot>> _lockSlots;
    std::vector<Ref<UP_UIAdditionalInfo>> _infoRows;
};
