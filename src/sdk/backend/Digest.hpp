#pragma once
#include <string>
#include <string_view>

/// Hashes, secrets and bytes as text. All but `Base64` give lower-case hexadecimal digits. Any thread may call these.
struct Digest {
    static std::string Md5(std::string_view text); ///< use it to tell texts apart, never to protect a secret
    static std::string Sha256(std::string_view text);
    /// 32 digits that nobody can guess.
    static std::string MakeSecret();
    /// For headers and other places that take only plain text. It is no encryption.
    static std::string Base64(std::string_view bytes);
};
