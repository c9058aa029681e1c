/*
 * Signs texts with HMAC-SHA256, and checks a signature by signing again and comparing. The key
 * comes from storage, or is made and saved there when none is stored.
 */
#include "localserver/service/SigningKey.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <stdexcept>

#include "localserver/service/Storage.h"
#include "runtime/data/Hash.h"

namespace server {

SigningKey::SigningKey(Storage& storage) : key_(storage.load("server", "signingKey").toText())
{
    if (!key_.empty())
        return;
    // The hex text itself is the key, not the bytes it stands for. Saving only joins or opens a
    // transaction, so the key lasts once that is committed.
    key_ = newId() + newId();
    storage.save("server", "signingKey", key_);
}

std::string SigningKey::newId()
{
    std::string bytes(16, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(bytes.size())) != 1)
        throw std::runtime_error("no random numbers");
    return rt::hash::hex(bytes);
}

std::string SigningKey::sign(std::string_view text) const
{
    unsigned char code[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    if (!HMAC(EVP_sha256(), key_.data(), static_cast<int>(key_.size()), reinterpret_cast<const unsigned char*>(text.data()),
              text.size(), code, &size))
        throw std::runtime_error("nothing can be signed");
    return rt::hash::hex(std::string_view(reinterpret_cast<const char*>(code), size));
}

bool SigningKey::verify(std::string_view text, std::string_view signature) const
{
    const std::string own = sign(text);
    // The sizes come first because `CRYPTO_memcmp` reads the same number of bytes from both. Its
    // time doesn't tell where they differ.
    return own.size() == signature.size() && CRYPTO_memcmp(own.data(), signature.data(), own.size()) == 0;
}

} // namespace server
