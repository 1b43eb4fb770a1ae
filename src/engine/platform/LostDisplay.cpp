#include "engine/platform/LostDisplay.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include <SDL.h>
#include <cstdlib>

void LostDisplay::SaveFirst()
{
    using Handler = int (*)(void* display);
    using SetHandler = Handler (*)(Handler);
    void* const library = SDL_LoadObject("libX11.so.6"); // is there already, as it shows the window
    const auto setHandler = library ? SetHandler(SDL_LoadFunction(library, "XSetIOErrorHandler")) : nullptr;
    if (!setHandler) return Log::Warning(std::string("No save when the desktop ends: ") + SDL_GetError());
    _gameThread = std::this_thread::get_id();
    setHandler(&SaveAndEnd);
}

/// Never returns, or the library would call `exit`: what then ends might still draw, or ask for the display.
int LostDisplay::SaveAndEnd(void*)
{
    if (std::this_thread::get_id() == _gameThread) {
        Log::Error("The desktop has ended, and the game with it");
        Engine::Get().SetPause(true);
    }
    std::_Exit(EXIT_FAILURE);
}
