/*
 * Opens an SDL window with an OpenGL context, paces the frames and turns SDL events into input,
 * screen size, focus and pause for the engine. The constructor leaves the window hidden, so Show
 * or ShowAsBefore has to follow before a player sees it. ReportEvents empties the event queue
 * through the Report overloads, which convert positions to pixels from the lower left corner.
 * KeepPace sleeps until the next frame is due and carries its beat from call to call. Size,
 * maximised and full-screen state go to Preferences as they change, and ShowAsBefore reads them
 * back.
 */
#include "engine/platform/Window.hpp"
#include "engine/Engine.hpp"
#include "engine/audio/Audio.hpp"
#include "engine/data/ColorPng.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/input/Input.hpp"
#include "engine/input/Keyboard.hpp"
#include "engine/platform/LostDisplay.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/PictureQuality.hpp"
#include <SDL.h>
#include <epoxy/gl.h>
#include <stdexcept>
#include <thread>
#ifdef SANITIZED
#include <dlfcn.h>
#endif

static constexpr int smallestWindowSide = 400; // the interface fits any shape, but smaller texts cannot be read
static constexpr std::string_view windowWidthKey = "window_width", windowHeightKey = "window_height",
                                  maximizedKey = "window_maximized", fullScreenKey = "window_full_screen";

/// The library reads all this when it starts.
static void IntroduceToDesktop(const std::string& title)
{
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());                 // for its list of volumes
    SDL_setenv("SDL_VIDEO_X11_WMCLASS", title.c_str(), 0);         // for its list of windows, on Wayland, too
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");            // he keeps the computer awake, not the game
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // or all windows may lose their shadows
}

Window::Window(Kind kind, const std::string& title, Vector2 size, int samples)
{
#ifdef SANITIZED // once a part of the driver is unloaded, its memory looks leaked
    for (const char* part : {"libEGL.so.1", "/usr/lib/x86_64-linux-gnu/dri/swrast_dri.so"})
        dlopen(part, RTLD_LAZY | RTLD_NODELETE);
#endif
    // SDL chooses its drivers from these variables when it starts, so they come before SDL_Init.
    // The 1 replaces a value that the environment already has.
    if (kind != Kind::OnScreen) {
        SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    }
    IntroduceToDesktop(title);
    // A failed start is treated like the "dummy" driver, so both end in the same message below.
    const bool hasVideo = SDL_Init(SDL_INIT_VIDEO) == 0;
    // Without a display server the library falls back on drivers that show nothing.
    const std::string_view driver = hasVideo ? SDL_GetCurrentVideoDriver() : "dummy";
    if (driver == "dummy" || (driver == "offscreen" && kind == Kind::OnScreen))
        throw std::runtime_error(
            "There is no display. Without one, try --headless --frames 300 --screenshot picture.png");
    if (driver == "x11") LostDisplay::SaveFirst();

    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    // The attributes apply only to what is created after them, and the sample count belongs to the
    // window, so each attempt replaces the window of the last one. It is called only while there
    // is no context that could be lost.
    const auto open = [&](int profile, int major, int minor, int sampleCount) {
        // A count of 4 asks for one multisample buffer with 4 samples; a count of 1 asks for 0 and
        // 0, which is no multisampling.
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, sampleCount > 1);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, sampleCount > 1 ? sampleCount : 0);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, profile);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, major);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, minor);
        if (_window) SDL_DestroyWindow(_window);
        constexpr int flags = SDL_WINDOW_HIDDEN | SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
        _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x),
                                   int(size.y), flags);
        _context = _window ? SDL_GL_CreateContext(_window) : nullptr;
    };
    // Smoothing is given up only after both kinds of OpenGL have failed with it. For 4 samples the
    // order is 3.3 core with 4, ES 3.0 with 4, 3.3 core without, ES 3.0 without; HeadlessAsPhone
    // skips the core attempts.
    for (const int sampleCount : {samples, 1}) {
        if (!_context && kind != Kind::HeadlessAsPhone) open(SDL_GL_CONTEXT_PROFILE_CORE, 3, 3, sampleCount);
        if (!_context) open(SDL_GL_CONTEXT_PROFILE_ES, 3, 0, sampleCount);
    }
    if (!_context)
        throw std::runtime_error(std::string("The graphics card needs OpenGL 3.3 or OpenGL ES 3.0. ") + SDL_GetError());
    // Without a visible window, nothing should wait for a screen.
    SDL_GL_SetSwapInterval(kind == Kind::OnScreen ? _swapInterval : 0);
    if (kind == Kind::OnScreen) SDL_SetWindowMinimumSize(_window, smallestWindowSide, smallestWindowSide);
    // The desktop may have granted another size than the one asked for, so the real one is
    // published.
    ReportSize();
}

Window::~Window()
{
    // The context goes before the window it was made for, and the video system after both.
    // SDL_Quit would also end subsystems that other code has started.
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Present() { SDL_GL_SwapWindow(_window); }

int Window::CountScreenPictures(int screenRate, int mostFrames)
{
    constexpr double least = 0.9; // of `mostFrames`, or a screen of 100 would show 50 where he expects 60
    // Counts how many screen pictures one game picture lasts, rounded down. With at most 60
    // frames, a screen of 144 gives 144 / 54 = 2.67, so 2 and 72 frames a second; a screen of 100
    // gives 1.85, so 1. The lower bound of 1 serves slow screens: 60 / 108 would give 0 for a
    // limit of 120. A limit of 0 or less means every screen picture.
    return mostFrames > 0 ? std::max(int(screenRate / (least * mostFrames)), 1) : 1;
}

/// Most drivers on X11 only queue a picture, so that they alone know when the screen shows it. A Wayland desktop knows
/// no swap interval but 1, and stretches others to 17 ms for each of the screen's pictures: there the game keeps the
/// beat.
void Window::KeepPace(std::chrono::steady_clock::time_point frameBegin)
{
    SDL_DisplayMode screen{};
    SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(_window), &screen);
    // SDL reports 0 when it does not know the rate.
    const int rate = screen.refresh_rate > 0 ? screen.refresh_rate : 60;
    const int interval = CountScreenPictures(rate, PictureQuality::Get().mostFrames);
    const int swapInterval = SDL_getenv("WAYLAND_DISPLAY") ? 1 : interval;
    // The exchange stores the new interval and yields the old one, so the driver is called only
    // when it changes.
    if (std::exchange(_swapInterval, swapInterval) != swapInterval) SDL_GL_SetSwapInterval(swapInterval);

    const std::chrono::duration<double> screenPicture(1.0 / rate), gamePicture = screenPicture * interval;
    // Waking one screen picture early leaves the swap to wait for the rest. At 60 Hz and interval
    // 2 this is 33.3 - 16.7 = 16.7 ms from now, before the limits below apply.
    const Moment beforeLastPicture = std::chrono::steady_clock::now() + gamePicture - screenPicture;
    // Counting from the last target instead of from now keeps small errors of the sleep from
    // adding up.
    const Moment onBeat = _nextFrame + gamePicture;
    // The target stays between 0.9 and 1 game picture after the frame began, 15 to 16.7 ms at 60
    // frames a second. So after a long frame the beat starts anew, without a burst of short frames
    // to catch up. If the target has passed already, the sleep returns at once.
    _nextFrame = std::clamp<Moment>(swapInterval == interval ? beforeLastPicture : onBeat,
                                    frameBegin + 0.9 * gamePicture, frameBegin + gamePicture);
    std::this_thread::sleep_until(_nextFrame);
}

// ---- On the desktop

void Window::Show()
{
    SDL_ShowWindow(_window);
    glClear(GL_COLOR_BUFFER_BIT); // black, until the game has drawn something
    Present();
}

void Window::ShowAsBefore()
{
    constexpr SDL_Point frame{10, 40}; // with the title; nobody knows its size before the window is shown
    SDL_Rect room{};
    SDL_GetDisplayUsableBounds(0, &room);
    if (SDL_RectEmpty(&room)) SDL_GetDisplayBounds(0, &room); // some desktops know the panels of one screen only
    // The window's frame needs room as well: of 1920 x 1080 usable, 1910 x 1040 are left for the
    // content.
    room.w -= frame.x;
    room.h -= frame.y;

    int width, height;
    SDL_GetWindowSize(_window, &width, &height);
    // A size saved on a larger screen is cut to fit this one; without a saved size, the present
    // one counts.
    width = std::min(Preferences::GetInt(windowWidthKey, width), room.w);
    height = std::min(Preferences::GetInt(windowHeightKey, height), room.h);
    SDL_SetWindowSize(_window, width, height);
    // Centres the window in the room: 1280 in 1910 leaves (1910 - 1280) / 2 = 315 on the left.
    SDL_SetWindowPosition(_window, room.x + (room.w - width) / 2, room.y + (room.h - height) / 2);
    Show();
    // Follows the normal size and position, so that the desktop has something to return to when
    // the player ends the maximised state.
    if (Preferences::GetInt(maximizedKey)) SDL_MaximizeWindow(_window);
    if (Preferences::GetInt(fullScreenKey)) SetFullScreen(true);
    ReportSize();
}

bool Window::IsMaximized() const { return SDL_GetWindowFlags(_window) & SDL_WINDOW_MAXIMIZED; }
bool Window::IsFullScreen() const { return SDL_GetWindowFlags(_window) & SDL_WINDOW_FULLSCREEN; }

void Window::SetFullScreen(bool value)
{
    // This mode covers the desktop at its present resolution and does not switch the screen's
    // mode.
    SDL_SetWindowFullscreen(_window, value ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    if (!value && Preferences::GetInt(maximizedKey)) SDL_MaximizeWindow(_window); // some desktops forget that it was
    Preferences::SetInt(fullScreenKey, value);
}

void Window::SetIcon(const std::filesystem::path& picture)
{
    auto [width, height, pixels] = ColorPng::Read(picture);
    constexpr int bytes = ColorPng::channels;
    // The surface borrows the pixels, so the picture read above must outlive it. SDL_SetWindowIcon
    // makes its own copy, which is why the surface can be freed right after. RGBA32 means the byte
    // order red, green, blue, alpha on any processor.
    SDL_Surface* const icon = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 8 * bytes, bytes * width,
                                                                 SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(_window, icon);
    SDL_FreeSurface(icon);
}

// ---- Events

/// An input method, as for Chinese, would keep the letters for itself with which he walks.
static void ListenToTextOnlyWhileHeWrites()
{
    const bool isWriting = Engine::Get().Shared<Keyboard>().HasWriter();
    // Runs at every ReportEvents, so SDL is called only when the state has to change.
    if (isWriting && !SDL_IsTextInputActive()) SDL_StartTextInput();
    if (!isWriting && SDL_IsTextInputActive()) SDL_StopTextInput();
}

void Window::ReportEvents()
{
    ListenToTextOnlyWhileHeWrites();
    constexpr int idleWait = 50; // milliseconds; in the background there is nothing to do but to listen
    SDL_Event event;
    // Waiting takes the event off the queue, so it is reported here and the loop handles those
    // behind it. With focus there is no wait at all.
    if (!Engine::Get().HasFocus() && SDL_WaitEventTimeout(&event, idleWait)) Report(event);
    while (SDL_PollEvent(&event)) Report(event);
}

// Scancodes name a key's place, not its letter, so W, A, S and D keep their shape on a French
// keyboard. Both Enter keys give the same Key, and a key outside the table gives none.
static std::optional<Key> FindKey(SDL_Scancode code)
{
    static const std::map<SDL_Scancode, Key> keys{
        {SDL_SCANCODE_LEFT, Key::Left},
        {SDL_SCANCODE_RIGHT, Key::Right},
        {SDL_SCANCODE_UP, Key::Up},
        {SDL_SCANCODE_DOWN, Key::Down},
        {SDL_SCANCODE_A, Key::A},
        {SDL_SCANCODE_D, Key::D},
        {SDL_SCANCODE_W, Key::W},
        {SDL_SCANCODE_S, Key::S},
        {SDL_SCANCODE_BACKSPACE, Key::Backspace},
        {SDL_SCANCODE_DELETE, Key::Delete},
        {SDL_SCANCODE_HOME, Key::Home},
        {SDL_SCANCODE_END, Key::End},
        {SDL_SCANCODE_RETURN, Key::Enter},
        {SDL_SCANCODE_KP_ENTER, Key::Enter},
        {SDL_SCANCODE_ESCAPE, Key::Escape},
        {SDL_SCANCODE_F12, Key::F12},
        {SDL_SCANCODE_Q, Key::Q},
    };
    const auto found = keys.find(code);
    return found == keys.end() ? std::nullopt : std::optional(found->second);
}

void Window::Report(const SDL_Event& event)
{
    Engine& engine = Engine::Get();
    Input& input = engine.Shared<Input>();
    // The mouse comes in window units, which on a dense screen are not pixels, so it is first
    // turned into a share of the window. At 1280 units and 2560 pixels, x = 320 becomes 0.25 and
    // then 640. Fingers arrive as such shares already.
    const auto mousePosition = [&](int x, int y) {
        int width, height;
        SDL_GetWindowSize(_window, &width, &height);
        return ToPixels(float(x) / float(width), float(y) / float(height));
    };

    switch (event.type) {
    case SDL_QUIT:
        engine.Quit();
        break;
    case SDL_WINDOWEVENT:
        Report(event.window);
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        // SDL also makes mouse events out of touches. They are skipped, as the finger events below
        // report the same touch.
        if (event.button.button != SDL_BUTTON_LEFT || event.button.which == SDL_TOUCH_MOUSEID) break;
        if (event.type == SDL_MOUSEBUTTONDOWN)
            input.Press(0, mousePosition(event.button.x, event.button.y));
        else
            input.Release(0, mousePosition(event.button.x, event.button.y));
        break;
    case SDL_MOUSEMOTION:
        if (event.motion.which == SDL_TOUCH_MOUSEID) break;
        input.Move(0, mousePosition(event.motion.x, event.motion.y));
        input.Point(mousePosition(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEWHEEL: {
        int x, y;
        SDL_GetMouseState(&x, &y);
        input.Wheel(mousePosition(x, y), event.wheel.preciseY);
        break;
    }
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        Report(event.key);
        break;
    case SDL_TEXTINPUT:
        engine.Shared<Keyboard>().Type(event.text.text);
        break;
    case SDL_AUDIODEVICEREMOVED:
        Audio::Get().LoseDevice();
        break;
    case SDL_FINGERDOWN:
        input.Press(FingerIndex(event.tfinger.fingerId), ToPixels(event.tfinger.x, event.tfinger.y));
        break;
    case SDL_FINGERMOTION:
        input.Move(FingerIndex(event.tfinger.fingerId), ToPixels(event.tfinger.x, event.tfinger.y));
        break;
    case SDL_FINGERUP:
        input.Release(FingerIndex(event.tfinger.fingerId), ToPixels(event.tfinger.x, event.tfinger.y));
        // Only after the release, which still needs the index; erasing it frees the index for
        // another finger.
        _fingers.erase(event.tfinger.fingerId);
        break;
    default:
        break;
    }
}

void Window::Report(const SDL_WindowEvent& event)
{
    Engine& engine = Engine::Get();
    if (event.event == SDL_WINDOWEVENT_SIZE_CHANGED) ReportSize();
    if (event.event == SDL_WINDOWEVENT_SIZE_CHANGED || event.event == SDL_WINDOWEVENT_EXPOSED) _needsPicture = true;
    // In full screen nothing is saved, so the earlier window state survives it. A maximised window
    // saves only that flag, which keeps the last normal size for later.
    if (event.event == SDL_WINDOWEVENT_RESIZED && !IsFullScreen()) {
        Preferences::SetInt(maximizedKey, IsMaximized());
        if (!IsMaximized()) {
            Preferences::SetInt(windowWidthKey, event.data1);
            Preferences::SetInt(windowHeightKey, event.data2);
        }
    }
    // Puts the pointer outside the picture, at (-1280, -720) for a screen of 1280 x 720, so that
    // it no longer points at anything there.
    if (event.event == SDL_WINDOWEVENT_LEAVE) engine.Shared<Input>().Point(-Screen::Size());
    if (event.event == SDL_WINDOWEVENT_FOCUS_LOST) engine.SetFocus(false);
    if (event.event == SDL_WINDOWEVENT_MINIMIZED) engine.SetPause(true);
    if (event.event == SDL_WINDOWEVENT_RESTORED) engine.SetPause(false);
    if (event.event == SDL_WINDOWEVENT_FOCUS_GAINED) engine.SetFocus(true);
}

void Window::Report(const SDL_KeyboardEvent& event)
{
    const bool isDown = event.type == SDL_KEYDOWN;
    const std::optional<Key> key = FindKey(event.keysym.scancode);
    if (isDown && (event.keysym.scancode == SDL_SCANCODE_F11 || (key == Key::Enter && event.keysym.mod & KMOD_ALT))) {
        // Holding the keys repeats the event, which must not switch back and forth. Repeats are
        // swallowed too, so the game does not take Alt+Enter for Enter.
        if (!event.repeat) SetFullScreen(!IsFullScreen());
        return;
    }
    if (!key) return;
    Keyboard& keyboard = Engine::Get().Shared<Keyboard>();
    // Repeats of a held key arrive here as further presses.
    isDown ? keyboard.Press(*key) : keyboard.Release(*key);
}

void Window::ReportSize()
{
    int width, height;
    // The drawable size is in pixels, unlike SDL_GetWindowSize. Screen::Set ignores an unchanged
    // size, so reporting it once too often costs nothing.
    SDL_GL_GetDrawableSize(_window, &width, &height);
    Screen::Set({float(width), float(height)});
}

// SDL counts y from the top, the game from the bottom: at a height of 720, y = 0.25 becomes 540.
Vector2 Window::ToPixels(float x, float y) const { return Screen::Size() * Vector2{x, 1 - y}; }

// Gives each finger the smallest index that no other finger holds, and keeps it until the finger
// is lifted. With 0 and 1 down, lifting 0 lets the next new finger have 0 while the other remains
// 1.
int Window::FingerIndex(std::int64_t finger)
{
    if (const auto known = _fingers.find(finger); known != _fingers.end()) return known->second;
    int index = 0;
    const auto isTaken = [&](const auto& entry) { return entry.second == index; };
    while (std::any_of(_fingers.begin(), _fingers.end(), isTaken)) ++index;
    return _fingers[finger] = index;
}
