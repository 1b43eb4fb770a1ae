/*
 * Creates images on the graphics card, fills them and keeps their smaller copies up to date.
 * `FormatOf` decides for each format how pixels are stored, handed over and filtered; the
 * constructor and `Write` both rely on it, so they agree. Changes are made on the unit `Change`,
 * which leaves the textures on the other units in place. `Write` fills one level only, so after a
 * change to the largest one, `UpdateMipmaps` has to carry it on to the rest.
 */
#include "engine/render/gpu/Texture.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include <epoxy/gl.h>

namespace {
// `stored` is the form in the card's memory; `channels` and `type` describe the pixels that
// `Write` is given.
struct PixelFormat {
    GLenum stored;
    GLenum channels, type;
    GLint filter;
};
PixelFormat FormatOf(Texture::Format format)
{
    switch (format) {
    case Texture::Format::Gray:
        return {GL_R8, GL_RED, GL_UNSIGNED_BYTE, GL_LINEAR};
    case Texture::Format::Numbers:
        // OpenGL ES 3.0 does not promise to filter 32-bit floats, so a linear filter could make
        // the texture unreadable.
        return {GL_RGBA32F, GL_RGBA, GL_FLOAT, GL_NEAREST};
    case Texture::Format::Depth:
        return {GL_DEPTH_COMPONENT16, GL_DEPTH_COMPONENT, GL_UNSIGNED_SHORT, GL_LINEAR};
    default:
        return {GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE, GL_LINEAR};
    }
}
}

Texture::Texture(int width, int height, Format format, const void* pixels, Edge edge, int mipmaps)
    : _width(width), _height(height), _mipmaps(mipmaps), _format(format)
{
    const PixelFormat pixel = FormatOf(format);
    const GLint wrap = edge == Edge::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glGenTextures(1, &_handle);
    Bind(TextureUnits::Change);
    // Fixes size and number of levels for good. A width of 256 with 2 mipmaps gives levels of 256,
    // 128 and 64.
    glTexStorage2D(GL_TEXTURE_2D, 1 + mipmaps, pixel.stored, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mipmaps > 0 ? GL_LINEAR_MIPMAP_NEAREST : pixel.filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, pixel.filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    // A sampler2DShadow gives undefined results without this mode.
    if (format == Format::Depth) glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    if (pixels)
        Write(0, 0, width, height, pixels);
    else if (format == Format::Gray || format == Format::Color)
        Clear();
}

Texture::~Texture()
{
    // An empty or moved-from texture makes no OpenGL call here, so it may outlive the graphics
    // context.
    if (_handle) glDeleteTextures(1, &_handle);
}

Texture& Texture::operator=(Texture&& other) noexcept
{
    // The other texture takes over the old image and deletes it in its own destructor. After a
    // move construction it is left with handle 0.
    std::swap(_handle, other._handle);
    std::swap(_width, other._width);
    std::swap(_height, other._height);
    std::swap(_format, other._format);
    std::swap(_mipmaps, other._mipmaps);
    return *this;
}

void Texture::Clear()
{
    // Remembered and restored below, so that a texture can be made in the middle of drawing into a
    // framebuffer.
    GLint inUse = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &inUse);
    GLuint framebuffer = 0;
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, framebuffer);
    for (int mipmap = 0; mipmap <= _mipmaps; ++mipmap) {
        constexpr float nothing[4]{};
        glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _handle, mipmap);
        glClearBufferfv(GL_COLOR, 0, nothing);
        glFinish(); // or the software renderer makes room for all of them at once, and draws more slowly ever after
    }
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, GLuint(inUse));
    glDeleteFramebuffers(1, &framebuffer);
}

void Texture::Write(int x, int y, int width, int height, const void* pixels, int mipmap)
{
    const PixelFormat pixel = FormatOf(_format);
    Bind(TextureUnits::Change);
    // Rows follow each other without gaps. By default OpenGL expects each to start at a multiple
    // of 4 bytes, which would skew a gray picture 5 pixels wide.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, mipmap, x, y, width, height, pixel.channels, pixel.type, pixels);
}

void Texture::UpdateMipmaps(int x, int y, int size)
{
    GLuint framebuffers[2];
    glGenFramebuffers(2, framebuffers);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffers[0]);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, framebuffers[1]);
    // Each level is made from the one before it, four pixels mixed into one. With x = 64 and size
    // = 32, pixels 64 to 96 go to 32 to 48, and those to 16 to 24. Position and size should be
    // divisible by 2 for each level, or the halves are cut off and the squares no longer match.
    for (int level = 0; level < _mipmaps; ++level, x /= 2, y /= 2, size /= 2) {
        glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _handle, level);
        glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _handle, level + 1);
        glBlitFramebuffer(x, y, x + size, y + size, x / 2, y / 2, (x + size) / 2, (y + size) / 2, GL_COLOR_BUFFER_BIT,
                          GL_LINEAR);
    }
    // Deleting a bound framebuffer also unbinds it.
    glDeleteFramebuffers(2, framebuffers);
}

void Texture::Bind(int unit) const
{
    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, _handle);
}
