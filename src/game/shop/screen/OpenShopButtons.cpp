/*
 * Connects buttons to the shop window, each with a context that says where to go. One kind passes
 * on the context it was authored with; the others take a currency at the click, from an offer's
 * price or a currency controller, and look its context up through the translator. These share a
 * base that adds the click handler at creation, after the references have been checked, so the
 * handlers use them without checking again.
 */
#include "game/shop/screen/OpenShopButtons.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyController.h"
#include "framework/loader/defines/GlobalRuntimeDefines.h"
#include "game/common/views/ViewExtensions.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "game/shop/screen/CurrencyShopContextTranslator.h"

namespace Entities {

REGISTER_TYPE(OpenShopWindowButton);
REGISTER_TYPE(OpenShopByOfferButton);
REGISTER_TYPE(OpenShopWindowByCurrencyButton);

void OpenShopWindowButton::Describe(TypeBuilder<OpenShopWindowButton>& type) {
    type.Base<Component>();
    type.Field("Button", &OpenShopWindowButton::Button_);
    type.Field("ShopOpenContext", &OpenShopWindowButton::ShopOpenContext_);
}

void OpenShopWindowButton::OnCreate() {
    if (Button_) Button_->OnClick().Add(Bind<&OpenShopWindowButton::OnButtonClicked>(this));
}

void OpenShopWindowButton::OnButtonClicked() {
    // REMOVE_IAPS isn't consulted for this kind, so it opens the shop in such a build as well.
    AGame::Service<ViewExtensions>()->OpenShopWindow(ShopOpenContext_);
}

void AOpenShopWindowButton::Describe(TypeBuilder<AOpenShopWindowButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Button", &AOpenShopWindowButton::Button_);
    type.Field("CurrencyShopContextTranslator", &AOpenShopWindowButton::CurrencyShopContextTranslator_);
}

void AOpenShopWindowButton::RegisterButtonListener() {
    if (Button_ && CurrencyShopContextTranslator_ && CanRegisterButtonListener())
        Button_->OnClick().Add(Bind<&AOpenShopWindowButton::OnButtonClicked>(this));
}

bool AOpenShopWindowButton::CanRegisterButtonListener() {
    // The defines are read when a button registers, so adding the define later leaves a registered
    // handler in place.
    return std::ranges::count(GlobalRuntimeDefines::CurrentDefines(), REMOVE_IAPS) == 0;
}

void AOpenShopWindowButton::OpenShopFor(const CurrencyRef& currency) const {
    const Ref<AShopOpenContext> context = CurrencyShopContextTranslator_->GetShopOpenContext(currency);
    // A currency without a link stops here, so no null context is passed on to the shop window.
    if (!context) return Debug::LogError("ShopOpenContext is null", this);
    AGame::Service<ViewExtensions>()->OpenShopWindow(context);
}

void OpenShopByOfferButton::Describe(TypeBuilder<OpenShopByOfferButton>& type) {
    type.Base<AOpenShopWindowButton>();
    type.Field("OfferDefinition", &OpenShopByOfferButton::OfferDefinition_);
}

void OpenShopByOfferButton::OnCreate() {
    AOpenShopWindowButton::OnCreate();
    // Checked before registering, because OnButtonClicked dereferences the offer definition.
    if (OfferDefinition_) RegisterButtonListener();
}

void OpenShopByOfferButton::OnButtonClicked() {
    const auto price = OfferDefinition_->Price();
    // The one message covers a missing price and also a price that names no currency.
    if (!price || !price->CurrencyDefinition()) return Debug::LogError("OfferDefinition.Price is null", this);
    OpenShopFor(price->CurrencyDefinition());
}

void OpenShopWindowByCurrencyButton::Describe(TypeBuilder<OpenShopWindowByCurrencyButton>& type) {
    type.Base<AOpenShopWindowButton>();
    type.Field("GlobalCurrencyController", &OpenShopWindowByCurrencyButton::GlobalCurrencyController_);
}

void OpenShopWindowByCurrencyButton::OnCreate() {
    AOpenShopWindowButton::OnCreate();
    if (GlobalCurrencyController_) RegisterButtonListener();
}

void OpenShopWindowByCurrencyButton::OnButtonClicked() {
    // The currency is asked for at the click and not stored, so the button follows what the
    // controller returns at that moment.
    OpenShopFor(GlobalCurrencyController_->CurrencyDefinition());
}

} // namespace Entities
