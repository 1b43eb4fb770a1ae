#pragma once
#include "engine/object/Describe.hpp"

/// An authored text that is shown in the player's language.
struct LocalizationString {
    std::string text; ///< English
    std::string localizationKey;
    std::string addStartText; ///< stands before the text, the same in all languages
    DESCRIBED(LocalizationString);

    std::string GetText() const;
};
