/*
 * Builds the options of the skip button from its price list, and turns the bubble's answer into a
 * task. The options are the video, unless the adverts are removed, and then one price that holds
 * all the amounts. That price object is both drawn on the button's own displays and handed to the
 * bubble.
 */
#include "framework/ads/skip/CurrencySkipVideoButton.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/skip/CurrencySkipVideoInfoBubbleController.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/view/bubbles/InfoBubbleManager.h"

namespace Qorv {

REGISTER_TYPE(CurrencySkipVideoButton);

void CurrencySkipVideoButton::Describe(TypeBuilder<CurrencySkipVideoButton>& type) {
    type.Base<ASkipVideoButton>();
    type.Field("CurrencyDisplays", &CurrencySkipVideoButton::CurrencyDisplays_);
    type.Field("SkipPrices", &CurrencySkipVideoButton::SkipPrices_);
    type.Field("InfoBubbleTembrel", &CurrencySkipVideoButton::InfoBubbleTembrel_);
    type.Field("BubbleTargetTransform", &CurrencySkipVideoButton::BubbleTargetTransform_);
}

bool CurrencySkipVideoButton::TryGetSkipOptions(SkipOptions& options) {
    // The video goes in even if the lack of prices makes the result false, so a filled list
    // doesn't mean that skipping is possible.
    if (!AreAdsRemoved()) options.push_back(New<VideoSkipRequestContext>(VideoButton()->LocationID()));
    if (SkipPrices_.empty()) return false;
    // The price object is kept and given the current amounts, so an open bubble that holds it pays
    // what was set last.
    if (cachedSkipRequestContext_)
        cachedSkipRequestContext_->RequiredCurrencies(SkipPrices_);
    else
        cachedSkipRequestContext_ = New<CurrencySkipRequestContext>(SkipPrices_);
    options.push_back(cachedSkipRequestContext_);
    return true;
}

void CurrencySkipVideoButton::UpdateSkipOptions(const SkipOptions& options) {
    for (const SkipOption& option : options)
        if (const auto price = option.As<CurrencySkipRequestContext>()) return price->ShowOn(CurrencyDisplays_);
}

Task<SkipOption> CurrencySkipVideoButton::ShowOptions(SkipOptions options) {
    const TaskSource<SkipOption> choice;
    Ref<CurrencySkipVideoInfoBubbleController> bubble;
    if (const auto bubbles = AGame::Service<InfoBubbleManager>(); bubbles && InfoBubbleTembrel_) {
        const auto question = New<CurrencySkipVideoBubbleDefinition>(InfoBubbleTembrel_, std::move(options));
        const Ref<Transform> target = BubbleTargetTransform_ ? BubbleTargetTransform_ : Ref(&GetTransform());
        bubble = bubbles->ShowBubble(question, target, InfoBubblePlacement::TopMiddle)
                     .As<CurrencySkipVideoInfoBubbleController>();
    }
    // Without a visible bubble nobody would answer and the caller would wait forever, so the
    // choice is none at once. Otherwise the first answer decides, and AddOnce() ignores the one
    // sent when the bubble closes after a tap.
    if (bubble && bubble->IsVisible())
        bubble->OnSelectedType().AddOnce([choice](SkipOption chosen) { choice.TrySetResult(chosen); });
    else
        choice.TrySetResult(nullptr);
    return choice.GetTask();
}

} // namespace Qorv
