/*
 * Lets the game lose its display in a child process and looks after a restart at what was saved.
 * EXPECT_EXIT runs its statement in that child, so just what it wrote to disk can be seen here
 * afterwards.
 */
#include "engine/platform/LostDisplay.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Game.hpp"
#include <SDL.h>
#include <gtest/gtest.h>
#include <thread>

/// Calls what X11 would call: no display is needed to ask for that.
static void LoseDisplay()
{
    using Handler = int (*)(void*);
    void* const setHandler = SDL_LoadFunction(SDL_LoadObject("libX11.so.6"), "XSetIOErrorHandler");
    // Setting a handler returns the one before, which is called right away with no display.
    reinterpret_cast<Handler (*)(Handler)>(setHandler)(nullptr)(nullptr);
}

TEST(LostDisplay, TheGameSavesBeforeItEndsButNeverFromAnotherThread)
{
    const testing::ExitedWithCode failure(1);
    Game game;
    game.Run(1);
    LostDisplay::SaveFirst();
    User::GetData().AddMoneys(1);
    EXPECT_EXIT(std::thread(LoseDisplay).join(), failure, "");
    game.KillAndRestart();
    // The coin was lost: on another thread the process ends without saving.
    EXPECT_EQ(User::GetData().GetMoneys(), 0);

    game.Run(1);
    User::GetData().AddMoneys(1);
    User::GetData().SaveDataAsync();
    game.RunFrame();
    EXPECT_EXIT(LoseDisplay(), failure, "The desktop has ended");
    game.KillAndRestart();
    EXPECT_EQ(User::GetData().GetMoneys(), 1);
}
