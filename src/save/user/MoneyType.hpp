#pragma once
#include "engine/object/Describe.hpp"

enum class MoneyType : int { SoftCurrency, HardCurrency };
ENUM_NAMES(MoneyType, SoftCurrency, HardCurrency)

/// Whether a wallet got or lost an amount.
enum class ChangeType : int { add, remove };
ENUM_NAMES(ChangeType, add, remove)
