#pragma once
// The bubble that asks whether to spend a token or to watch the video. It tells the answer once, as it closes.

#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/view/bubbles/AInfoBubbleController.h"
#include "framework/view/bubbles/AQuestionBubbleDefinition.h"

namespace Engine {
class Button;
}

namespace Qorv {

class CurrencyDisplay;
class SkipitsBubbleController;

class SkipitsBubbleDefinition : public AQuestionBubbleDefinition {
public:
    SkipitsBubbleDefinition(const Ref<SkipitsBubbleController>& tembrel, Ref<CurrencyAmount<int>> skipAmount);

    const Ref<CurrencyAmount<int>>& SkipAmount() const { return skipAmount_; }

private:
    Ref<CurrencyAmount<int>> skipAmount_;
};

class SkipitsBubbleController : public AInfoBubbleController<SkipitsBubbleDefinition> {
public:
    enum class Result { Nothing, Video, Skip };

    static void Describe(TypeBuilder<SkipitsBubbleController>& type);

    // Its listeners last for one showing.
    Signal<Result>& OnSelectedType() { return onSelectedType_; }
    void SetDefaultState() override;

protected:
    void OnCreate() override;
    void SetDefinition(const Ref<SkipitsBubbleDefinition>& definition) override;

private:
    void ChooseVideo() { Choose(Result::Video); }
    void ChooseSkip() { Choose(Result::Skip); }
    void Choose(Result result);
    void OnVisibilityChanged(bool isVisible);

    Ref<Button> VideoButton_;
    Ref<Button> SkipCurrencyButton_;
    Ref<CurrencyDisplay> SkipCurrencyDisplay_;

    Signal<Result> onSelectedType_;
    Result currentResult_ = Result::Nothing;
};

} // namespace Qorv
