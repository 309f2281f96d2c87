/*
 * Refuses authentication for both platforms: each Authenticate logs an error and returns no valid
 * proof, so AAuthAdapterBase answers "Player Auth Failed" without its second step.
 */
#include "framework/online/auth/adapters/AbsentPlatformAdapters.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AppleGameCenterAuthAdapter);
REGISTER_TYPE(EOSOpenIDAuthAdapter);

Task<Ref<AppleGameCenterAuthData>> AppleGameCenterAuthAdapter::Authenticate(bool automatic) {
    co_await Refuse();
    // Data made without arguments is unauthenticated, which the base takes as a failure.
    co_return New<AppleGameCenterAuthData>();
}

Task<> AppleGameCenterAuthAdapter::Refuse() const {
    Debug::LogError(Log::I(this) + "Not suppoerted (!USE_APPLE_GAME_KIT)");
    return {};
}

void EOSOpenIDAuthAdapter::Describe(TypeBuilder<EOSOpenIDAuthAdapter>& type) {
    type.Base<AAuthAdapter>();
    // Lets the game's data replace the default provider name.
    type.Field("IdentityProviderName", &EOSOpenIDAuthAdapter::IdentityProviderName_);
}

Task<Ref<EOSOpenIDAuthData>> EOSOpenIDAuthAdapter::Authenticate(bool automatic) {
    Debug::LogError(Log::I(this) + "Not suppoerted (!USE_EPIC_ONLINE_SERVICES)");
    // The base tests for null before it looks at the proof.
    co_return nullptr;
}

Task<> EOSOpenIDAuthAdapter::Refuse() const {
    Debug::LogError(Log::I(this) + "Not suppoerted (!GOOGLE_PLAY_GAMES_ENABLED)");
    return {};
}

} // namespace Qorv
