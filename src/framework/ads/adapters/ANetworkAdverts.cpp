/*
 * Keeps whether a network has started, and reads the player's ID from its variable anew at each
 * call.
 */
#include "framework/ads/adapters/ANetworkAdverts.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ANetworkAdverts);

void ANetworkAdverts::Describe(TypeBuilder<ANetworkAdverts>& type) {
    type.Base<AAdverts>();
    type.Field("CustomUserID", &ANetworkAdverts::CustomUserID_);
}

std::optional<std::string> ANetworkAdverts::CustomUserID() const {
    return CustomUserID_ ? std::optional(CustomUserID_->GetValue()) : std::nullopt;
}

// The flag is set first, so a listener that asks IsInitialized already gets true.
void ANetworkAdverts::FinishInitializing() {
    isInitialized_ = true;
    onInitialized_.Invoke();
}

} // namespace Qorv
