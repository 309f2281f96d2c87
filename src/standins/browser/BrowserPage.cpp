/*
 * Closes the page from either of two inputs, which both lead to Close and so destroy the page's
 * object.
 */
#include "standins/browser/BrowserPage.h"

#include "engine/input/Input.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace StandIns {

REGISTER_TYPE(BrowserPage);

void BrowserPage::Describe(TypeBuilder<BrowserPage>& type) {
    type.Base<Component>();
    type.Field("Address", &BrowserPage::Address_);
    type.Field("CloseButton", &BrowserPage::CloseButton_).Required();
}

void BrowserPage::OnCreate() {
    CloseButton_->OnClick().Add(Bind<&BrowserPage::Close>(this));
    Input::RedirectBack(Bind<&BrowserPage::Close>(this));
}

void BrowserPage::OnDestroy() {
    // Without this, the back key would still lead to a page that no longer exists.
    Input::RedirectBack(nullptr);
}

} // namespace StandIns
