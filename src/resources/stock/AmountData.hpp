#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"

/// How many units of its item one visible object in a stockpile stands for, such as 10 caps.
class AmountData {
public:
    DESCRIBED(AmountData);
    Event<> onUpdateAmount;

    int AllAmount() const { return _allAmount; }
    int FreeAmount() const { return _freeAmount; }
    int FilledAmount() const { return _filledAmount; }

    void ResetAmount();
    static constexpr int keepFilled = -1;
    void SetAllAmount(int amount, int filled = keepFilled);
    void AddFilledAmount(int count);
    void RemoveFilledAmount(int count);

private:
    void Set(int all, int free, int filled);

    int _allAmount = 1;    ///< units in a full object
    int _freeAmount = 1;   ///< how many more units fit in, 0 to `_allAmount`
    int _filledAmount = 0; ///< units that it holds now; may be more than `_allAmount`
};
