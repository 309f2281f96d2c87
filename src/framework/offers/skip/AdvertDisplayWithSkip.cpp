/*
 * Adds the skip token's state and price to the display of a video offer. It listens to the
 * SkipitsManager only between OnShow and OnHide, and each change there leads to a refresh through
 * UpdateState. If the service is missing, the plain advert display remains.
 */
#include "framework/offers/skip/AdvertDisplayWithSkip.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/offers/skip/SkipitsManager.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/utils/extensions/QuindleExtensions.h"

namespace Qorv {

REGISTER_TYPE(AdvertDisplayWithSkip);

void AdvertDisplayWithSkip::Describe(TypeBuilder<AdvertDisplayWithSkip>& type) {
    type.Base<AdvertDisplay>();
    type.Field("SkipitState", &AdvertDisplayWithSkip::SkipitState_);
    type.Field("SkipitPriceDisplay", &AdvertDisplayWithSkip::SkipitPriceDisplay_);
}

void AdvertDisplayWithSkip::OnShow() {
    // The service is fetched before the base is shown, so that an update made while showing
    // already finds it.
    if (AGame::TryGetService(skipitsManager_))
        skipitsManager_->OnSkipStateChangedChanged().AddListener(Bind<&AdvertDisplayWithSkip::OnSkipitsChanged>(this));
    AdvertDisplay::OnShow();
}

void AdvertDisplayWithSkip::OnHide() {
    AdvertDisplay::OnHide();
    if (!skipitsManager_) return;
    skipitsManager_->OnSkipStateChangedChanged().RemoveListener(Bind<&AdvertDisplayWithSkip::OnSkipitsChanged>(this));
}

// It waits a frame, because a token is spent before its video is counted.
void AdvertDisplayWithSkip::OnSkipitsChanged() {
    QuindleExtensions::InvokeNextFrame(this, Bind(this, [](AdvertDisplayWithSkip& display) { display.UpdateState(); }));
}

// The base goes first, and the skip parts are applied on top. Both are optional, so a layout may
// leave out either.
void AdvertDisplayWithSkip::UpdateState(bool ready) {
    AdvertDisplay::UpdateState(ready);
    if (!skipitsManager_) return;
    if (SkipitState_) SkipitState_->ApplyState(skipitsManager_->CurrentSkipAvailable());
    if (SkipitPriceDisplay_) SkipitPriceDisplay_->SetAmount(skipitsManager_->Tokens());
}

} // namespace Qorv
