#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "trade/post/CustomersShopQueue.hpp"

class InventoryCollection;
class PlaceableItem;
class ResourcesCargo;
class Seller;
class Sprite;

/// The trading post: a stall that sells goods from its piles to passing customers, and puts their coins on another
/// pile. If there are several piles of goods, a customer takes the same amount from each. While the game is closed, the
/// stall goes on trading slowly.
class ShopBase final : public Component, public ISaveable {
public:
    DESCRIBED(ShopBase);
    struct CrafterSaveData {
        std::string timestamp; ///< when this was saved
        bool IsSound() const;
        DESCRIBED(CrafterSaveData);
    };
    Event<> onTradeIsFinished; ///< raised when all coins of a sale are paid

    // What scenes may set
    void SetInputCapacity(int capacity);
    void SetOutputCapacity(int capacity);
    void SetSellingTime(float seconds) { _sellTime = seconds; }
    void SetInputCount(int least) { _inputRangeMin = least; } ///< the fewest units that a customer buys
    void SetInputRange(int most) { _inputRangeMax = most; }
    void SetOutputCount(int price) { _price = price; } ///< coins that a customer pays for a unit
    void SetCoinValue(int) {}                          ///< has no effect: a coin is always worth one

    /// Returns the coins that the customer will pay.
    int StartTrade();

    bool IsOpened() const;      ///< whether the stall has been built
    bool IsOpenForSale() const; ///< whether its seller stands at the counter
    bool IsFree() const { return IsOpenForSale() && !_isSelling; }
    bool IsSelling() const { return _isSelling; }
    bool IsEmpty() const;      ///< whether at least one of its piles of goods is empty
    bool IsFullOfCash() const; ///< whether the price of one unit finds no room on the pile of coins
    float SellTime() const { return _sellTime; }
    bool UseBuyAnimation() const { return _useBuyAnimation; }
    CustomersShopQueue& ShopQueue() { return _shopQueue; }
    Vector3 SellerPosition() const;
    Ref<Sprite> SpriteBuyResource() const; ///< the icon of the coin

    std::string Save() override;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnDisabled() override { StopAllRoutines(); }

private:
    std::vector<Ref<ResourcesCargo>> Inputs() const;
    void ShowCargos(bool areShown) const;
    void CreditTimeAway();
    int CountPayable() const; ///< the units whose price finds room
    Routine Trade();
    void CountOwed(InventoryCollection& underWay) const;

    Ref<Seller> _seller;
    bool _useSeveralInputs = false;
    Ref<ResourcesCargo> _inputCargo; ///< the only pile that sells while the game is closed
    std::vector<Ref<ResourcesCargo>> _inputCargos;
    Ref<ResourcesCargo> _outputCargo;
    Ref<PlaceableItem> _placeableItem;
    CustomersShopQueue _shopQueue;
    float _sellTime = 0; ///< seconds
    bool _useBuyAnimation = false;
    // While the game is closed
    bool _idleTrading = true;
    /// Units that are sold in a second.
    float _idleTradesPerSecond = 0.025f;
    /// The price while the game is closed: `_outputCount` coins for `_inputCount` units.
    int _inputCount = 1, _outputCount = 1;

    int _inputRangeMin = 1, _inputRangeMax = 1, _price = 1;
    int _batch = 0;          ///< units of the sale under way
    bool _isTrading = false; ///< until the last coin is paid
    bool _isSelling = false; ///< until the goods are handed over
    int _moneyCount = 0;     ///< coins of the sale that are still to be put on the pile
    std::string _awaySince;  ///< when the game was closed; emptied by `CreditTimeAway`
};
