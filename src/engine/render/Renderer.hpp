#pragma once
#include "engine/object/Object.hpp"
#include <filesystem>
#include <memory>

class Icon;
class RenderTexture;
class Texture;
struct Rect;

/// Draws the world. The application makes it once a graphics context is current, and ends it before the context;
/// the game knows nothing of it and runs as well without. The interface draws over the picture.
class Renderer final : public Object {
public:
    Renderer();
    ~Renderer() override;
    std::string DebugName() const override { return "Renderer"; }

    // For the interface
    const Texture& GetPicture(const RenderTexture& target);
    /// All icons stand in this one picture.
    const Texture& GetIcons();
    /// Where this one stands there, in shares of the picture. It is drawn when it is asked for the first time.
    Rect FindIcon(const Icon& icon);

    /// Writes what the screen shows now to a PNG file.
    static void SaveScreenshot(const std::filesystem::path& file);
};
