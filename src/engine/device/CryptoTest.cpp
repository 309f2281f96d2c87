/*
 * Compares the digests, the key derivation and AES with known results, then checks that damaged or
 * unfit input throws. Seal is tested by its behaviour instead, because its random nonce makes the
 * output differ each time.
 */
#include "engine/device/Crypto.h"

#include "engine/base/Exceptions.h"
#include "engine/device/Encoding.h"

#include <gtest/gtest.h>

namespace Engine::Crypto {
namespace {

using Encoding::ToHex;

TEST(Crypto, MatchesThePublishedVectors) {
    EXPECT_EQ(ToHex(Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(ToHex(Sha1("abc")), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(ToHex(Sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(ToHex(Pbkdf2Sha1("password", "salt", 2, 20)), "ea600e44311f192490414fa62d3027f05da0c066");

    const std::string zeros(16, '\0');
    const std::string encrypted = EncryptAesCbc(zeros, zeros, zeros);
    // The input fills one block exactly, so a second block of padding follows; only the first is
    // compared.
    EXPECT_EQ(ToHex(encrypted.substr(0, 16)), "66e94bd4ef8a2c3b884cfa59ca342b2e");
    EXPECT_EQ(DecryptAesCbc(encrypted, zeros, zeros), zeros);
    // 20 bytes are no whole number of 16-byte blocks.
    EXPECT_THROW(DecryptAesCbc(encrypted.substr(0, 20), zeros, zeros), CryptographicException);
    EXPECT_THROW(EncryptAesCbc("text", "short key", zeros), CryptographicException);
}

TEST(Crypto, ASealHidesRepeatsAndShowsTampering) {
    const std::string key = RandomBytes(SealKeySize);
    std::string sealed = Seal("token", key);
    EXPECT_NE(sealed, Seal("token", key));
    EXPECT_EQ(Unseal(sealed, key), "token");

    // The last byte belongs to the encrypted text, behind the nonce and the tag.
    sealed.back() ^= 1;
    EXPECT_THROW(Unseal(sealed, key), CryptographicException);
    EXPECT_THROW(Unseal("short", key), CryptographicException);
}

} // namespace
} // namespace Engine::Crypto
