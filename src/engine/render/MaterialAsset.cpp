/*
 * Copies the authored values by name into a fresh Material; its lock values and second colour stay
 * at their defaults.
 */
#include "engine/render/MaterialAsset.hpp"

DESCRIBE(MaterialAsset) { FIELDS(color, alpha, flash, flashColor); }

Material MaterialAsset::Get() const
{
    Material material;
    material.Set("_Color", color);
    material.Set("_Alpha", alpha);
    material.Set("_Lerp", flash);
    material.Set("_ColorLerp", flashColor);
    return material;
}
