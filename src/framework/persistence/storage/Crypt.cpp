/*
 * Derives both cipher inputs in the constructor and only reads them afterwards. Decrypt undoes
 * Encrypt in reverse order, Base64 first and AES second, and the caller chooses whether a failure
 * arrives as an exception or as false.
 */
#include "framework/persistence/storage/Crypt.h"

#include "engine/device/Crypto.h"
#include "engine/device/Encoding.h"
#include "framework/persistence/storage/SaveKeys.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

Crypt::Crypt(std::string_view password) {
    constexpr int Rounds = 2;
    constexpr std::size_t BlockSize = 16;
    // One derivation of 32 bytes is cut in two, bytes 0 to 15 for the key and 16 to 31 for the
    // vector. Another salt, round count or split makes existing files unreadable.
    const std::string derived = Crypto::Pbkdf2Sha1(password, SaveKeys::Instance()->Salt(), Rounds, 2 * BlockSize);
    keyBytes_ = derived.substr(0, BlockSize);
    vectorBytes_ = derived.substr(BlockSize);
}

std::string Crypt::Encrypt(std::string_view text) const {
    return Encoding::ToBase64(Crypto::EncryptAesCbc(text, keyBytes_, vectorBytes_));
}

bool Crypt::Decrypt(std::string_view text, std::string& result, DecryptionErrors errors) const {
    result.clear();
    try {
        const std::string encrypted = Encoding::FromBase64(text);
        if (!encrypted.empty()) result = Crypto::DecryptAesCbc(encrypted, keyBytes_, vectorBytes_);
    } catch (const FormatException&) {
        if (errors == DecryptionErrors::Throw) throw;
        return false;
    } catch (const CryptographicException& error) {
        if (errors == DecryptionErrors::Throw) throw;
        Debug::LogWarning(Log::I(this) + "Decryption Exception: " + error.Message());
        return false;
    }
    // An empty result is logged but still returns true, so callers that need data must check for
    // it.
    if (result.empty()) {
        Debug::LogWarningFormat("{0}Decryption problem - input with length '{1}' decrypted to 0 bytes", Log::I(this),
                                text.size());
        Debug::LogWarning(Log::I(this) + "Decryption problem - UTF8 encoded data are null or empty");
    }
    return true;
}

} // namespace Qorv
