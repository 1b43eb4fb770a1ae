/*
 * Asks for more samples than the driver has, clears to red and reads a pixel back, to see that
 * drawing works all the same.
 */
#include "engine/render/gpu/Framebuffer.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/gpu/Texture.hpp"
#include "support/SystemVariable.hpp"
#include <epoxy/gl.h>
#include <gtest/gtest.h>

TEST(Framebuffer, DrawsAlsoOnACardThatHasOneSampleForEachPixel)
{
    // Must be set before the window creates its context, since Mesa chooses the driver then.
    const SystemVariable driver("GALLIUM_DRIVER", "softpipe");
    const Engine engine;
    const Window window(Window::Kind::Headless, "test", {8, 8});
    GLint most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    // Makes sure that the driver in use is really the limited one, or the test would prove
    // nothing.
    ASSERT_EQ(most, 1);

    const Texture texture(8, 8, Texture::Format::Color);
    const Framebuffer framebuffer(texture, Framebuffer::Depth::Own, 4);
    framebuffer.Bind();
    glClearColor(1, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    framebuffer.Resolve();
    std::uint8_t pixel[4]{};
    glReadPixels(4, 4, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
    EXPECT_EQ(pixel[0], 255);
}
