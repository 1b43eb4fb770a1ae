/*
 * Gets pictures from the live renderer, or nothing when there is none, and writes them as PNG
 * files.
 */
#include "engine/render/Photo.hpp"
#include "engine/object/Live.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/RenderTexture.hpp"
#include "engine/render/Renderer.hpp"
#include <png.h>

std::optional<Photo> Photo::Take(Camera& camera, int width, int height)
{
    if (!Live<Renderer>()) return {};
    RenderTexture target; // gives the camera its proportions
    target.width = width;
    target.height = height;
    // The camera must get its former target back, as the temporary one ends with this function.
    const Ref before = camera.GetTarget();
    camera.SetTarget(&target);
    Photo photo = Live<Renderer>()->DrawPhoto(camera);
    camera.SetTarget(before.Get());
    return photo;
}

std::optional<Photo> Photo::Of(const RenderTexture& target)
{
    return Live<Renderer>() ? std::optional(Live<Renderer>()->ReadPhoto(target)) : std::nullopt;
}

void Photo::SaveAsPng(const std::filesystem::path& file) const
{
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = width;
    image.height = height;
    image.format = PNG_FORMAT_RGB;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // The pixels start with the lowest row, a PNG with the highest. A negative step makes libpng
    // begin at the last row and go backwards: -300 bytes for a width of 100.
    const int toUpperRow = -width * channels;
    if (!png_image_write_to_file(&image, file.c_str(), false, pixels.data(), toUpperRow, nullptr))
        throw std::runtime_error("Cannot write the picture " + file.string() + ": " + image.message);
}
