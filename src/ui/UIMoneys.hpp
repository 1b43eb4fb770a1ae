#pragma once
#include "save/user/MoneyType.hpp"
#include "ui/UIElement.hpp"

class AudioClip;
class AudioGroup;
class Canvas;
class CurrencyData;
class Image;
class Sprite;
class Text;

/// The counters of the player's money.
class UIMoneys final : public UIElement {
public:
    DESCRIBED(UIMoneys);
    static constexpr int order = -100;

    /// One counter.
    class UIMoneyType {
    public:
        DESCRIBED(UIMoneyType);
        Ref<Sprite> GetSprite() const;
        Ref<Text> GetText() const { return _text; }
        Ref<Image> GetIcon() const { return _icon; } ///< money that he gets flies to this icon
        Ref<Group> GetCanvas() const { return _canvas; }
        void Show();
        void Hide();

        Ref<CurrencyData> currency;
        Ref<AudioGroup> MixerGroup;
        bool hideIfNone = false; ///< the counter is hidden while he has none of this money

    private:
        friend class UIMoneys;
        Ref<Text> _text;
        Ref<Image> _icon;
        Ref<Group> _canvas;
        Ref<AudioClip> _countSound; ///< plays when a flying icon arrives at the counter; may be missing

        int tempMoneys = -1; ///< the amount that the text shows once it has finished counting
        bool hidden = false;
    };

    bool LockGlobalUpdate = false; ///< makes `UpdateAllMoneys` skip these counters, unless it gets `forceUpdate`

    /// Updates the counters of `moneyType` that can be seen. `value`: the amount to show, -1 = what the player has.
    /// `counter`: counts to the new amount, in `counterTime` unscaled seconds.
    static void UpdateAllMoneys(bool counter = false, MoneyType moneyType = MoneyType::SoftCurrency,
                                float counterTime = 1, int value = -1, bool forceUpdate = false);
    /// Does the same as `UpdateAllMoneys`, but only for the counters of this object.
    void UpdateMoneyText(bool counter = false, MoneyType moneyType = MoneyType::SoftCurrency, float counterTime = 1,
                         int value = -1);
    void UpdateCoinsText() { UpdateMoneyText(true, MoneyType::SoftCurrency); }
    void UpdateRubyText() { UpdateMoneyText(true, MoneyType::HardCurrency); }

    /// The text counts down to 0 while icons fly from it to the counter.
    void FlyMoneys(Text& fromText, int count, MoneyType moneyType = MoneyType::SoftCurrency);
    /// `delay`: seconds between two icons; see `UIEffects`.
    void FlyMoneys(const Element& fromRect, int count, MoneyType moneyType = MoneyType::SoftCurrency,
                   float delay = 0.025f, std::optional<Vector2> manualOffset = {},
                   std::function<void()> onComplete = {});
    /// None when there is no such counter here.
    UIMoneyType* GetMoneyType(MoneyType moneyType);
    void PlayCurrencySound(const UIMoneyType& currentType) const;

    /// true = lifts the counters above the windows, false = puts them back.
    void SetOverlayHightlight(bool state);
    bool IsOverlayEnabled = false;

protected:
    void OnWake() override;

private:
    void UpdateAfterFlight(MoneyType moneyType);

    std::vector<UIMoneyType> moneyTypes;
    Ref<Canvas> _canvas;
};
