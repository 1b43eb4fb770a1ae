#pragma once
#include "shop/packs/gold/GoldPacksController.hpp"

class Element;
class Image;
class PurchaseSlot;
class Sprite;
class Text;

/// One face of a gold pack's card: the offer, or the time that the bought tool still lasts.
class AbstractGoldPackViewState : public Object {
public:
    DESCRIBED(AbstractGoldPackViewState);

    Event<> onExit; ///< raised when the card should show its other face

    float RectHeight() const;
    Image& Icon() const;
    void SetActive(bool value);
    virtual void Setup(GoldPackConfig& config, GoldPacksController& controller) = 0;
    virtual void OnUpdate() {}

private:
    Ref<Element> _stateRoot;
    Ref<Image> _icon; ///< when the card turns, flies to the icon of the other face
};

/// The face after the purchase: shows how long the bought tool still lasts.
class ViewStateActivated final : public AbstractGoldPackViewState {
public:
    DESCRIBED(ViewStateActivated);

    void Setup(GoldPackConfig& config, GoldPacksController& controller) override;
    void OnUpdate() override;

private:
    Ref<Text> _daysText, _hoursText, _minutesText;
    Ref<GameplayRewardsService::GameplayRewardData> _rewardData;
    bool _isExitCalled = false;
};

/// The face that shows what the pack holds, with the button that buys it.
class ViewStateIap final : public AbstractGoldPackViewState {
public:
    DESCRIBED(ViewStateIap);
    struct ItemViewSlot {
        Ref<SceneObject> _root;
        Ref<Image> _icon;
        bool _useCustomLocalization = false; ///< true: a word follows the number, as in "+100 GEMS"
        std::string _localizationKey, _localizationString;
        Ref<Text> _countText;
        DESCRIBED(ItemViewSlot);

        /// A `count` of 0 hides the slot. Without `icon` the slot keeps its authored icon.
        void Show(int count, const Ref<Sprite>& icon = nullptr) const;
    };

    void Setup(GoldPackConfig& config, GoldPacksController& controller) override;

private:
    void Subscribe();
    void SetTitles(const PackConfig::ItemData* tool) const;
    void FillSlots() const;

    Ref<PurchaseSlot> _purchaseSlot;
    Ref<Text> _titleText, _daysCountText;
    Ref<SceneObject> _daysCountRoot;
    std::string _daysLocalizationKey, _daysString;
    ItemViewSlot _gemsSlot, _coinsSlot;
    std::vector<ItemViewSlot> _itemSlots; ///< show the items that are neither the tool nor coins

    Ref<GoldPackConfig> _config;
    Ref<GoldPacksController> _controller;
};
