/*
 * Wraps a texture in a framebuffer, so that drawing ends up in that texture. Without several
 * samples, `Bind` leads straight to the texture. With them, drawing goes into a renderbuffer of a
 * second framebuffer, and the texture stays unchanged until `Resolve` has mixed the samples of
 * each pixel into it.
 */
#include "engine/render/gpu/Framebuffer.hpp"
#include "engine/render/gpu/Texture.hpp"
#include <algorithm>
#include <epoxy/gl.h>
#include <stdexcept>

/// Some cards, such as those of virtual machines, have only one for each pixel.
static int LimitToCard(int samples)
{
    GLint most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    // With a limit of 4, a wish for 8 becomes 4. A limit of 1 gives 0, and then the constructor
    // makes no second framebuffer.
    return most > 1 ? std::min(samples, most) : 0;
}

Framebuffer::Framebuffer(const Texture& texture, Depth depth, int samples)
    : _width(texture.GetWidth()), _height(texture.GetHeight())
{
    const bool isDepth = texture.GetFormat() == Texture::Format::Depth;
    glGenFramebuffers(1, &_texture);
    glBindFramebuffer(GL_FRAMEBUFFER, _texture);
    glFramebufferTexture2D(GL_FRAMEBUFFER, isDepth ? GL_DEPTH_ATTACHMENT : GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D,
                           texture.GetHandle(), 0);
    if (isDepth) {
        // There is no colour image here, so writing and reading colours is switched off; desktop
        // OpenGL may otherwise call the framebuffer incomplete.
        constexpr GLenum none = GL_NONE;
        glDrawBuffers(1, &none);
        glReadBuffer(GL_NONE);
    }

    glGenRenderbuffers(2, _buffers.data());
    samples = LimitToCard(samples);
    const auto attach = [&](int buffer, GLenum format, GLenum place) {
        glBindRenderbuffer(GL_RENDERBUFFER, _buffers[buffer]);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, _width, _height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, _buffers[buffer]);
    };
    if (samples > 0) {
        glGenFramebuffers(1, &_samples);
        glBindFramebuffer(GL_FRAMEBUFFER, _samples);
        attach(0, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    }
    // Goes to the framebuffer bound last: `_samples` if it exists, otherwise `_texture`. Both
    // buffers use the same `samples`, because the attachments of a framebuffer must agree in it; 0
    // gives ordinary storage.
    if (depth == Depth::Own) attach(1, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        throw std::runtime_error("The graphics card cannot draw into a texture");
}

Framebuffer::~Framebuffer()
{
    glDeleteFramebuffers(1, &_texture);
    if (_samples) glDeleteFramebuffers(1, &_samples);
    glDeleteRenderbuffers(2, _buffers.data());
}

void Framebuffer::Bind() const
{
    glBindFramebuffer(GL_FRAMEBUFFER, _samples ? _samples : _texture);
    glViewport(0, 0, _width, _height);
}

void Framebuffer::Resolve() const
{
    if (!_samples) return;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _samples);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, _texture);
    // Both rectangles must be equal when samples are resolved. Only colours are copied; the depth
    // stays behind.
    glBlitFramebuffer(0, 0, _width, _height, 0, 0, _width, _height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, _texture);
}
