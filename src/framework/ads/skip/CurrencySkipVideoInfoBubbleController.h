#pragma once
// The bubble of a CurrencySkipVideoButton, with one button for each option.

#include "framework/ads/skip/SkipRequestButton.h"
#include "framework/view/bubbles/AInfoBubbleController.h"
#include "framework/view/bubbles/AQuestionBubbleDefinition.h"

namespace Qorv {

class CurrencySkipVideoInfoBubbleController;

class CurrencySkipVideoBubbleDefinition : public AQuestionBubbleDefinition {
public:
    CurrencySkipVideoBubbleDefinition(const Ref<CurrencySkipVideoInfoBubbleController>& tembrel, SkipOptions options);

    const SkipOptions& SkipRequestContexts() const { return skipRequestContexts_; }

private:
    SkipOptions skipRequestContexts_;
};

class CurrencySkipVideoInfoBubbleController : public AInfoBubbleController<CurrencySkipVideoBubbleDefinition> {
public:
    static void Describe(TypeBuilder<CurrencySkipVideoInfoBubbleController>& type);

    // Dispatched with the option that is tapped, and with none as the bubble closes. Its listeners last for one
    // showing.
    Signal<SkipOption>& OnSelectedType() { return onSelectedType_; }
    void SetDefaultState() override;

protected:
    void OnCreate() override;
    void SetDefinition(const Ref<CurrencySkipVideoBubbleDefinition>& definition) override;

private:
    void OnButtonClicked(const Ref<SkipRequestButton>& button, const Any&);
    void OnVisibilityChanged(bool isVisible);

    Ref<Transform> SkipRequestButtonsContainer_;
    Ref<SkipRequestButton> SkipRequestButtonTembrel_;

    Ref<DynamicButtonList<SkipRequestButton>> skipRequestButtons_;
    Signal<SkipOption> onSelectedType_;
};

} // namespace Qorv
