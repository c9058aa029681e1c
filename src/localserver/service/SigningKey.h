#pragma once

#include <string>
#include <string_view>

namespace server {

class Storage;

/// Signs what leaves the server and must come back as it was.
class SigningKey {
public:
    /// The key is made once and stored.
    explicit SigningKey(Storage& storage);

    std::string sign(std::string_view text) const;
    /// A name that no other thing will ever have.
    static std::string newId();
    bool verify(std::string_view text, std::string_view signature) const;

private:
    std::string key_;
};

} // namespace server
