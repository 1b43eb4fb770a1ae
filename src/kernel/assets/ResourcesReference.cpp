/*
 * Describes the path as the base type's field; the derived types list none.
 */
#include "kernel/assets/ResourcesReference.hpp"

DESCRIBE(ResourcesReference) { FIELDS(_assetPath); }
DESCRIBE(ResourcesAssetReference) {}
DESCRIBE(ResourcesTemplateReference) {}
