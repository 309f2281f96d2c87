/*
 * Wraps the digests, random bytes, key derivation and AES of OpenSSL. The three hash functions
 * share Digest, while the CBC and GCM functions each set up a Cipher for a single message.
 * Failures pass through Require, which turns them into exceptions, so a caller gets either a whole
 * result or none.
 */
#include "engine/device/Crypto.h"

#include "engine/base/Exceptions.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <memory>

namespace Engine::Crypto {
namespace {

constexpr std::size_t NonceSize = 12;
constexpr std::size_t TagSize = 16;

// The values are passed on as numbers: OpenSSL takes 0 for decrypting and 1 for encrypting.
enum class Direction { Decrypt, Encrypt };

void Require(bool holds, const char* complaint) {
    if (!holds) throw CryptographicException(complaint);
}

const unsigned char* Raw(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

unsigned char* Writable(std::string& bytes) {
    return reinterpret_cast<unsigned char*>(bytes.data());
}

std::string Digest(const EVP_MD* kind, std::string_view bytes) {
    std::string digest(EVP_MD_size(kind), '\0');
    Require(EVP_Digest(bytes.data(), bytes.size(), Writable(digest), nullptr, kind, nullptr), "The digest failed.");
    return digest;
}

// Serves one message, since Run also finishes the cipher. With GCM the order matters: ExpectTag
// comes before Run when decrypting, Tag after Run when encrypting.
class Cipher {
public:
    Cipher(const EVP_CIPHER* kind, Direction direction, std::string_view key, std::string_view vector) {
        // OpenSSL is given bare pointers and reads as many bytes as the cipher needs, so both
        // sizes must be checked first.
        Require(int(key.size()) == EVP_CIPHER_key_length(kind), "The key has the wrong size.");
        Require(int(vector.size()) == EVP_CIPHER_iv_length(kind), "The initialization vector has the wrong size.");
        Require(context_ && EVP_CipherInit_ex(context_.get(), kind, nullptr, Raw(key), Raw(vector), int(direction)),
                "The cipher is not available.");
    }

    std::string Run(std::string_view input) {
        // Padding can make the output longer than the input: in CBC mode, 16 bytes become 32. The
        // spare block leaves room for that, and the resize below drops what wasn't used.
        std::string output(input.size() + EVP_MAX_BLOCK_LENGTH, '\0');
        int body = 0, tail = 0;
        // The final step checks the padding in CBC mode and the tag in GCM mode. Decrypted bytes
        // leave this method only after it has succeeded.
        Require(EVP_CipherUpdate(context_.get(), Writable(output), &body, Raw(input), int(input.size())) &&
                    EVP_CipherFinal_ex(context_.get(), Writable(output) + body, &tail),
                "The data is damaged or was encrypted with another key.");
        output.resize(body + tail);
        return output;
    }

    std::string Tag() {
        std::string tag(TagSize, '\0');
        Require(EVP_CIPHER_CTX_ctrl(context_.get(), EVP_CTRL_AEAD_GET_TAG, TagSize, tag.data()), "There is no tag.");
        return tag;
    }

    void ExpectTag(std::string tag) {
        Require(EVP_CIPHER_CTX_ctrl(context_.get(), EVP_CTRL_AEAD_SET_TAG, TagSize, tag.data()), "The tag is bad.");
    }

private:
    std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context_{EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free};
};

// Any other size gets AES-128 too, whose key length the constructor of Cipher then finds violated,
// so it throws.
const EVP_CIPHER* AesCbcFor(std::string_view key) {
    return key.size() == 32 ? EVP_aes_256_cbc() : key.size() == 24 ? EVP_aes_192_cbc() : EVP_aes_128_cbc();
}

} // namespace

std::string Md5(std::string_view bytes) {
    return Digest(EVP_md5(), bytes);
}

std::string Sha1(std::string_view bytes) {
    return Digest(EVP_sha1(), bytes);
}

std::string Sha256(std::string_view bytes) {
    return Digest(EVP_sha256(), bytes);
}

std::string RandomBytes(std::size_t count) {
    std::string bytes(count, '\0');
    Require(RAND_bytes(Writable(bytes), int(count)) == 1, "The system gave no random bytes.");
    return bytes;
}

std::string Pbkdf2Sha1(std::string_view password, std::string_view salt, int rounds, std::size_t length) {
    std::string key(length, '\0');
    Require(PKCS5_PBKDF2_HMAC_SHA1(password.data(), int(password.size()), Raw(salt), int(salt.size()), rounds,
                                   int(length), Writable(key)),
            "The key could not be derived.");
    return key;
}

std::string EncryptAesCbc(std::string_view plain, std::string_view key, std::string_view vector) {
    return Cipher(AesCbcFor(key), Direction::Encrypt, key, vector).Run(plain);
}

std::string DecryptAesCbc(std::string_view encrypted, std::string_view key, std::string_view vector) {
    return Cipher(AesCbcFor(key), Direction::Decrypt, key, vector).Run(encrypted);
}

std::string Seal(std::string_view plain, std::string_view key) {
    // A nonce must not repeat under the same key, or GCM loses its protection; hence a new one for
    // each call.
    const std::string nonce = RandomBytes(NonceSize);
    Cipher cipher(EVP_aes_256_gcm(), Direction::Encrypt, key, nonce);
    const std::string encrypted = cipher.Run(plain);
    // The nonce isn't secret and travels in front. The five bytes of "token" become 12 + 16 + 5 =
    // 33.
    return nonce + cipher.Tag() + encrypted;
}

std::string Unseal(std::string_view sealed, std::string_view key) {
    // ExpectTag lets OpenSSL read 16 bytes whatever the length of its string, so they must be
    // known to be there.
    Require(sealed.size() >= NonceSize + TagSize, "The sealed data is cut short.");
    Cipher cipher(EVP_aes_256_gcm(), Direction::Decrypt, key, sealed.substr(0, NonceSize));
    cipher.ExpectTag(std::string(sealed.substr(NonceSize, TagSize)));
    return cipher.Run(sealed.substr(NonceSize + TagSize));
}

} // namespace Engine::Crypto
