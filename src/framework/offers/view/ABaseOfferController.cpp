/*
 * Connects a controller to the change signal of its provider while it is shown. OnShow subscribes
 * and refreshes, OnHide unsubscribes, and a signal leads to OnOfferStateChanged, which refreshes
 * the offer unless a subclass overrides it. The provider is asked for anew each time, so a
 * subclass that swaps it has to call UnwatchProvider before the swap and WatchProvider after it.
 */
#include "framework/offers/view/ABaseOfferController.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv {

void ABaseOfferController<>::Describe(TypeBuilder<ABaseOfferController>& type) {
    type.Base<AViewBehaviour>();
}

void ABaseOfferController<>::OnShow() {
    AViewBehaviour::OnShow();
    WatchProvider();
    // A change made while the controller was hidden may have gone unseen, so the offer is read
    // again.
    RefreshOffer();
}

void ABaseOfferController<>::OnHide() {
    AViewBehaviour::OnHide();
    UnwatchProvider();
}

void ABaseOfferController<>::WatchProvider() {
    if (const OfferProviderRef provider = BaseOfferDefinitionProvider())
        provider->OnStateChangedSignal().AddListener(Bind<&ABaseOfferController::OnOfferStateChanged>(this));
}

void ABaseOfferController<>::UnwatchProvider() {
    if (const OfferProviderRef provider = BaseOfferDefinitionProvider())
        provider->OnStateChangedSignal().RemoveListener(Bind<&ABaseOfferController::OnOfferStateChanged>(this));
}

// Also called without a provider, whose type is then logged as empty.
void ABaseOfferController<>::LogWrongProviderType(const OfferProviderRef& provider,
                                                  std::string_view requiredType) const {
    Debug::LogErrorFormat(
        "[OfferDisplay] Cannot set Definition of type '{0}' to controller requiring type '{1}' on '{2}'",
        provider ? provider->TypeName() : "", requiredType, GetObject().Path());
}

void ABaseOfferController<>::LogMissingDisplay() const {
    Debug::LogErrorFormat("[OfferDisplay] Missing offer display at controller '{0}'!", GetObject().Path());
}

} // namespace Qorv
