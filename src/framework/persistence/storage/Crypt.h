#pragma once
// The cipher of save files: AES-128 in CBC mode, as Base64, with key and vector derived once from a password and the
// salt of SaveKeys. Equal texts give equal files. Once it is made, any thread may use it.

#include <string>
#include <string_view>

namespace Qorv {

enum class DecryptionErrors { Catch, Throw };

class Crypt {
public:
    explicit Crypt(std::string_view password);

    std::string Encrypt(std::string_view text) const;
    // A wrong password is usually noticed, but not always: then the result is noise.
    bool Decrypt(std::string_view text, std::string& result, DecryptionErrors errors = DecryptionErrors::Catch) const;

private:
    std::string keyBytes_;
    std::string vectorBytes_;
};

} // namespace Qorv
