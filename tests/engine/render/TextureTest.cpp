#include "engine/render/gpu/Texture.hpp"
#include "engine/platform/Files.hpp"
#include "support/Game.hpp"
#include <epoxy/gl.h>
#include <gtest/gtest.h>

static PFNGLTEXSTORAGE2DPROC storeClean;

/// As a card does that hands out memory in which a white picture was.
static void StoreInWhite(GLenum target, GLsizei levels, GLenum format, GLsizei width, GLsizei height)
{
    storeClean(target, levels, format, width, height);
    if (format != GL_R8 && format != GL_RGBA8) return;
    const std::vector<std::uint8_t> white(std::size_t(width) * height * 4, 255);
    for (int level = 0; level < levels; ++level)
        glTexSubImage2D(target, level, 0, 0, width >> level, height >> level, format == GL_R8 ? GL_RED : GL_RGBA,
                        GL_UNSIGNED_BYTE, white.data());
}

TEST(Texture, NothingShowsOfWhatTheCardsMemoryHeldBefore)
{
    Game game;
    game.PassSteps(); // the last card has many letters and icons
    game.Run(4);
    const auto takePicture = [&] {
        game.Screenshot(game.data / "picture.png");
        return Files::Read(game.data / "picture.png");
    };
    const std::string clean = takePicture();
    storeClean = std::exchange(epoxy_glTexStorage2D, &StoreInWhite);
    EXPECT_TRUE(takePicture() == clean);
}
