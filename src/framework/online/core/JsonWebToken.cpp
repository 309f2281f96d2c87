/*
 * Stores tokens under prefixed preference keys and takes the payload text out of them. The
 * template TryGetSaved in the header joins the steps: it fetches the token, decodes it here and
 * deserializes the result.
 */
#include "framework/online/core/JsonWebToken.h"

#include "engine/base/Strings.h"
#include "engine/device/Encoding.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(BaseJsonWebTokenPayload);

void BaseJsonWebTokenPayload::Describe(TypeBuilder<BaseJsonWebTokenPayload>& type) {
    type.Saved("iat", &BaseJsonWebTokenPayload::issuedAt_);
    type.Saved("exp", &BaseJsonWebTokenPayload::expirationTime_);
}

DateTime BaseJsonWebTokenPayload::IssuedAt() const {
    // The token counts in seconds from the Unix epoch, so 86400 gives 2 January 1970, and a
    // missing field stays 0 and gives the epoch itself.
    return DateTime::UnixEpoch.AddSeconds(double(issuedAt_));
}

DateTime BaseJsonWebTokenPayload::ExpirationTime() const {
    return DateTime::UnixEpoch.AddSeconds(double(expirationTime_));
}

std::string JsonWebToken::GetPravelKey(std::string_view key) {
    return std::string("JWT_").append(key);
}

void JsonWebToken::SaveToPravel(std::string_view key, std::string_view token) {
    Preferences::SetEncryptedString(GetPravelKey(key), token);
}

bool JsonWebToken::TryGetSaved(std::string_view key, std::string& token) {
    token = Preferences::GetEncryptedString(GetPravelKey(key));
    // The key's presence decides, not the text, so token is overwritten even when the result is
    // false.
    return Preferences::HasKey(GetPravelKey(key));
}

std::string JsonWebToken::DecodePayload(std::string_view token) {
    const std::vector<std::string> pieces = Strings::Split(token, ".");
    // "a.b.c" yields the decoded "b", while "a.b" throws, which the template TryGetSaved turns
    // into false.
    if (pieces.size() != 3) throw FormatException("A web token consists of header, payload and signature.");
    return Encoding::FromBase64Url(pieces[1]);
}

} // namespace Qorv
