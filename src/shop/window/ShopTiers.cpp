/*
 * Holds the small parts that the tiers of the shop use: the sale of coins for gems, the label with
 * the amount, the flight of icons to the counters and the gift of gems. They do not call each
 * other. What joins a slot with its view is the tier number, an index into the same lists of
 * PurchasesConfig, so both need the same one to show what is sold.
 */
#include "engine/canvas/Text.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/object/SceneEvent.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/Shopper.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/store/PurchasesConfig.hpp"
#include "shop/window/UI_IAP_Shop.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"
#include "villagers/village/VillageManager.hpp"

/// One heap of coins that the shop sells for gems.
class PurchaseCoinsSlot final : public Component {
public:
    DESCRIBED(PurchaseCoinsSlot);

    SceneEvent<> OnSuccesfullPurchase;

    void PurchaseItem()
    {
        // A balance equal to the price is enough. With less, the player is led to the gems and
        // nothing is taken.
        if (Shopper::Gems() < Price()) return UI_IAP_Shop::ShowGems("coin_tier");
        // The amount depends on the current level of the tree. It is looked up before the wallet
        // changes, so a tier that the list lacks makes at() throw while the balance is still
        // whole.
        const int coins =
            _purchaseConfig->ShopCoinsCountCalculator.GetPricesWithLevel(VillageManager::GetTreeLevel()).at(_coinTier);
        const std::string place = "shop_coin_tier_" + std::to_string(_coinTier);
        constexpr float countTime = 1;
        UserData& wallet = User::GetData();
        wallet.AddMoneys(coins, MoneyType::SoftCurrency, false, countTime, place);
        wallet.RemoveMoneys(Price(), MoneyType::HardCurrency, false, countTime, place);
        // Saved after both changes, so that the coins and their price are written together.
        wallet.SaveData();
        UISounds::Instance().PlayBuySound();
        TouchRouter::IgnoreSecondTap();
        // Raised last, when listeners can already read the new balance.
        OnSuccesfullPurchase();
    }

protected:
    void OnEnabled() override { _priceText->SetText(std::to_string(Price())); }

private:
    int Price() const { return _purchaseConfig->ShopCoinsPrice.at(_coinTier); }

    Ref<PurchasesConfig> _purchaseConfig;
    int _coinTier = 0; ///< from 0
    Ref<Text> _priceText;
};
DESCRIBE(PurchaseCoinsSlot)
{
    FIELDS(_purchaseConfig, _coinTier, _priceText, OnSuccesfullPurchase);
    OPERATIONS(PurchaseItem);
}

/// Says how many gems or coins a tier gives.
class PurchaseCurrencyView final : public Component {
public:
    DESCRIBED(PurchaseCurrencyView);

protected:
    void OnEnabled() override
    {
        if (_titleText) {
            _titleText->SetText(_title);
            _titleText->SetColor(_titleColor);
        }
        if (_purchaseCountText) _purchaseCountText->SetText("+" + std::to_string(Amounts().at(_tierID)));
    }

private:
    std::vector<int> Amounts() const
    {
        if (_currencyType == MoneyType::HardCurrency) return _purchaseConfig->ShopGemsCount;
        // The same list that PurchaseItem reads, so the label and the sale agree for the same tier
        // and tree level.
        return _purchaseConfig->ShopCoinsCountCalculator.GetPricesWithLevel(VillageManager::GetTreeLevel());
    }

    MoneyType _currencyType = MoneyType::SoftCurrency;
    int _tierID = 0; ///< from 0
    std::string _title;
    Color _titleColor;
    Ref<PurchasesConfig> _purchaseConfig;
    Ref<Text> _purchaseCountText, _titleText; ///< may be missing
};
DESCRIBE(PurchaseCurrencyView)
{
    FIELDS(_currencyType, _tierID, _title, _titleColor, _purchaseConfig, _purchaseCountText, _titleText);
}

/// Lets what was bought fly to its counter.
class PlayMoneysFlyFX final : public Component {
public:
    DESCRIBED(PlayMoneysFlyFX);

    void Play()
    {
        constexpr int icons = 10;
        // Looked up at first use and then kept. If the counters are not there yet, the next Play
        // tries again.
        if (!_uimoneys) _uimoneys = UIManager::GetModule<UIMoneys>();
        if (!_uimoneys) return;
        _uimoneys->FlyMoneys(*_originalTransform, icons, _moneyType);
        UISounds::Instance().PlayGemsFlySound();
    }

private:
    MoneyType _moneyType = MoneyType::SoftCurrency;
    Ref<Element> _originalTransform;
    Ref<UIMoneys> _uimoneys; ///< none = the counters of the game
};
DESCRIBE(PlayMoneysFlyFX)
{
    FIELDS(_moneyType, _originalTransform, _uimoneys);
    OPERATIONS(Play);
}

/// Gives the gems that the shop has for free.
class ShopGemsReward final : public Component {
public:
    DESCRIBED(ShopGemsReward);

    // Each call hands the gems out anew, so whoever calls it decides how often.
    void Give() { IAPHandler::BuyGems(_count, _place); }

private:
    int _count = 0;
    std::string _place; ///< its name in the reports
};
DESCRIBE(ShopGemsReward)
{
    FIELDS(_count, _place);
    OPERATIONS(Give);
}
