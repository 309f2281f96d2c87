#pragma once
// Stands beside a VideoButton and sells its reward for a price. A tap plays the video, pays at once or lets the player
// choose; while there are videos, it never pays unasked. A paid skip counts as a watched video for the VideoButton.
//
// The two must not share a Button, or both answer its tap.

#include "framework/ads/skip/SkipRequestContext.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/ads/view/VideoWithSkipType.h"

namespace Qorv {

enum class SkipEnabledType { Always, Never, OnAdsDisabled };

class ASkipVideoButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ASkipVideoButton>& type);

    const Ref<Qorv::VideoButton>& VideoButton() const { return VideoButton_; }
    const Ref<Button>& SkipButton() const { return SkipButton_; }
    // Dispatched after a paid skip, with what was paid.
    Signal<SkipOption>& SignalVideoSkipped() { return videoSkipped_; }

    void UpdateButton();
    // Adds the options that it has judged to the list.
    VideoWithSkipType CurrentSkipState(SkipOptions& options);
    // The first whose requirements are satisfied.
    virtual bool TryGetDefaultSkipRequestContext(SkipOption& option);

    void OnClick();
    // Carries out what the player has chosen, which may be none.
    void ProcessRequest(const SkipOption& option);

protected:
    void OnShow() override;
    void OnHide() override;

    // Adds the options of this moment. False if the video cannot be skipped at all.
    virtual bool TryGetSkipOptions(SkipOptions& options) = 0;
    virtual void UpdateSkipOptions(const SkipOptions& options) = 0;
    // The result is none if the player chooses nothing.
    virtual Task<SkipOption> ShowOptions(SkipOptions options) = 0;
    virtual void SkipVideo(const SkipOption& option);

    static bool AreAdsRemoved();

private:
    void OnForceRemoveAdsChange(bool) { UpdateButton(); }
    static bool Applies(SkipEnabledType setting);
    VideoWithSkipType StateWithoutVideos(SkipOptions& options);
    Task<> Ask(SkipOptions options);
    void PayAndSkip(const Ref<CurrencySkipRequestContext>& price);

    Ref<Qorv::VideoButton> VideoButton_;
    Ref<Button> SkipButton_;
    // Its states are named after VideoWithSkipType.
    Ref<AMultiStateBehaviour> VideoSkipState_;
    SkipEnabledType SkipEnabled_ = SkipEnabledType::Always;
    // When a price that the player cannot pay is still offered.
    SkipEnabledType ShowInsufficientSkipCurrency_ = SkipEnabledType::OnAdsDisabled;

    Signal<SkipOption> videoSkipped_;
};

} // namespace Qorv
