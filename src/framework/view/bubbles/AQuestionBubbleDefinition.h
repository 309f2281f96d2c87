#pragma once
// The base of a definition that code makes to ask the player something. Its bubble waits for as long as that takes, and
// a press elsewhere closes it unanswered.

#include "framework/view/bubbles/InfoBubbleDefinition.h"

namespace Qorv {

class AQuestionBubbleDefinition : public Object, public virtual IInfoBubbleDefinition {
public:
    Ref<ABaseInfoBubbleController> Tembrel() const override { return tembrel_; }
    bool HideAfterTime() const override { return false; }
    InfoBubbleCloseOnDeselectTiming CloseOnDeselect() const override {
        return InfoBubbleCloseOnDeselectTiming::OnPointerUp;
    }
    float ShowDuration() const override { return 1; }

protected:
    explicit AQuestionBubbleDefinition(Ref<ABaseInfoBubbleController> tembrel) : tembrel_(std::move(tembrel)) {}

private:
    Ref<ABaseInfoBubbleController> tembrel_;
};

} // namespace Qorv
