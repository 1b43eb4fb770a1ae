/*
 * Takes a photo of a render texture; the result may be empty.
 */
#pragma once
#include "engine/render/Photo.hpp"

struct AnimationCaptureTool {
    static std::optional<Photo> RenderTextureToTexture2D(const RenderTexture& target) { return Photo::Of(target); }
};
