/*
 * Lets the picture's size be read from the asset's data.
 */
#include "engine/render/RenderTexture.hpp"

DESCRIBE(RenderTexture) { FIELDS(width, height); }
