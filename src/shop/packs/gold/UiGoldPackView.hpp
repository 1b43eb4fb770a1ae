#pragma once
#include "shop/packs/gold/GoldPackViewStates.hpp"

/// The card of one golden tool in the shop. Shows the offer or, while the player has the tool, how long the tool still
/// lasts.
class UiGoldPackView final : public Component {
public:
    DESCRIBED(UiGoldPackView);

    Event<UiGoldPackView&> OnUpdateStateRequest; ///< raised when the list should turn the card to its other face

    void Setup(GoldPackConfig& config, GoldPacksController& controller);
    void UpdateState();
    void RequestUpdateState() { OnUpdateStateRequest(*this); }

    GameplayRewardType RewardType() const { return _config->RewardType(); }
    bool IsActivated() const { return _isActivated; }
    AbstractGoldPackViewState& GetStateData(bool isActivated) const;
    AbstractGoldPackViewState& CurrentState() const { return GetStateData(_isActivated); }
    Element& ViewRoot() const;

protected:
    void OnFrame() override;

private:
    std::shared_ptr<ViewStateIap> _iapState;
    std::shared_ptr<ViewStateActivated> _activatedState;

    Ref<GoldPackConfig> _config;
    Ref<GoldPacksController> _controller;
    bool _isActivated = false;
};
