#include "engine/platform/SystemLanguage.hpp"
#include <SDL.h>
#include <memory>

std::string SystemLanguage::GetCode()
{
    const std::unique_ptr<SDL_Locale, void (*)(void*)> locales(SDL_GetPreferredLocales(), SDL_free);
    if (!locales || !locales->language) return {};
    const std::string language = locales->language;
    return locales->country ? language + '_' + locales->country : language;
}
