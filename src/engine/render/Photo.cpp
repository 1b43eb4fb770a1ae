#include "engine/render/Photo.hpp"
#include "engine/object/Live.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/RenderTexture.hpp"
#include "engine/render/Renderer.hpp"
#include <stb/stb_image_write.h>

std::optional<Photo> Photo::Take(Camera& camera, int width, int height)
{
    if (!Live<Renderer>()) return {};
    RenderTexture target; // gives the camera its proportions
    target.width = width;
    target.height = height;
    RenderTexture* const before = camera.GetTarget();
    camera.SetTarget(&target);
    Photo photo = Live<Renderer>()->DrawPhoto(camera);
    camera.SetTarget(before);
    return photo;
}

std::optional<Photo> Photo::Of(const RenderTexture& target)
{
    return Live<Renderer>() ? std::optional(Live<Renderer>()->ReadPhoto(target)) : std::nullopt;
}

void Photo::SaveAsPng(const std::filesystem::path& file) const
{
    stbi_flip_vertically_on_write(1);
    if (!stbi_write_png(file.c_str(), width, height, channels, pixels.data(), width * channels))
        throw std::runtime_error("Cannot write the picture " + file.string());
}
