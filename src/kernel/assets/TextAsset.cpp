/*
 * Describes the text as the single field of the asset.
 */
#include "kernel/assets/TextAsset.hpp"

DESCRIBE(TextAsset) { FIELDS(text); }
