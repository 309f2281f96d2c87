#pragma once
// The displays of the three kinds of components that can be seen: a button, a picture, a reward.

#include "framework/liveops/news/components/ARewardNewsComponent.h"
#include "framework/liveops/news/components/ControlExpressionNewsComponent.h"
#include "framework/liveops/news/components/NewsImageOnlyWindowComponent.h"
#include "framework/liveops/news/view/ANewsComponentDisplay.h"

namespace Engine {
class Button;
class TextBlock;
} // namespace Engine

namespace Qorv {

class ARewardInstanceDisplayController;
class DynamicSpriteDisplay;

// If the action closes windows, it asks the window around it to close.
class ControlExpressionNewsComponentDisplay : public ATypedNewsComponentDisplay<ControlExpressionNewsComponent> {
public:
    static void Describe(TypeBuilder<ControlExpressionNewsComponentDisplay>& type);

protected:
    void OnCreate() override;
    void DisplayComponentInternal(ControlExpressionNewsComponent& component) override;

private:
    void OnClicked();

    Ref<Button> Button_;
    Ref<TextBlock> ButtonText_;
};

class NewsImageOnlyWindowComponentDisplay : public ATypedNewsComponentDisplay<NewsImageOnlyWindowComponent> {
public:
    static void Describe(TypeBuilder<NewsImageOnlyWindowComponentDisplay>& type);

protected:
    void DisplayComponentInternal(NewsImageOnlyWindowComponent& component) override;

private:
    Ref<DynamicSpriteDisplay> DynamicSpriteDisplay_;
};

class RewardNewsComponentDisplay : public ATypedNewsComponentDisplay<ARewardNewsComponent> {
public:
    static void Describe(TypeBuilder<RewardNewsComponentDisplay>& type);

protected:
    void OnCreate() override;
    void DisplayComponentInternal(ARewardNewsComponent& component) override;

private:
    void OnClaimClicked();

    Ref<AToggleableBehaviour> ClaimedToggle_;
    Ref<ARewardInstanceDisplayController> RewardDisplay_;
    Ref<Button> ClaimButton_;
};

} // namespace Qorv
