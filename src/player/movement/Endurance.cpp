#include "player/movement/Endurance.hpp"

DESCRIBE(Endurance) { FIELDS(_idleReplenishValue, _swimmingExpense, _miningExpense, _sprintExpense, _value); }
