#pragma once
#include "engine/object/Event.hpp"
#include "save/user/MoneyType.hpp"
#include <optional>

/// A wallet. For each currency it has two amounts: the saved one, and one for what was collected in this session. Calls
/// with `sessionMoneys` mean the second.
class ICurrencyVallet {
public:
    virtual ~ICurrencyVallet() = default;

    virtual int GetMoneys(bool getSessionMoneys = false, MoneyType moneyType = MoneyType::SoftCurrency) const = 0;
    /// `animateTime`: for how many seconds the counter on the screen runs until it shows the new amount; 0 = shows it
    /// at once, none = the counter stays as it is. `place` names what the change is for.
    virtual void AddMoneys(int value, MoneyType moneyType = MoneyType::SoftCurrency, bool sessionMoneys = false,
                           std::optional<float> animateTime = {}, const std::string& place = "") = 0;
    /// Takes money away; the amount never falls below 0.
    virtual void RemoveMoneys(int value, MoneyType moneyType = MoneyType::SoftCurrency, bool sessionMoneys = false,
                              std::optional<float> animateTime = {}, const std::string& place = "") = 0;

    /// Raised after each change. The number is the `value` that was added or removed, the text is the caller's `place`.
    Event<int, MoneyType, ChangeType, const std::string&> OnMoneysChanged;
};
