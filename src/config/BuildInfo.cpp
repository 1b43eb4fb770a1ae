/*
 * Lists the build's ID as the one described field of the asset.
 */
#include "config/BuildInfo.hpp"

DESCRIBE(BuildInfo) { FIELDS(BuildId); }
