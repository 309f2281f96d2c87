#pragma once
// One option in the bubble of a skip button: the video, or a price.

#include "framework/ads/skip/SkipRequestContext.h"
#include "framework/ui/lists/DynamicButtonList.h"

namespace Engine {
class Button;
}

namespace Qorv {

class AToggleableBehaviour;

class SkipRequestButton : public Component, public virtual IClickableComponent {
public:
    static void Describe(TypeBuilder<SkipRequestButton>& type);

    const SkipOption& SkipRequestContext() const { return skipRequestContext_; }
    void SetSkipRequestContext(SkipOption option);
    ItemEvent& OnClicked() override { return onClicked_; }

protected:
    void OnCreate() override;

private:
    void HandleClick() { onClicked_.Invoke(this, {}); }

    Ref<Button> Button_;
    // On for a price, and off for the video.
    Ref<AToggleableBehaviour> ToggleCurrencyDisplay_;
    std::vector<Ref<CurrencyDisplay>> CurrencyDisplays_;

    SkipOption skipRequestContext_;
    ItemEvent onClicked_;
};

} // namespace Qorv
