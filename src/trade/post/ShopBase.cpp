/*
 * Runs the stall's sales and credits trade for the time away. StartTrade fixes the batch; Trade
 * then waits, takes the goods from the inputs, pays coins one by one into the output pile and
 * raises onTradeIsFinished. _isTrading, _isSelling and _moneyCount record how far a sale has come,
 * so a restarted routine resumes from that stage. After loading, if idle trading is on, the time
 * away becomes sold goods and coins once both piles are ready.
 */
#include "trade/post/ShopBase.hpp"
#include "engine/math/Random.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/Timestamps.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/SaveableExtension.hpp"
#include "trade/post/Seller.hpp"
#include <algorithm>

DESCRIBE(ShopBase)
{
    FIELDS(_seller, _useSeveralInputs, _inputCargo, _inputCargos, _outputCargo, _placeableItem, _shopQueue, _sellTime,
           _useBuyAnimation, _idleTrading, _idleTradesPerSecond, _inputCount, _outputCount);
    OPERATIONS(SetInputCapacity, SetOutputCapacity, SetSellingTime, SetInputCount, SetInputRange, SetOutputCount,
               SetCoinValue);
}
DESCRIBE(ShopBase::CrafterSaveData) { FIELDS(timestamp); }

void ShopBase::SetInputCapacity(int capacity) { _inputCargo->ResizeAxisCapacity(capacity, ResourcesCargo::Axis::Y); }
void ShopBase::SetOutputCapacity(int capacity) { _outputCargo->ResizeAxisCapacity(capacity, ResourcesCargo::Axis::Y); }

// ---- Opening

void ShopBase::OnWake()
{
    constexpr int backpackCapacity = 4;
    ShowCargos(IsOpened());
    _placeableItem->onItemPlaced.Add(this, [this] { ShowCargos(true); });
    _seller->ConnectToShop(Inputs(), backpackCapacity);

    if (CrafterSaveData saved; SaveableExtension::LoadData(*this, saved) && _idleTrading && _inputCargo) {
        _awaySince = saved.timestamp;
        Timestamps::Correct(_awaySince);
        // Either pile may be ready first, so both call CreditTimeAway, which returns until the
        // other is ready too.
        for (const auto& cargo : {_inputCargo, _outputCargo}) cargo->OnInit.Add(this, &ShopBase::CreditTimeAway);
    }
}

void ShopBase::OnFirstFrame()
{
    if (auto* const inventory = DiNodeExternal::TryGet<CharacterInventory>())
        inventory->onCountUnderWay.Add(this, [this](InventoryCollection& underWay) { CountOwed(underWay); });
}

std::vector<Ref<ResourcesCargo>> ShopBase::Inputs() const
{
    return _useSeveralInputs ? _inputCargos : std::vector{_inputCargo};
}

void ShopBase::ShowCargos(bool areShown) const
{
    for (const auto& cargo : Inputs()) cargo->Owner().SetActive(areShown);
    _outputCargo->Owner().SetActive(areShown);
}

// ---- Time away

bool ShopBase::CrafterSaveData::IsSound() const { return Timestamps::IsSound(timestamp); }

std::string ShopBase::Save()
{
    // A time not yet credited is saved again unchanged; writing the present time would lose what
    // came before.
    return WriteRecord(CrafterSaveData{_awaySince.empty() ? Timestamps::GetTimestampString() : _awaySince});
}

void ShopBase::CreditTimeAway()
{
    if (!_inputCargo->IsInit() || !_outputCargo->IsInit()) return;
    const float seconds = Timestamps::SecondsPassedFromTimestamp(std::exchange(_awaySince, {}));
    if (!_placeableItem->IsPlacedWithSaves() || _inputCount < 1 || _outputCount < 1) return;

    const float units = std::clamp(seconds * _idleTradesPerSecond, 0.f, float(_inputCargo->FillSlots()));
    // With 12 units to sell, batches of 5 units for 10 coins, and 30 free slots, the goods allow
    // 12 / 5 = 2 batches and the slots 3, so 10 units leave and 20 coins arrive. The other 2 units
    // stay in the pile.
    const int batches =
        std::min(int(std::nearbyint(units)) / _inputCount, _outputCargo->GetFreeSlotsCount() / _outputCount);
    _inputCargo->RemoveResource(*_inputCargo->CargoResourceType(), true, batches * _inputCount);
    for (int coin = 0; coin < batches * _outputCount; ++coin)
        _outputCargo->AddResource(*_outputCargo->CargoResourceType());
}

// ---- A sale

int ShopBase::StartTrade()
{
    _batch = std::min(Random::Range(_inputRangeMin, _inputRangeMax + 1), CountPayable());
    // Every input gives the same amount, so the scarcest one sets the limit. If 4 are wanted, 10
    // free slots at price 3 allow 3, and a pile of 2 brings the batch to 2, for 6 coins.
    for (const auto& cargo : Inputs()) _batch = std::min(_batch, cargo->FillSlots());
    _isTrading = _isSelling = true;
    StartRoutine(Trade());
    return _batch * _price;
}

void ShopBase::OnEnabled()
{
    // If the goods were not handed over yet, the selling time starts anew; otherwise the remaining
    // coins are paid.
    if (_isTrading) StartRoutine(Trade()); // a customer still waits
}

// A price of 0 is counted as 1, which avoids dividing by zero.
int ShopBase::CountPayable() const { return _outputCargo->GetFreeSlotsCount() / std::max(_price, 1); }

Routine ShopBase::Trade()
{
    constexpr float flightTime = 0.9f, betweenCoins = 0.2f, afterLastCoin = 0.5f; // seconds
    if (_isSelling) {
        co_await Seconds{_sellTime};
        // Nothing waits between here and the setting of _moneyCount, so an interruption cannot
        // take the goods twice or lose the coins.
        _isSelling = false;
        for (const auto& cargo : Inputs()) cargo->RemoveResource(*cargo->CargoResourceType(), true, _batch);
        _moneyCount = _batch * _price;
    }
    while (_moneyCount > 0) {
        // Taken off before the wait, so a restart does not pay the same coin again.
        --_moneyCount;
        const Vector3 counter = _shopQueue.GetPointInArray(0).GetPosition();
        _outputCargo->AddResourceAndTween(*_outputCargo->CargoResourceType(), counter, flightTime);
        co_await Seconds{betweenCoins};
    }
    co_await Seconds{afterLastCoin};
    _isTrading = false;
    onTradeIsFinished();
}

/// The goods are gone by then, so a save gives the player what would have reached the pile.
void ShopBase::CountOwed(InventoryCollection& underWay) const
{
    const int owed = std::min(_moneyCount, _outputCargo->GetFreeSlotsCount());
    if (owed > 0) underWay.Add(_outputCargo->CargoResourceType(), owed);
}

// ---- Questions

bool ShopBase::IsOpened() const { return _placeableItem->IsPlaced(); }
bool ShopBase::IsOpenForSale() const { return _seller->ReadyToSell() && _seller->Owner().IsActive(); }
bool ShopBase::IsFullOfCash() const { return CountPayable() < 1; }
Vector3 ShopBase::SellerPosition() const { return _seller->Owner().GetPosition(); }
Ref<Sprite> ShopBase::SpriteBuyResource() const { return _outputCargo->CargoResourceType()->icon(); }

bool ShopBase::IsEmpty() const
{
    // One empty input is enough, because it would bring the batch in StartTrade down to 0.
    return std::ranges::any_of(Inputs(), [](const auto& cargo) { return cargo->FillSlots() < 1; });
}
