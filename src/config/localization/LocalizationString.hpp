#pragma once
#include "engine/object/Describe.hpp"

/// An authored text that is shown in the player's language.
struct LocalizationString {
    std::string text; ///< English
    std::string localizationKey;
    std::string addStartText; ///< put before the text, never translated
    DESCRIBED(LocalizationString);

    std::string GetText() const;
};
