/*
 * Describes the serialized data as the single field of the configuration.
 */
#include "kernel/data/DataConfiguration.hpp"

DESCRIBE(DataConfiguration) { FIELDS(_serializedData); }
