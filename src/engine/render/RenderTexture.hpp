#pragma once
#include "engine/object/Asset.hpp"

/// A picture that a camera draws for the interface, such as a character in the wardrobe. Its background is transparent.
class RenderTexture final : public Asset {
public:
    DESCRIBED(RenderTexture);
    int width = 512, height = 512; ///< pixels
};
