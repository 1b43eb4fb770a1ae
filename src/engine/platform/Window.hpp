#pragma once
#include "engine/math/Vector2.hpp"
#include <map>
#include <string>

struct SDL_Window;
union SDL_Event;

/// The window and its graphics context. Tells the running game what the system reports: touches, focus, pause, quit.
class Window {
public:
    enum class Kind {
        OnScreen,
        Headless, ///< needs no display server
    };
    /// Size in pixels. With several samples a pixel, edges are smooth; the picture then takes twice as long in
    /// software.
    Window(Kind kind, const std::string& title, Vector2 size, int samples = 1);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    void ReportEvents();
    void Present();

private:
    void Report(const SDL_Event& event);
    void ReportSize();
    Vector2 ToPixels(float x, float y) const; ///< from shares of the window, downwards, to pixels, upwards
    int FingerIndex(std::int64_t finger);

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    std::map<std::int64_t, int> _fingers; ///< the system's numbers to ours
};
