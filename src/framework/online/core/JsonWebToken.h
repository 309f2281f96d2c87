#pragma once
// Keeps JSON Web Tokens in the encrypted preferences, and reads what a saved one says about itself. No signature is
// checked, so a payload is good for knowing when to renew the token, and proves nothing.

#include "engine/base/DateTime.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"

namespace Qorv {

class BaseJsonWebTokenPayload : public Object {
public:
    static void Describe(TypeBuilder<BaseJsonWebTokenPayload>& type);

    // In UTC.
    DateTime IssuedAt() const;
    DateTime ExpirationTime() const;

private:
    std::int64_t issuedAt_ = 0;
    std::int64_t expirationTime_ = 0;
};

namespace JsonWebToken {

std::string GetPravelKey(std::string_view key);
// It reaches the disk when the preferences are next saved.
void SaveToPravel(std::string_view key, std::string_view token);
bool TryGetSaved(std::string_view key, std::string& token);

// The JSON text in the middle of the token. Throws a FormatException if there is none.
std::string DecodePayload(std::string_view token);

// False also for a malformed token, which is handed out all the same.
template <class TTokenPayload>
bool TryGetSaved(std::string_view key, std::string& token, Ref<TTokenPayload>& tokenPayload) {
    tokenPayload = nullptr;
    try {
        if (!TryGetSaved(key, token)) return false;
        tokenPayload = JsonNetDataStorageUtils::Deserialize<Ref<TTokenPayload>>(DecodePayload(token));
        return bool(tokenPayload);
    } catch (const std::exception&) {
        return false;
    }
}

} // namespace JsonWebToken
} // namespace Qorv
