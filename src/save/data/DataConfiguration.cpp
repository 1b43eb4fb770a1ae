/*
 * Describes the shared data list as the asset's one field.
 */
#include "save/data/DataConfiguration.hpp"

DESCRIBE(DataConfiguration) { FIELDS(_serializedData); }
