#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"

class CommonItem;
class Element;
class GetResourceSlot;
class Image;
class Text;

/// One row in the list of missing resources: how much the player has, and the two ways to get more.
class GetResourcePanel final : public Component {
public:
    DESCRIBED(GetResourcePanel);

    Event<> OnBuy;

    /// `amount`: how much the player needs. `single`: no other resource is missing.
    void Init(CommonItem& item, int videoAmount, int amount, GemsCurrencyConfig::BuyMode buyMode, bool single,
              std::function<void()> onSMH);
    void UpdateData(CommonItem& item, int videoAmount, int amount);
    CommonItem* Item() const { return _item.Get(); }
    /// How much the player can buy for gems: all that is missing, or as much as a video gives when nothing is missing.
    static int GetNeededResourceCount(CommonItem& item, int videoAmount, int neededAmount);

protected:
    void OnWake() override;

private:
    void UpdateBuyMode();
    void UpdateText(int held);
    void OnBuyEvent();
    void HideOnSMH();

    Ref<GetResourceSlot> _videoSlot, _gemsSlot;
    Ref<SceneObject> _counterPanel, _completeMark;
    Ref<Element> _resRect;
    Ref<Image> _image;
    Ref<Text> _text;
    Color _lackColor{1, 0, 0, 1}, _enoughColor{0, 1, 0, 1};
    /// Used when only one resource is missing and there is only one way to get it.
    Vector2 _loneSlotPosition{182, -78}, _loneResourcePosition{-102, -3.6f};

    Ref<CommonItem> _item;
    GemsCurrencyConfig::BuyMode _buyMode = GemsCurrencyConfig::BuyMode::None;
    bool _isSingle = false, _isComplete = false;
    int _amount = 0;
    int _currentCount = 0; ///< how much the player had at the last update
    std::function<void()> _onSMH;
};
