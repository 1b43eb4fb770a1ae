/*
 * Turns a cell's watering progress, which may overshoot 1, into the soil's blend weight.
 */
#include "buildings/farming/PlantCell_Ground.hpp"
#include "engine/render/Visual.hpp"

DESCRIBE(PlantCell_Ground) { FIELDS(_renderer); }

void PlantCell_Ground::SetWetness(float wetness) { _renderer->material.Set("_SecondTexWeight", Clamp01(wetness)); }
