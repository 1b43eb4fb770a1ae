/*
 * Describes the list of currencies, the one field of this asset.
 */
#include "save/user/CurrenciesCollection.hpp"

DESCRIBE(CurrenciesCollection) { FIELDS(currencies); }
