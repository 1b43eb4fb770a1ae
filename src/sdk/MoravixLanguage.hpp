#pragma once
#include "engine/object/Describe.hpp"

/// The languages that the publisher translates into. Saves know them by name.
enum class MoravixLanguage : int {
    English,
    Russian,
    German,
    French,
    Spanish,
    Italian,
    Portuguese,
    Japanese,
    Chinese,
    Korean,
    Ukrainian
};
ENUM_NAMES(MoravixLanguage, English, Russian, German, French, Spanish, Italian, Portuguese, Japanese, Chinese, Korean,
           Ukrainian)
