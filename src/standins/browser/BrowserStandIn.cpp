/*
 * Listens for opened links for as long as the component lives, and answers each with the first
 * case that fits: a page of its own, the store's toast or the address in a toast.
 */
#include "standins/browser/BrowserStandIn.h"

#include "engine/assets/Instantiate.h"
#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "standins/browser/BrowserPage.h"

namespace StandIns {

REGISTER_TYPE(BrowserStandIn);

void BrowserStandIn::Describe(TypeBuilder<BrowserStandIn>& type) {
    type.Base<Component>();
    type.Field("Pages", &BrowserStandIn::Pages_);
}

void BrowserStandIn::OnCreate() {
    Device::OnLinkOpened().Add(Bind<&BrowserStandIn::Open>(this));
}

void BrowserStandIn::OnDestroy() {
    Device::OnLinkOpened().Remove(Bind<&BrowserStandIn::Open>(this));
}

void BrowserStandIn::Open(const std::string& address) {
    // The whole address must match, so one with an added query finds no page. An address that fits
    // no case is passed over silently.
    const auto page = std::ranges::find(Pages_, address, &BrowserPage::Address);
    if (page != Pages_.end())
        Instantiate(*page, &GetTransform());
    else if (address.starts_with("market:"))
        Device::ShowToast(OrmunLocalizedString("browser/store"), ToastLength::Long);
    else if (Web::IsServed(address))
        Device::ShowToast(address, ToastLength::Long);
}

} // namespace StandIns
