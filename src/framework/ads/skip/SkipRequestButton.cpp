/*
 * Draws one skip option on a button and passes its taps on as an item event, from whose sender the
 * bubble reads the option.
 */
#include "framework/ads/skip/SkipRequestButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(SkipRequestButton);

void SkipRequestButton::Describe(TypeBuilder<SkipRequestButton>& type) {
    type.Base<Component>();
    type.Field("Button", &SkipRequestButton::Button_).Required();
    type.Field("ToggleCurrencyDisplay", &SkipRequestButton::ToggleCurrencyDisplay_);
    type.Field("CurrencyDisplays", &SkipRequestButton::CurrencyDisplays_);
}

void SkipRequestButton::OnCreate() {
    Button_->OnClick().Add(Bind<&SkipRequestButton::HandleClick>(this));
}

void SkipRequestButton::SetSkipRequestContext(SkipOption option) {
    skipRequestContext_ = std::move(option);
    const auto price = skipRequestContext_.As<CurrencySkipRequestContext>();
    // An option of neither kind, or none, is stored but leaves the look as it was. A video skips
    // the displays and only switches the toggle off.
    if (!price && !skipRequestContext_.Is<VideoSkipRequestContext>()) return;
    if (price) price->ShowOn(CurrencyDisplays_);
    if (ToggleCurrencyDisplay_) ToggleCurrencyDisplay_->State(bool(price));
}

} // namespace Qorv
