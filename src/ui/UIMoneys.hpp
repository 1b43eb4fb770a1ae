#pragma once
#include "save/user/MoneyType.hpp"

/// The counters of the player's money. The interface has none yet.
struct UIMoneys {
    /// `value`: what to show, -1 = what the wallet holds. With `counter` the number runs there in `counterTime`
    /// seconds.
    static void UpdateAllMoneys(bool /*counter*/, MoneyType /*moneyType*/, float /*counterTime*/, int /*value*/,
                                bool /*forceUpdate*/)
    {}
};
