/*
 * Creates the network's object, sets the network up a frame later and waits a limited time for its
 * answer. From then on it works through callbacks: the network's requests go to the store, and the
 * store's results go back to the network. The ID of the product last requested links the two, and
 * tells the network's own sales from the others.
 */
#include "framework/ads/inscene/AdInMoManagerLoader.h"

#include "engine/assets/Instantiate.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/inscene/AdInMoAdsGlobalData.h"
#include "framework/ads/managers/BaseAdsManager.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/core/versions/GameVersion.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AdInMoManagerLoader);

void AdInMoManagerLoader::Describe(TypeBuilder<AdInMoManagerLoader>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("AdInMoTembrel", &AdInMoManagerLoader::AdInMoTembrel_);
    type.Field("SendNonAdInMoPurchaseEvents", &AdInMoManagerLoader::SendNonAdInMoPurchaseEvents_);
}

Task<> AdInMoManagerLoader::LoadRoutine(Action<float>) {
    Instantiate(AdInMoTembrel_, &GetTransform());
    // SetUpNetwork uses the service without checking for null, so the network must be registered
    // by the end of this frame.
    co_await Wait::NextFrame();
    // The loader may have been destroyed during the frame, and must not bind its callbacks then.
    if (IsDestroyed()) co_return;
    SetUpNetwork();
    // Destruction also ends the wait, and without the warning. Running out of time only warns, and
    // loading goes on.
    if (!co_await HappensWithin(ServiceTimeoutSeconds, [this] { return IsDestroyed() || network_->IsReady(); }))
        Debug::LogWarning(Log::I(this) + "The network hasn't answered yet. The game starts without its posters.");
}

void AdInMoManagerLoader::SetUpNetwork() {
    network_ = AGame::Service<IInSceneNetwork>();
    network_->SetApplicationVersion(AGame::Instance()->GameVersion()->GetString(3, "", "003"));
    // With no data or a blank key, the network is given none.
    if (const auto data = AdInMoAdsGlobalData::Instance(); data && data->HasGameKey())
        network_->SetGameKey(data->GameKey());
    network_->OnPauseGame = Bind<&AdInMoManagerLoader::CallbackPauseGame>(this);
    network_->OnResumeGame = Bind<&AdInMoManagerLoader::CallbackResumeGame>(this);
    AGame::OnServiceWeak<IPurchasingManager>(Bind<&AdInMoManagerLoader::ConnectStore>(this));
}

// Both purchase handlers are bound here, after the store is set, so they can use it without a
// check.
void AdInMoManagerLoader::ConnectStore(Ref<IPurchasingManager> purchasing) {
    purchasingManager_ = std::move(purchasing);
    network_->OnPurchaseRequested = Bind<&AdInMoManagerLoader::HandleInAppPurchaseRequest>(this);
    purchasingManager_->OnPurchaseResultEvent().Add(Bind<&AdInMoManagerLoader::OnPurchaseResult>(this));
}

void AdInMoManagerLoader::HandleInAppPurchaseRequest(const std::string& productID) {
    // Stored before the purchase begins, so the ID is known even if the result arrives during the
    // call.
    currentlyRequestedIAP_ = productID;
    purchasingManager_->InitiatePurchase(productID);
}

void AdInMoManagerLoader::OnPurchaseResult(Ref<StoreProduct> product, bool isPurchased, bool,
                                           PurchaseFailureReason reason) {
    // Without a product there is nothing to report, and the requested ID stays.
    if (!product) return;
    // While nothing is requested the optional is empty and equals no ID, so the purchase counts as
    // the game's own.
    const InScenePurchase purchase = {.ProductID = product->ID,
                                      .CurrencyCode = product->Metadata.CurrencyCode,
                                      .LocalPrice = static_cast<float>(product->Metadata.LocalizedPrice()),
                                      .IsFromNetwork = product->ID == currentlyRequestedIAP_};
    if (!purchase.IsFromNetwork && !SendNonAdInMoPurchaseEvents_) return;

    if (isPurchased)
        network_->ReportPurchase(purchase, product->TransactionID);
    else
        network_->ReportFailedPurchase(purchase, Format("{0}", reason));
    // Forgotten after the report, so a later purchase of the same product in the game's shop isn't
    // taken for the network's.
    currentlyRequestedIAP_.reset();
}

// A pause only mutes the game here. An ads service that isn't a BaseAdsManager is left alone.
void AdInMoManagerLoader::CallbackPauseGame() {
    if (const auto ads = AGame::Service<IAds>().As<BaseAdsManager>()) ads->MuteSoundsAndMusic();
}

void AdInMoManagerLoader::CallbackResumeGame() {
    if (const auto ads = AGame::Service<IAds>().As<BaseAdsManager>()) ads->UnmuteSoundsAndMusic();
}

} // namespace Qorv
