#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"

class CommonItem;
class Element;
class GetResourceSlot;
class Image;
class Text;

/// One row in the list of missing resources: how much the player has, a card that gives some for a video, and a card
/// that sells some for gems.
class GetResourcePanel final : public Component {
public:
    DESCRIBED(GetResourcePanel);

    Event<> OnBuy;

    /// `amount`: how much the player needs. `single`: no other resource is missing.
    void Init(CommonItem& item, int videoAmount, int amount, GemsCurrencyConfig::BuyMode buyMode, bool single,
              std::function<void()> onSMH);
    void UpdateData(CommonItem& item, int videoAmount, int amount);
    Ref<CommonItem> Item() const { return _item; }
    bool IsComplete() const { return _isComplete; } ///< whether the player has got all that he needs
    /// How much the card for gems sells: all that is missing. If nothing is missing: as much as a video gives, or one.
    static int GetNeededResourceCount(CommonItem& item, int videoAmount, int neededAmount);

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void UpdateGemsSlot(CommonItem& item, int amount);
    void UpdateBuyMode();
    void UpdateText(int held);
    void OnBuyEvent();
    void CountAnew();
    void HideOnSMH();

    Ref<GetResourceSlot> _videoSlot, _gemsSlot;
    Ref<SceneObject> _counterPanel, _completeMark;
    Ref<Element> _resRect;
    Ref<Image> _image;
    Ref<Text> _text;
    Color _lackColor{1, 0, 0, 1}, _enoughColor{0, 1, 0, 1};
    /// Positions of the card and of the resource's icon when the list has only this row, and the row only one card.
    Vector2 _loneSlotPosition{182, -78}, _loneResourcePosition{-102, -3.6f};

    Ref<CommonItem> _item;
    GemsCurrencyConfig::BuyMode _buyMode = GemsCurrencyConfig::BuyMode::None;
    bool _isSingle = false, _isComplete = false;
    int _amount = 0, _videoAmount = 0;
    int _currentCount = 0; ///< how much the player had at the last update
    std::function<void()> _onSMH;
};
