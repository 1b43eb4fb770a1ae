/*
 * Lists all ten values of a light for its description.
 */
#include "engine/render/Light.hpp"

DESCRIBE(Light) { FIELDS(toSun, sun, sky, bounce, horizon, zenith, clouds, glow, exposure, saturation); }
