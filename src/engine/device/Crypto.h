#pragma once
// Digests and ciphers. Bytes travel in std::string; Encoding.h turns them into text. Any thread may call, and whatever
// fails throws a CryptographicException.

#include <string>
#include <string_view>

namespace Engine::Crypto {

std::string Md5(std::string_view bytes);
std::string Sha1(std::string_view bytes);
std::string Sha256(std::string_view bytes);

// Unpredictable, unlike the game's seedable random source.
std::string RandomBytes(std::size_t count);

std::string Pbkdf2Sha1(std::string_view password, std::string_view salt, int rounds, std::size_t length);

// AES in CBC mode with PKCS #7 padding. The key has 16, 24 or 32 bytes, the vector 16.
std::string EncryptAesCbc(std::string_view plain, std::string_view key, std::string_view vector);
std::string DecryptAesCbc(std::string_view encrypted, std::string_view key, std::string_view vector);

// For secrets: AES-256-GCM under a fresh nonce. Unsealing with another key, or after any change, throws.
inline constexpr std::size_t SealKeySize = 32;
std::string Seal(std::string_view plain, std::string_view key);
std::string Unseal(std::string_view sealed, std::string_view key);

} // namespace Engine::Crypto
