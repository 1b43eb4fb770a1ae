#pragma once
#include "engine/object/Event.hpp"
#include "save/user/MoneyType.hpp"
#include <optional>

/// A wallet with two amounts of each currency: the saved one, and what was collected in this session. `sessionMoneys`:
/// true = the session's amount.
class ICurrencyVallet {
public:
    virtual ~ICurrencyVallet() = default;

    virtual int GetMoneys(bool getSessionMoneys = false, MoneyType moneyType = MoneyType::SoftCurrency) const = 0;
    /// `animateTime`: seconds in which the counter on the screen runs to the new amount; none = the counter stays as it
    /// is. `place`: what the change is for.
    virtual void AddMoneys(int value, MoneyType moneyType = MoneyType::SoftCurrency, bool sessionMoneys = false,
                           std::optional<float> animateTime = {}, const std::string& place = "") = 0;
    /// Takes money away; the amount never falls below 0.
    virtual void RemoveMoneys(int value, MoneyType moneyType = MoneyType::SoftCurrency, bool sessionMoneys = false,
                              std::optional<float> animateTime = {}, const std::string& place = "") = 0;

    /// Raised after each change. The number is the `value` that was added or removed, the text is the caller's `place`.
    Event<int, MoneyType, ChangeType, const std::string&> OnMoneysChanged;
};
