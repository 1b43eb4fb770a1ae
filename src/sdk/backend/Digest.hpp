#pragma once
#include <string>
#include <string_view>

/// Results are small hexadecimal digits, but for the last. Any thread may ask.
struct Digest {
    static std::string Md5(std::string_view text); ///< to tell texts apart, never to keep a secret
    static std::string Sha256(std::string_view text);
    /// 32 digits that nobody can guess.
    static std::string MakeSecret();
    /// Hides nothing: for headers and other places that take only letters.
    static std::string Base64(std::string_view bytes);
};
