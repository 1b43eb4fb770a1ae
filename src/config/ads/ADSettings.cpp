/*
 * Lists both switches, for ads and for their log, as described fields.
 */
#include "config/ads/ADSettings.hpp"

DESCRIBE(ADSettings) { FIELDS(enableAds, enabledLogs); }
