#include "runtime/data/Hash.h"

#include <openssl/evp.h>

namespace rt::hash {

namespace {

std::string digestOf(std::string_view bytes, const EVP_MD* method)
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned int length = 0;
    if (!EVP_Digest(bytes.data(), bytes.size(), digest, &length, method, nullptr))
        return {};
    std::string text;
    for (unsigned int i = 0; i < length; ++i) {
        constexpr char digits[] = "0123456789abcdef";
        text += digits[digest[i] >> 4];
        text += digits[digest[i] & 15];
    }
    return text;
}

} // namespace

std::string sha1(std::string_view bytes) { return digestOf(bytes, EVP_sha1()); }
std::string sha256(std::string_view bytes) { return digestOf(bytes, EVP_sha256()); }

} // namespace rt::hash
