/*
 * Decodes a PNG file through libpng's simplified API into four bytes per pixel, whatever format
 * the file itself has.
 */
#include "engine/data/ColorPng.hpp"
#include <png.h>
#include <stdexcept>

ColorPng ColorPng::Read(const std::filesystem::path& file)
{
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    png_image_begin_read_from_file(&image, file.c_str());
    image.format = PNG_FORMAT_RGBA;
    std::vector<std::uint8_t> pixels(PNG_IMAGE_SIZE(image));
    // A failure to open the file or read its header also shows up here, before any pixels are
    // decoded.
    if (PNG_IMAGE_FAILED(image) || !png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr))
        throw std::runtime_error("Cannot read the picture " + file.string() + ": " + image.message);
    return {int(image.width), int(image.height), std::move(pixels)};
}
