#pragma once
#include <array>

class Texture;

/// Lets the graphics card draw into a texture. Needs a current graphics context.
class Framebuffer {
public:
    enum class Depth { None, Own };
    /// `samples`: for each pixel, or fewer if the card has no more. With several, edges are smooth, but `Resolve` must
    /// be called after drawing.
    explicit Framebuffer(const Texture& texture, Depth depth = Depth::None, int samples = 0);
    ~Framebuffer();
    Framebuffer(const Framebuffer&) = delete;
    Framebuffer& operator=(const Framebuffer&) = delete;

    /// From now on everything is drawn into this framebuffer.
    void Bind() const;
    /// Writes the finished picture into the texture, when several samples were used. Leaves the texture's framebuffer
    /// bound.
    void Resolve() const;

private:
    unsigned _texture = 0;              ///< the framebuffer that draws straight into the texture
    unsigned _samples = 0;              ///< the one with several samples for each pixel; 0 = there is none
    std::array<unsigned, 2> _buffers{}; ///< one for the colours that `_samples` draws, one for the depth
    int _width, _height;
};
