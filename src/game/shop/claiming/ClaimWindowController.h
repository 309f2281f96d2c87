#pragma once
// Shows what a claim has granted, in up to three views: a chest that hands the rewards out one by one, a summary of
// them all, and one reward by itself. It grants nothing. When it closes it plays the claim's visuals, so that coins fly
// and further chests get their windows. See docs/game/claiming.md.

#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "framework/view/windows/WindowController.h"
#include "game/shop/claiming/ClaimWindowContext.h"

#include <deque>

namespace Engine {
class Animator;
class Button;
class TextBlock;
} // namespace Engine

namespace Qorv {
class AMultiStateBehaviour;
class ARewardInstanceDisplayController;
class AToggleableBehaviour;
} // namespace Qorv

namespace Entities {

class ChestAnimationEvents;
class RewardSummaryRevealController;

class ClaimWindowController : public WindowController<ClaimWindowContext> {
public:
    static void Describe(TypeBuilder<ClaimWindowController>& type);

    // A sample card, for looking at the window without a claim.
    Any DefaultContext() const override;
    Ref<VisualPresetBundle> VisualPreset() const;

protected:
    void OnCreate() override;
    void PrepareToOpenWindow(const Ref<ClaimWindowContext>& context) override;
    void OnWindowOpened() override;
    void OnWindowClosing() override;
    void HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) override;

private:
    enum class Origin { Claim, Summary };

    void Initialize(const ClaimWindowContext& context);
    Routine ShowWithoutChest();

    void StartChestAnimation();
    Routine PopReward();
    void OnChestRewardVisible();
    void OnChestRewardOpened();
    void UpdateSkipAllButton() const;
    void OnContinueClicked();
    void SkipChestAnimation();
    void ShowNextReward();
    Routine PopRewardNextFrame();
    void OnSkipAllButtonClicked() { ShowSummary(); }

    void ShowSummary();
    void OnRevealEffectCompleted();
    void ShowRewardDetailed(const Ref<IRewardInstance>& reward, Origin origin);
    void LeaveChestFor(const char* windowState);

    void OnAnyCloseButtonClicked() { isDetailOfSummary_ ? OnDetailedViewBackClicked() : OnCloseClicked(); }
    void OnDetailedViewBackClicked() { ShowSummary(); }
    void OnCloseClicked() { CloseWindow(); }

    void StartStep(Routine step);
    void ShowHint(const char* state) const;
    void EnableCloseButtons(bool areEnabled) const;

    Ref<AMultiStateBehaviour> WindowState_;
    VisualSwitcherBundle VisualSwitcher_;
    Ref<AToggleableBehaviour> HadPopupToggle_;
    std::vector<Ref<Button>> CloseButtons_;
    Ref<AMultiStateBehaviour> TapTextState_;

    Ref<Animator> ChestAnimator_;
    Ref<ChestAnimationEvents> AnimatorEvents_;
    std::vector<Ref<Button>> ContinueButtons_;
    Ref<AToggleableBehaviour> SkipAllButtonToggle_;
    Ref<Button> SkipAllButton_;
    Ref<AToggleableBehaviour> ShowRemainingRewardsToggle_;
    Ref<TextBlock> RemainingRewardsText_;
    Ref<ARewardInstanceDisplayController> ChestSingleRewardDisplay_;

    Ref<RewardSummaryRevealController> RewardSummaryRevealController_;
    Ref<ARewardInstanceDisplayController> SummaryDisplay_;

    Ref<ARewardInstanceDisplayController> DetailedDisplay_;
    Ref<AToggleableBehaviour> DetailedViewButtonToggle_;
    std::string DetailedViewRevealSoundName_;

    RewardList currentRewards_;
    // Those that are still in the chest.
    std::deque<Ref<IRewardInstance>> rewardsQueue_;
    // What the window does after a delay. A later step replaces it, so that quick taps never show two rewards at once.
    RoutineHandle step_;
    bool allowSummary_ = true;
    bool animatingChest_ = false;
    bool rewardVisible_ = false;
    bool isDetailOfSummary_ = false;
};

} // namespace Entities
