#pragma once
#include <utility>

/// An image on the graphics card. Needs a current graphics context.
class Texture {
public:
    enum class Format {
        Gray,    ///< one byte for each pixel
        Color,   ///< four bytes for each pixel
        Numbers, ///< four floats for each pixel; shaders get them exact, not mixed with those beside
        Depth,   ///< shaders read it through a sampler2DShadow, which compares depths
    };
    enum class Edge { Clamp, Repeat };
    Texture() = default;
    /// Without `pixels`, `Gray` and `Color` begin empty: the card's memory may hold an older picture, which would shine
    /// through beside each letter or icon. `mipmaps`: number of smaller copies, for pictures that are shown small. Each
    /// copy is half as large as the one before it.
    Texture(int width, int height, Format format, const void* pixels = nullptr, Edge edge = Edge::Clamp,
            int mipmaps = 0);
    ~Texture();
    Texture(Texture&& other) noexcept { *this = std::move(other); }
    Texture& operator=(Texture&& other) noexcept;

    /// Replaces a rectangle of pixels; x and y count from the lower left corner. `pixels` begins with the lowest row.
    void Write(int x, int y, int width, int height, const void* pixels, int mipmap = 0);
    /// Updates all mipmaps after a square of the picture has changed. Leaves no framebuffer bound.
    void UpdateMipmaps(int x, int y, int size);
    void Bind(int unit) const; ///< lets shaders read the texture; for `unit` see `TextureUnits`

    int GetWidth() const { return _width; }
    int GetHeight() const { return _height; }
    Format GetFormat() const { return _format; }
    unsigned GetHandle() const { return _handle; } ///< 0 = none

private:
    void Clear();

    unsigned _handle = 0;
    int _width = 0, _height = 0;
    int _mipmaps = 0;
    Format _format = Format::Color;
};
