/*
 * Describes the fields of the tree's config and its levels.
 */
#include "buildings/tree/TreeConfig.hpp"
#include "upgrades/looks/RecolorRadialTexture.hpp"

DESCRIBE(TreeConfig::TreeLevel) { FIELDS(recolorRadius, spawnGrassRadius); }
DESCRIBE(TreeConfig) { FIELDS(_recolorConfig, _levels); }
