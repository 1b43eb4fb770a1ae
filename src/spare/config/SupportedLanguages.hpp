#pragma once
#include <array>
#include <span>
#include <string_view>

namespace Localization {

/// The characters with the codes `Start` to `End`, both included.
struct UnicodeRange {
    int Start, End;
    constexpr bool Contains(char32_t c) const { return int(c) >= Start && int(c) <= End; }
};

struct LocalizationLanguage {
    std::string_view ColumnKey; ///< heading of the language's column in tables of texts
    std::string_view DisplayName;
    std::span<const UnicodeRange> AllowedRanges;
};

/// The languages that a table of texts can have, and the characters that may stand in the texts of each language.
struct LocalizationConfig {
    static constexpr UnicodeRange BasicLatin{0x20, 0x7F}, ExtendedLatin{0xA0, 0x24F}, Cyrillic{0x400, 0x4FF},
        Hiragana{0x3040, 0x309F}, Katakana{0x30A0, 0x30FF}, CJK{0x4E00, 0x9FFF}, HangulSyllables{0xAC00, 0xD7AF},
        HangulJamo{0x1100, 0x11FF};

private:
    static constexpr std::array latin{BasicLatin, ExtendedLatin}, cyrillic{BasicLatin, Cyrillic},
        japanese{BasicLatin, Hiragana, Katakana, CJK}, chinese{BasicLatin, CJK},
        korean{BasicLatin, HangulSyllables, HangulJamo};

public:
    static constexpr std::array SupportedLanguages{
        LocalizationLanguage{"text_en", "English", latin},     LocalizationLanguage{"text_ru", "Russian", cyrillic},
        LocalizationLanguage{"text_de", "German", latin},      LocalizationLanguage{"text_fr", "French", latin},
        LocalizationLanguage{"text_es", "Spanish", latin},     LocalizationLanguage{"text_it", "Italian", latin},
        LocalizationLanguage{"text_pt", "Portuguese", latin},  LocalizationLanguage{"text_ja", "Japanese", japanese},
        LocalizationLanguage{"text_zh", "Chinese", chinese},   LocalizationLanguage{"text_ko", "Korean", korean},
        LocalizationLanguage{"text_uk", "Ukrainian", cyrillic}};
};

} // namespace Localization
