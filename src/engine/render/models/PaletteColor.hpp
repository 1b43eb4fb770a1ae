#pragma once
#include "engine/object/Asset.hpp"

/// One colour of the game's palette, so that models say "WoodMid" and all wood changes at one place.
class PaletteColor final : public Asset {
public:
    DESCRIBED(PaletteColor);
    Color color;
};
