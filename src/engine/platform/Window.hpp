#pragma once
#include "engine/math/Vector2.hpp"
#include <chrono>
#include <filesystem>
#include <map>
#include <string>
#include <utility>

struct SDL_Window;
struct SDL_KeyboardEvent;
struct SDL_WindowEvent;
union SDL_Event;

/// The window and its graphics context. Tells the running game what the system reports: touches, focus, pause, quit.
class Window {
public:
    enum class Kind {
        OnScreen,
        Headless,        ///< draws without a window; needs no display server
        HeadlessAsPhone, ///< like `Headless`, but always with OpenGL ES, as on phones
    };
    /// `size`: pixels. `samples`: for each pixel; with more than one, edges are smooth, but drawing without a graphics
    /// card takes twice as long.
    Window(Kind kind, const std::string& title, Vector2 size, int samples = 1);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // For `Kind::OnScreen`. The window is hidden at first, since some desktops get its size wrong if it changes later.
    void SetIcon(const std::filesystem::path& picture);
    void Show();
    /// As in the last run, maximised or full screen included, but no larger than fits between the desktop's panels.
    void ShowAsBefore();

    void ReportEvents();
    /// Whether the system has asked for a new picture since the last call.
    bool NeedsPicture() { return std::exchange(_needsPicture, false); }
    void Present();
    /// Waits for the moment at which the next frame should begin, so that each picture stands as long as the one
    /// before.
    void KeepPace(std::chrono::steady_clock::time_point frameBegin);
    /// How many pictures of a screen one of the game's stands for. `screenRate`: a second. `mostFrames`: see
    /// `PictureQuality`.
    static int CountScreenPictures(int screenRate, int mostFrames);

private:
    using Moment = std::chrono::time_point<std::chrono::steady_clock, std::chrono::duration<double>>;

    void Report(const SDL_Event& event);
    void Report(const SDL_WindowEvent& event);
    void Report(const SDL_KeyboardEvent& event);
    void ReportSize();
    bool IsMaximized() const;
    bool IsFullScreen() const;
    void SetFullScreen(bool value);
    Vector2 ToPixels(float x, float y) const; ///< turns shares of the window (y points down) into pixels (y points up)
    int FingerIndex(std::int64_t finger);

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    int _swapInterval = 1; ///< pictures of the screen
    Moment _nextFrame;     ///< when it should begin
    bool _needsPicture = false;
    std::map<std::int64_t, int> _fingers; ///< the system's number of each finger, and the one that `Input` uses
};
