#pragma once
#include <cstdint>
#include <filesystem>
#include <optional>
#include <vector>

class Camera;
class RenderTexture;

/// A picture that the renderer has drawn, copied from the graphics card. Without a renderer there are no photos.
struct Photo {
    static constexpr int channels = 3;
    int width = 0, height = 0;
    std::vector<std::uint8_t> pixels{}; ///< red, green and blue; the lowest row first

    /// Draws what the camera sees now, without the interface; the camera may be switched off.
    static std::optional<Photo> Take(Camera& camera, int width, int height);
    static std::optional<Photo> Of(const RenderTexture& target);
    void SaveAsPng(const std::filesystem::path& file) const;
};
