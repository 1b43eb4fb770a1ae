/*
 * Draws one upgrade row from the state of its `Upgrade`, which must be set before anything else is
 * asked of the row. The window passes in the player's money; the row turns it into texts, a price
 * colour and a button state. That button state is kept by the access controller and read again
 * when icons change or a video ends. Below the highest level the row is refreshed by
 * `UpdateAvailability`, and at that level by `SetSlotMax`.
 */
#include "spare/ui/upgrades/UIUpgradeSlot.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "save/user/CurrenciesCollection.hpp"
#include "save/user/ICurrencyVallet.hpp"
#include "spare/config/Upgrade.hpp"
#include "ui/widgets/ButtonAccessController.hpp"

DESCRIBE(UIUpgradeSlot)
{
    FIELDS(_canvasGroup, normalButton, normalGroup, upgradePrice, description, adButton, _adButtonAccessController,
           adGroup, levelText, moneyIcon, maxPanel, _levelPanel, _setCurrencyIcons, _levelUpFX, lockedText, lockedPanel,
           unlockedPanel);
    OPERATIONS(SetInteractive);
}

bool UIUpgradeSlot::IsUpgradeAvailable(const ICurrencyVallet& wallet) const
{
    // A locked row does not count as available, however much money there is, so it does not light
    // the window's badge.
    return !_isLocked && !_upgrade->IsMaxLevelReached() &&
           _upgrade->GetCurrentUpgradePrice() <= wallet.GetMoneys(false, _upgrade->GetCurrentGradeCurrency());
}

void UIUpgradeSlot::UpdateAvailability(float currentMoneys)
{
    constexpr Color tooDear{0.43f, 0.43f, 0.77f};
    const int price = _upgrade->GetCurrentUpgradePrice(), level = _upgrade->GetLevel();
    // The icons come before `SetButtonState`: they are chosen by the state of the last refresh,
    // and the call below then sets the state for this one.
    if (_setCurrencyIcons) SetCurrencyIcons();
    if (description)
        description->SetText((level == 0 ? "Increase to " : "Increase from " + GetValueText(level) + " to ") +
                             GetValueText(level + 1));
    const bool canPay = currentMoneys >= float(price);
    _adButtonAccessController->SetButtonState(canPay);
    upgradePrice->SetText(StringUtilities::GetFormatedMoneysText(price, 1, 10000));
    upgradePrice->SetColor(canPay ? Color() : tooDear);
    ShowLevel();
}

std::string UIUpgradeSlot::GetValueText(int level) const
{
    const auto& grades = _upgrade->grades;
    // Levels inside the table use its value, later ones are computed. With 5 grades, levels 0 to 4
    // are read from the table and level 5 comes from `GetUpgradeValue`.
    const float value =
        level < std::ssize(grades) ? grades[std::size_t(level)].value : _upgrade->GetUpgradeValue(level);
    // In percent the value is a factor, and only the gain over 1 is shown: 1.25 gives (1.25 - 1) *
    // 100 = 25.
    return _upgrade->showValueInPercent ? "+" + InvariantNumber::WriteFixed((value - 1) * 100, 1) + "%"
                                        : InvariantNumber::Write(value);
}

void UIUpgradeSlot::ShowLevel()
{
    levelText->SetText(std::to_string(_upgrade->GetLevel()) + "/" + std::to_string(_upgrade->GetLevelsCount()));
}

void UIUpgradeSlot::SetSlotMax()
{
    maxPanel->SetActive(true);
    normalGroup->SetActive(false);
    if (description) description->Owner().SetActive(false);
    if (adGroup) adGroup->SetActive(false);
    ShowLevel();
}

void UIUpgradeSlot::SetCurrencyIcons()
{
    const MoneyType type = _upgrade->GetCurrentGradeCurrency();
    const bool isSecondary = type == MoneyType::HardCurrency;
    // Nothing is looked up unless the currency has switched to or from `HardCurrency`. The flag
    // starts as false, so a row that begins with another currency keeps the icons it was set up
    // with.
    if (std::exchange(_showSecondaryCurrency, isSecondary) == isSecondary) return;
    const auto& currencies = Assets::Require<CurrenciesCollection>("Currencies Collection").currencies;
    const auto found = std::ranges::find(currencies, type, [](const auto& currency) { return currency->type; });
    if (found == currencies.end()) return;
    const Ref icon = (*found)->icon;
    // A currency without a disabled icon shows its normal one in both states.
    const Ref disabledIcon = (*found)->disabledIcon ? (*found)->disabledIcon : icon;
    _adButtonAccessController->SetSprites(1, icon, disabledIcon);
    moneyIcon->SetSprite(_adButtonAccessController->GetCurrentState() ? icon : disabledIcon);
}

void UIUpgradeSlot::PlayLevelUpEffect()
{
    // A second level bought within the half second would otherwise punch from a half-swollen
    // scale, so the old tween ends and the scale returns to 1 first.
    Tween::KillAllOf(*_levelPanel);
    _levelPanel->SetLocalScale(Vector3::one);
    Tween::PunchScale(*_levelPanel, Vector3::one * 0.2f, 0.5f, 3, 1);
    if (_levelUpFX) _levelUpFX->Play();
}

void UIUpgradeSlot::SetLocked(bool locked, const std::string& lockText)
{
    if (locked && !lockText.empty()) lockedText->SetText(lockText);
    lockedPanel->SetActive(locked);
    unlockedPanel->SetActive(!locked);
    _isLocked = locked;
}

void UIUpgradeSlot::SetInteractive(bool active) { _canvasGroup->SetInteractive(active); }

void UIUpgradeSlot::SetWaitingForVideo(bool isWaiting)
{
    // After the wait the button goes back to the state of the last `UpdateAvailability`, so
    // refresh the row before passing false, as `OnRvWatched` does.
    normalButton->SetInteractive(!isWaiting && _adButtonAccessController->GetCurrentState());
}
