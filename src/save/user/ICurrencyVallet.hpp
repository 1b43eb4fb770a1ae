#pragma once
#include "engine/object/Event.hpp"
#include "save/user/MoneyType.hpp"
#include <optional>

/// A wallet. Besides the amounts that are saved it counts what was collected in this session.
class ICurrencyVallet {
public:
    virtual ~ICurrencyVallet() = default;

    virtual int GetMoneys(bool getSessionMoneys = false, MoneyType moneyType = MoneyType::SoftCurrency) const = 0;
    /// `animateTime`: seconds in which the shown amount counts up, 0 = it changes at once, none = it is not refreshed.
    /// `place` names what the change is for.
    virtual void AddMoneys(int value, MoneyType moneyType = MoneyType::SoftCurrency, bool sessionMoneys = false,
                           std::optional<float> animateTime = {}, const std::string& place = "") = 0;
    /// Takes money away; the amount never falls below 0.
    virtual void RemoveMoneys(int value, MoneyType moneyType = MoneyType::SoftCurrency, bool sessionMoneys = false,
                              std::optional<float> animateTime = {}, const std::string& place = "") = 0;

    /// Raised after each change, with the amount and the `place` that the caller gave.
    Event<int, MoneyType, ChangeType, const std::string&> OnMoneysChanged;
};
