/*
 * Converts between 16-bit grey pixels and PNG files in memory through libpng's simplified API.
 * Encode throws when it fails, while Decode returns none, so its caller can go on without the
 * picture.
 */
#include "engine/data/GreyPng.hpp"
#include <png.h>
#include <stdexcept>
#include <string>

std::vector<std::uint8_t> GreyPng::Encode(std::span<const std::uint16_t> pixels, int width, int height)
{
    if (pixels.size() != std::size_t(width) * std::size_t(height))
        throw std::invalid_argument("The pixels don't fill the picture");
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = width;
    image.height = height;
    image.format = PNG_FORMAT_LINEAR_Y;
    image.flags = PNG_IMAGE_FLAG_FAST;

    // This is an upper bound, so one write is enough. The write puts the true length into `size`,
    // and the unused rest is cut off below.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::vector<std::uint8_t> file(size);
    if (!png_image_write_to_memory(&image, file.data(), &size, false, pixels.data(), 0, nullptr))
        throw std::runtime_error(std::string("Can't write a PNG: ") + image.message);
    file.resize(size);
    return file;
}

std::optional<std::vector<std::uint16_t>> GreyPng::Decode(std::span<const std::uint8_t> file, int width, int height)
{
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, file.data(), file.size())) return std::nullopt;
    if (image.width != unsigned(width) || image.height != unsigned(height) || image.format != PNG_FORMAT_LINEAR_Y) {
        // Only this way out has to free the image: png_image_finish_read does so itself, even when
        // it fails.
        png_image_free(&image);
        return std::nullopt;
    }
    std::vector<std::uint16_t> pixels(std::size_t(width) * std::size_t(height));
    if (!png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr)) return std::nullopt;
    return pixels;
}
