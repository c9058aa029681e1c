/*
 * Stores each item as a file of its own, encrypted with AES-256-GCM under a key kept in the same
 * folder. Both directions first ask folder() for a usable place, then keyIn() for the key, and
 * then run the bytes through seal() or open(). Only writing may create the key; reading without
 * one finds nothing. Failures come back as an empty value or false, without telling the cause.
 */
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <memory>

#include "runtime/data/Files.h"
#include "runtime/data/Hash.h"
#include "runtime/device/Device.h"

// One file an item: nonce, tag and the bytes under AES-256-GCM, bound to the item's name. The key
// lies beside them, readable by this user alone.

namespace rt {
namespace {

namespace fs = std::filesystem;

constexpr std::size_t kKey = 32, kNonce = 12, kTag = 16;
// 64 MiB for a whole sealed file, which also keeps body sizes within the int that the EVP calls
// take.
constexpr std::size_t kLargest = std::size_t{64} << 20;

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

unsigned char* bytesOf(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
const unsigned char* bytesOf(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

std::optional<std::string> readFile(const fs::path& path)
{
    std::ifstream in(path, std::ios::binary);
    if (!in)
        return std::nullopt;
    return std::string(std::istreambuf_iterator<char>(in), {});
}

fs::path folder()
{
    const std::string& path = Device::get().profile().storeFolder;
    if (path.empty())
        return {};
    std::error_code error;
    // True only when a directory was really made, so the permissions of a folder that already
    // existed are left as they are.
    if (fs::create_directories(path, error))
        fs::permissions(path, fs::perms::owner_all, error);
    return fs::is_directory(path, error) && ::access(path.c_str(), R_OK | W_OK | X_OK) == 0 ? fs::path(path) : fs::path();
}

/// Item names may hold anything, file names may not.
fs::path fileOf(const fs::path& folder, const std::string& item) { return folder / (hash::sha256(item).substr(0, 32) + ".item"); }

// Empty when there is no key. A key file of any size but 32 bytes counts as absent, and a new key
// is returned only once it has been written, since items sealed under an unsaved key could never
// be opened again.
std::string keyIn(const fs::path& folder, bool makeOne)
{
    const fs::path path = folder / "key";
    if (auto key = readFile(path); key && key->size() == kKey)
        return *key;
    std::string key(kKey, '\0');
    if (!makeOne || RAND_bytes(bytesOf(key), static_cast<int>(kKey)) != 1 || !Files::replace(path, key, true))
        return {};
    return key;
}

std::optional<std::string> open(const std::string& key, const std::string& item, std::string_view sealed)
{
    // At least 28 bytes, 12 of nonce and 16 of tag; exactly 28 is an item with an empty body.
    if (sealed.size() < kNonce + kTag || sealed.size() > kLargest)
        return std::nullopt;
    std::string tag(sealed.substr(kNonce, kTag));
    const std::string_view body = sealed.substr(kNonce + kTag);
    std::string bytes(body.size(), '\0');
    int size = 0;
    const Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // The call without an output buffer feeds in the item's name as authenticated data, so a file
    // moved to another item's place fails. The tag must be set before the final call, which checks
    // it; until that succeeds the decrypted bytes prove nothing and are not returned.
    const bool genuine = EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytesOf(key), bytesOf(sealed)) == 1
        && EVP_DecryptUpdate(cipher.get(), nullptr, &size, bytesOf(item), static_cast<int>(item.size())) == 1
        && EVP_DecryptUpdate(cipher.get(), bytesOf(bytes), &size, bytesOf(body), static_cast<int>(body.size())) == 1
        && EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, kTag, tag.data()) == 1
        && EVP_DecryptFinal_ex(cipher.get(), bytesOf(bytes) + size, &size) == 1;
    return genuine ? std::optional(std::move(bytes)) : std::nullopt;
}

std::string seal(const std::string& key, const std::string& item, std::string_view bytes)
{
    std::string nonce(kNonce, '\0'), tag(kTag, '\0'), body(bytes.size(), '\0');
    int size = 0;
    const Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // A fresh nonce for every sealing, because GCM must not use one twice under the same key. The
    // name has to go in before the bytes, and the tag exists only after the final call.
    const bool done = RAND_bytes(bytesOf(nonce), kNonce) == 1
        && EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytesOf(key), bytesOf(nonce)) == 1
        && EVP_EncryptUpdate(cipher.get(), nullptr, &size, bytesOf(item), static_cast<int>(item.size())) == 1
        && EVP_EncryptUpdate(cipher.get(), bytesOf(body), &size, bytesOf(bytes), static_cast<int>(bytes.size())) == 1
        && EVP_EncryptFinal_ex(cipher.get(), bytesOf(body) + size, &size) == 1
        && EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, kTag, tag.data()) == 1;
    // Even empty input gives 28 bytes, so an empty result can only mean failure.
    return done ? nonce + tag + body : std::string();
}

} // namespace

bool SecureStore::available() { return !folder().empty(); }

std::optional<std::string> SecureStore::get(const std::string& item)
{
    const fs::path place = folder();
    if (place.empty())
        return std::nullopt;
    const auto sealed = readFile(fileOf(place, item));
    const std::string key = keyIn(place, false);
    return sealed && !key.empty() ? open(key, item, *sealed) : std::nullopt;
}

bool SecureStore::set(const std::string& item, std::string_view bytes)
{
    const fs::path place = folder();
    // Leaves room for nonce and tag, so that whatever is written here passes the size check in
    // open().
    if (place.empty() || bytes.size() > kLargest - kNonce - kTag)
        return false;
    const std::string key = keyIn(place, true);
    if (key.empty())
        return false;
    const std::string sealed = seal(key, item, bytes);
    return !sealed.empty() && Files::replace(fileOf(place, item), sealed, true);
}

} // namespace rt
