/*
 * Computes SHA-1 and SHA-256 digests with OpenSSL and spells them out in hexadecimal.
 */
#include "runtime/data/Hash.h"

#include <openssl/evp.h>

namespace rt::hash {

std::string hex(std::string_view bytes)
{
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    // Unsigned, since a negative char would index before the digits. 0x4F gives "4f".
    for (const unsigned char byte : bytes) {
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

namespace {

std::string digestOf(std::string_view bytes, const EVP_MD* method)
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned int length = 0;
    // A failed digest gives an empty string, which callers can tell by its length.
    if (!EVP_Digest(bytes.data(), bytes.size(), digest, &length, method, nullptr))
        return {};
    return hex(std::string_view(reinterpret_cast<const char*>(digest), length));
}

} // namespace

std::string sha1(std::string_view bytes) { return digestOf(bytes, EVP_sha1()); }
std::string sha256(std::string_view bytes) { return digestOf(bytes, EVP_sha256()); }

} // namespace rt::hash
