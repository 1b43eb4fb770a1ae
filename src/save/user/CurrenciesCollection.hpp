#pragma once
#include "save/user/CurrencyData.hpp"

/// All currencies of the game.
class CurrenciesCollection final : public Asset {
public:
    DESCRIBED(CurrenciesCollection);
    std::vector<Ref<CurrencyData>> currencies;
};
