/*
 * Stores a platform's user ID in the preferences, under the key that the subclass passes to the
 * constructor.
 */
#include "framework/online/auth/adapters/CustomIDAdapters.h"

#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(EOSAuthAdapter);
REGISTER_TYPE(CrazyGamesAuthAdapter);

std::optional<std::string> ACustomIDAuthAdapter::UserID() const {
    // HasKey tells a missing ID from an empty one.
    return Preferences::HasKey(userIDKey_) ? std::optional(Preferences::GetString(userIDKey_)) : std::nullopt;
}

void ACustomIDAuthAdapter::UserID(std::string_view id) {
    Preferences::SetString(userIDKey_, id);
    Preferences::Save();
}

void ACustomIDAuthAdapter::ThrowNotSupported() const {
    // AdapterName is virtual, so the message names the actual platform.
    throw NotSupportedException(AdapterName() + " is not supported in this build.");
}

} // namespace Qorv
