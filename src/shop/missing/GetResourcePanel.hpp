#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"

class CommonItem;
class Element;
class GetResourceSlot;
class Image;
class Text;

/// One missing resource in the list of them: what the player has of it, and the two ways to get more.
class GetResourcePanel final : public Component {
public:
    DESCRIBED(GetResourcePanel);

    Event<> OnBuy;

    /// `amount`: what is needed. `single`: no other resource is missing.
    void Init(CommonItem& item, int videoAmount, int amount, GemsCurrencyConfig::BuyMode buyMode, bool single,
              std::function<void()> onSMH);
    void UpdateData(CommonItem& item, int videoAmount, int amount);
    CommonItem* Item() const { return _item.Get(); }
    /// What gems buy: all that is missing, and once nothing is, as much as a video gives.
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
    Vector2 _loneSlotPosition{182, -78}, _loneResourcePosition{-102, -3.6f}; ///< for one resource with one way

    Ref<CommonItem> _item;
    GemsCurrencyConfig::BuyMode _buyMode = GemsCurrencyConfig::BuyMode::None;
    bool _isSingle = false, _isComplete = false;
    int _amount = 0;
    int _currentCount = 0; ///< held, as shown last
    std::function<void()> _onSMH;
};
