/*
 * Opens windows without a display and checks their size, when text input is on, and how many
 * pictures of the screen one frame lasts. Windows opened one after the other share nothing but a
 * folder, through which the size of one reaches the next.
 */
#include "engine/platform/Window.hpp"
#include "engine/Engine.hpp"
#include "engine/input/Keyboard.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Screen.hpp"
#include "support/NewFolder.hpp"
#include <SDL.h>
#include <gtest/gtest.h>

/// Without a display the library stands in for one of 1024x768. It cannot maximise a window.
struct WindowTest : testing::Test {
    const std::filesystem::path folder = NewFolder();

    ~WindowTest() override { std::filesystem::remove_all(folder); }
    /// Returns its size. `resize`: what he makes of it.
    Vector2 Open(std::optional<Vector2> resize = {})
    {
        // Engine and window end with this call, so the next one starts like a new run of the game.
        Engine engine;
        Folders::Set("content", folder);
        Window window(Window::Kind::Headless, "test", {1280, 720});
        window.ShowAsBefore();
        // Taken before the resize: the caller learns how the window opened, not what became of it.
        const Vector2 size = Screen::Size();
        if (resize) {
            SDL_Event event{.type = SDL_WINDOWEVENT};
            event.window.event = SDL_WINDOWEVENT_RESIZED;
            event.window.data1 = int(resize->x);
            event.window.data2 = int(resize->y);
            SDL_PushEvent(&event);
            // The event just waits in the queue until this handles it.
            window.ReportEvents();
        }
        return size;
    }
};

TEST_F(WindowTest, FitsOnASmallScreenWithItsTitle)
{
    const Vector2 first = Open();
    // 1280 doesn't fit into 1024, so the width is cut, while 720 fits into 768 and stays.
    EXPECT_GT(first.x, 1000);
    EXPECT_LT(first.x, 1024);
    EXPECT_EQ(first.y, 720);

    Open(Vector2{2560, 1440}); // on another screen
    const Vector2 later = Open();
    EXPECT_EQ(later.x, first.x);
    // Too large both ways now. The height stays some way below 768, which leaves room for the
    // title.
    EXPECT_GT(later.y, 720);
    EXPECT_LT(later.y, 740);
}

TEST_F(WindowTest, ComesBackInTheSizeThatItHad)
{
    Open(Vector2{900, 600});
    EXPECT_EQ(Open(), (Vector2{900, 600}));
}

TEST_F(WindowTest, LeavesTheLettersToInputMethodsOnlyWhileThePlayerWrites)
{
    Engine engine;
    Window window(Window::Kind::Headless, "test", {8, 8});
    // Off, on and off again. Who writes doesn't matter here, so the engine serves as the object.
    const Object* const writers[] = {nullptr, &engine, nullptr};
    for (const Object* writer : writers) {
        engine.Shared<Keyboard>().SetWriter(writer);
        window.ReportEvents();
        EXPECT_EQ(SDL_IsTextInputActive(), writer ? SDL_TRUE : SDL_FALSE);
    }
}

TEST_F(WindowTest, EachPictureStandsForAsManyOfTheScreensOwnAsTheOneBefore)
{
    constexpr struct {
        // At 120 Hz each picture stays for two of the screen's, which makes 60 a second. The limit
        // is not met exactly: 165 Hz gives three and thus 55, and 100 Hz still gives one. A limit
        // of 0 also gives one.
        int screen, mostFrames, pictures;
    } cases[]{{30, 60, 1},  {60, 60, 1},  {75, 60, 1}, {100, 60, 1}, {120, 60, 2}, {144, 60, 2},
              {165, 60, 3}, {240, 60, 4}, {60, 30, 2}, {75, 30, 2},  {144, 30, 5}, {144, 0, 1}};
    for (const auto& [screen, mostFrames, pictures] : cases)
        EXPECT_EQ(Window::CountScreenPictures(screen, mostFrames), pictures) << screen << " Hz, " << mostFrames;
}
