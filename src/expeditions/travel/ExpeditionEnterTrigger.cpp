#include "expeditions/travel/ExpeditionEnterTrigger.hpp"

DESCRIBE(ExpeditionEnterTrigger) {}
