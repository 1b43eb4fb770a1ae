/*
 * Keeps the full, free and held units of one object in step; every change goes through Set, which
 * limits the free units and raises onUpdateAmount.
 */
#include "resources/stock/AmountData.hpp"
#include <algorithm>

DESCRIBE(AmountData) { FIELDS(_allAmount, _freeAmount, _filledAmount); }

void AmountData::ResetAmount() { Set(1, 1, 0); }

void AmountData::SetAllAmount(int amount, int filled)
{
    if (amount == _allAmount && filled == _filledAmount) return;
    // An amount of 10 cuts a given 12 to 10, but with keepFilled a held 12 stays 12, with 0 free.
    const int held = filled == keepFilled ? _filledAmount : std::max(std::min(filled, amount), 0);
    Set(amount, amount - held, held);
}

void AmountData::AddFilledAmount(int count)
{
    Set(_allAmount, _allAmount - _filledAmount - count, _filledAmount + count);
}

void AmountData::RemoveFilledAmount(int count) { Set(_allAmount, _freeAmount + count, _filledAmount - count); }

void AmountData::Set(int all, int free, int filled)
{
    _allAmount = all;
    _freeAmount = std::max(std::min(free, all), 0);
    _filledAmount = filled;
    onUpdateAmount();
}
