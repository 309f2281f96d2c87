/*
 * Matches purchases against the product ID authored in GooglePlayPassManager and activates the
 * pass there. The manager is looked up in each call, so this listener may exist before it.
 */
#include "framework/purchasing/playpass/PlayPassPurchaseListener.h"

#include "engine/reflection/Describe.h"
#include "framework/purchasing/playpass/GooglePlayPassManager.h"

namespace Qorv {

REGISTER_TYPE(PlayPassPurchaseListener);

void PlayPassPurchaseListener::Describe(TypeBuilder<PlayPassPurchaseListener>& type) {
    type.Base<APurchaseListener>();
}

bool PlayPassPurchaseListener::IsListeningToId(const std::string& productID) const {
    const auto playPass = AGame::Service<GooglePlayPassManager>();
    // The empty check keeps an unset ID from matching an empty one.
    return playPass && !productID.empty() && playPass->PlayPassProductId() == productID;
}

PurchaseProcessingResult PlayPassPurchaseListener::ProcessPurchase(const Ref<StoreProduct>&) {
    const auto playPass = AGame::Service<GooglePlayPassManager>();
    // Without the manager nothing could record the pass, so the purchase isn't completed.
    if (!playPass) return PurchaseProcessingResult::Pending;
    playPass->OnPlayPassActivated();
    return PurchaseProcessingResult::Complete;
}

} // namespace Qorv
