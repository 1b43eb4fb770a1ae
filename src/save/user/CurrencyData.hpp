#pragma once
#include "engine/object/Asset.hpp"
#include "save/user/MoneyType.hpp"

class Sprite;

/// A currency of the game. Saves know its amount under the asset's name.
class CurrencyData final : public Asset {
public:
    DESCRIBED(CurrencyData);
    MoneyType type = MoneyType::SoftCurrency;
    Ref<Sprite> icon, disabledIcon;
    std::string description;
};
