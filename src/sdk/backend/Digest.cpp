/*
 * Makes hashes, random secrets and Base64 text with OpenSSL, and throws when OpenSSL reports that
 * a hash or random bytes could not be made.
 */
#include "sdk/backend/Digest.hpp"
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <span>
#include <stdexcept>

static std::string ToHexDigits(std::span<const unsigned char> bytes)
{
    constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    // The upper four bits come first: 175 gives 10 and 15, so "af".
    for (const unsigned char byte : bytes) text += {digits[byte >> 4], digits[byte & 15]};
    return text;
}

static std::string DigestOf(std::string_view text, const EVP_MD* kind)
{
    // The buffer has room for the longest digest; `count` tells how much is used, such as 16 bytes
    // for MD5.
    unsigned char bytes[EVP_MAX_MD_SIZE];
    unsigned count = 0;
    if (!EVP_Digest(text.data(), text.size(), bytes, &count, kind, nullptr))
        throw std::runtime_error("This system makes no such digest");
    return ToHexDigits({bytes, count});
}

std::string Digest::Md5(std::string_view text) { return DigestOf(text, EVP_md5()); }
std::string Digest::Sha256(std::string_view text) { return DigestOf(text, EVP_sha256()); }

std::string Digest::MakeSecret()
{
    unsigned char bytes[16];
    if (RAND_bytes(bytes, sizeof bytes) != 1) throw std::runtime_error("This system gives no random numbers");
    return ToHexDigits(bytes);
}

std::string Digest::Base64(std::string_view bytes)
{
    // Each group of three bytes, even an incomplete one, takes four characters. Four bytes need 4
    // * 2 + 1 = 9 places; `resize` then cuts the text to the 8 that were written before the zero.
    std::string text(4 * ((bytes.size() + 2) / 3) + 1, '\0'); // it ends with a zero
    const auto* const first = reinterpret_cast<const unsigned char*>(bytes.data());
    text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), first, int(bytes.size())));
    return text;
}
