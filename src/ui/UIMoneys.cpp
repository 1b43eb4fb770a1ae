/*
 * Shows amounts of money, one counter for each entry of moneyTypes, and lets icons fly to them.
 * Changes arrive through UserData::OnMoneysShown, UpdateAllMoneys or the end of a flight, and all
 * lead to UpdateMoneyText. That method compares the amount with tempMoneys, the one shown last,
 * and sets the text or has UIEffects count up or down to it. FlyMoneys only displays: it does not
 * change what the user owns.
 */
#include "ui/UIMoneys.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/math/Random.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "save/user/CurrencyData.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "ui/UIEffects.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(UIMoneys::UIMoneyType) { FIELDS(currency, _text, _icon, _canvas, _countSound, MixerGroup, hideIfNone); }
DESCRIBE(UIMoneys)
{
    FIELDS(LockGlobalUpdate, moneyTypes);
    OPERATIONS(UpdateCoinsText, UpdateRubyText, SetOverlayHightlight);
}

// ---- One counter

Ref<Sprite> UIMoneys::UIMoneyType::GetSprite() const { return currency->icon; }

void UIMoneys::UIMoneyType::Show()
{
    // A counter in view already returns here, so repeated updates do not replay its pop-up.
    if (!std::exchange(hidden, false)) return;
    SceneObject& object = _canvas->Owner();
    object.SetActive(true);
    Tween::KillAllOf(object);
    Tween::Scale(object, 1, 0.35f).From(0).Ease(OutBack);
}

void UIMoneys::UIMoneyType::Hide()
{
    if (!std::exchange(hidden, true)) _canvas->Owner().SetActive(false);
}

UIMoneys::UIMoneyType* UIMoneys::GetMoneyType(MoneyType moneyType)
{
    for (UIMoneyType& type : moneyTypes)
        if (type.currency->type == moneyType) return &type;
    return nullptr;
}

// ---- Amounts

void UIMoneys::OnWake()
{
    UserData::OnMoneysShown.Add(this, [this](MoneyType type, float seconds) {
        if (Owner().IsActiveInHierarchy() && !LockGlobalUpdate) UpdateMoneyText(seconds != 0, type, seconds);
    });
    _canvas = GetComponent<Canvas>();
    // Taken from the scene, so that the first Show or Hide knows whether it has anything to do.
    for (UIMoneyType& type : moneyTypes) type.hidden = !type._canvas->Owner().IsActive();
}

void UIMoneys::UpdateAllMoneys(bool counter, MoneyType moneyType, float counterTime, int value, bool forceUpdate)
{
    const Ref manager = UIManager::GetInstance();
    if (!manager) return;
    // forceUpdate also reaches counters that are inactive or locked by LockGlobalUpdate.
    for (UIMoneys* moneys : manager->GetModulesDirect<UIMoneys>())
        if (forceUpdate || (moneys->Owner().IsActiveInHierarchy() && !moneys->LockGlobalUpdate))
            moneys->UpdateMoneyText(counter, moneyType, counterTime, value);
}

static std::string MoneyText(double money)
{
    constexpr int firstShortened = 10001;
    // In the middle of a count the amount has a fraction, which the cast cuts off.
    return StringUtilities::GetFormatedMoneysText(int(money), 1, firstShortened);
}

void UIMoneys::UpdateMoneyText(bool counter, MoneyType moneyType, float counterTime, int value)
{
    UIMoneyType* const type = GetMoneyType(moneyType);
    if (!type) return;
    // A value of -1 stands for the amount the user has now.
    const int amount = value == -1 ? User::GetData().GetMoneys(false, moneyType) : value;
    // If the amount is the same, the text is left alone and a count towards it goes on.
    if (type->tempMoneys != amount) {
        // A negative old amount counts as 0. From 100 to 300, a share of 0.5 gives 200. As old is
        // a double, large amounts keep their exact digits and a share of 1 gives exactly the new
        // amount.
        const double old = std::max(std::exchange(type->tempMoneys, amount), 0);
        const Ref effects = UIManager::GetModule<UIEffects>();
        // Also needed when the text is set directly, since a count still running would write over
        // it.
        if (effects) effects->StopTextCounter(*type->_text);
        if (effects && counter)
            effects->TextCounter(*type->_text, counterTime,
                                 [=](float share) { return MoneyText(old + (amount - old) * share); });
        else
            type->_text->SetText(MoneyText(amount));
    }
    // Checked even if the amount has not changed; 0 or less hides the counter.
    if (!type->hideIfNone) return;
    if (amount > 0)
        type->Show();
    else
        type->Hide();
}

// ---- Flying icons

void UIMoneys::FlyMoneys(Text& fromText, int count, MoneyType moneyType)
{
    const UIMoneyType* const type = GetMoneyType(moneyType);
    const Ref effects = UIManager::GetModule<UIEffects>();
    if (type && effects) {
        // The source text runs down from count to 0 while the icons leave it.
        effects->TextCounter(fromText, float(count), 0, 0.3f);
        effects->FlyObject(fromText, *type->_icon, 1, type->GetSprite(), count);
    }
    UpdateAfterFlight(moneyType);
}

void UIMoneys::FlyMoneys(const Element& fromRect, int count, MoneyType moneyType, float delay,
                         std::optional<Vector2> manualOffset, std::function<void()> onComplete)
{
    const UIMoneyType* const type = GetMoneyType(moneyType);
    if (const Ref effects = UIManager::GetModule<UIEffects>(); type && effects)
        effects->FlyObject(
            fromRect, *type->_icon, 0.7f, type->GetSprite(), count, 0, delay, manualOffset,
            [self = Ref(this), moneyType] {
                // The counter may be destroyed while sprites are in the air, hence the check. The
                // type is looked up anew for each sprite that lands.
                if (self) self->PlayCurrencySound(*self->GetMoneyType(moneyType));
            },
            std::move(onComplete));
    else if (onComplete)
        onComplete();
    UpdateAfterFlight(moneyType);
}

void UIMoneys::UpdateAfterFlight(MoneyType moneyType)
{
    // The wait is one unscaled second from the call, whatever the number of sprites or their
    // delay. It belongs to this object.
    Tween::Call(*this, 1, [this, moneyType] { UpdateMoneyText(true, moneyType); }).Unscaled();
}

void UIMoneys::PlayCurrencySound(const UIMoneyType& currentType) const
{
    if (!currentType._countSound) return;
    constexpr float least = 0.85f, most = 1.15f;
    // Each call gets a source of its own, so the sounds of sprites that land close together can
    // overlap; pitch and volume vary by up to 15 percent.
    auto& source = SceneObject::Create("CountSound").AddComponent<AudioSource>();
    source.clip = currentType._countSound;
    source.group = currentType.MixerGroup;
    source.pitch = Random::Range(least, most);
    source.volume = Random::Range(least, most);
    source.PlayAndEnd();
}

// ---- Above the windows

void UIMoneys::SetOverlayHightlight(bool state)
{
    constexpr int aboveWindows = 1000;
    IsOverlayEnabled = state;
    // Switching off leaves this number in place and only ends the canvas's own sorting. _canvas is
    // set in OnWake, which must have run before.
    if (state) _canvas->SetSortingOrder(aboveWindows);
    _canvas->SetSortsItself(state);
}
