/*
 * Passes text through SDL's clipboard while SDL's video part runs, and otherwise keeps it in the
 * engine's shared `Clipboard`.
 */
#include "engine/platform/Clipboard.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include <SDL.h>

std::string Clipboard::GetText()
{
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return Engine::Get().Shared<Clipboard>()._text;
    // SDL allocates this text, so `SDL_free` must release it.
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return text ? text.get() : "";
}

void Clipboard::SetText(const std::string& text)
{
    if (!SDL_WasInit(SDL_INIT_VIDEO))
        Engine::Get().Shared<Clipboard>()._text = text;
    else if (SDL_SetClipboardText(text.c_str()) != 0)
        Log::Error(std::string("The clipboard does not take the text: ") + SDL_GetError());
}
