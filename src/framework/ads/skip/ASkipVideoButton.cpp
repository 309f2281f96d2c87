/*
 * Decides what a tap on the skip button does, and carries it out. The state is worked out afresh
 * from the settings, the adverts and the subclass's options, both for drawing and at a tap, so a
 * tap doesn't rely on what was last drawn. It leads to the video, to a choice or straight to a
 * payment. Both ways of paying meet in PayAndSkip(), which grants the reward only after the price
 * was consumed.
 */
#include "framework/ads/skip/ASkipVideoButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// The order of the list decides: the earliest option that can be met wins, and null means that
// none can.
SkipOption FirstSatisfied(const SkipOptions& options) {
    const auto found =
        std::ranges::find_if(options, [](const auto& option) { return option->AreRequirementsSatisfied(); });
    return found == options.end() ? nullptr : *found;
}

} // namespace

REGISTER_ENUM(SkipEnabledType, Always, Never, OnAdsDisabled);

void ASkipVideoButton::Describe(TypeBuilder<ASkipVideoButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("VideoButton", &ASkipVideoButton::VideoButton_).Required();
    type.Field("SkipButton", &ASkipVideoButton::SkipButton_);
    type.Field("VideoSkipState", &ASkipVideoButton::VideoSkipState_);
    type.Field("SkipEnabled", &ASkipVideoButton::SkipEnabled_);
    type.Field("ShowInsufficientSkipCurrency", &ASkipVideoButton::ShowInsufficientSkipCurrency_);
}

void ASkipVideoButton::OnShow() {
    AViewBehaviour::OnShow();
    // OnHide() takes both bindings off again, so a button that is shown repeatedly doesn't answer
    // one tap several times.
    if (SkipButton_) SkipButton_->OnClick().Add(Bind<&ASkipVideoButton::OnClick>(this));
    if (const auto ads = AGame::Service<IAds>())
        ads->ForceRemoveAdsChangeSignal().AddListener(Bind<&ASkipVideoButton::OnForceRemoveAdsChange>(this));
    UpdateButton();
}

void ASkipVideoButton::OnHide() {
    AViewBehaviour::OnHide();
    if (const auto ads = AGame::Service<IAds>())
        ads->ForceRemoveAdsChangeSignal().RemoveListener(Bind<&ASkipVideoButton::OnForceRemoveAdsChange>(this));
    if (SkipButton_) SkipButton_->OnClick().Remove(Bind<&ASkipVideoButton::OnClick>(this));
}

void ASkipVideoButton::UpdateButton() {
    SkipOptions options;
    const VideoWithSkipType state = CurrentSkipState(options);
    if (VideoSkipState_) VideoSkipState_->ApplyState(state);
    UpdateSkipOptions(options);
}

// While there are videos, Disabled turns into Video, because watching stays possible, and Skip
// turns into Choice, so that no price is taken unasked. With a price of 5 gems, 4 in hand and the
// default settings, this gives Video, and Skip once the adverts are removed.
VideoWithSkipType ASkipVideoButton::CurrentSkipState(SkipOptions& options) {
    using enum VideoWithSkipType;
    const VideoWithSkipType state = StateWithoutVideos(options);
    if (AreAdsRemoved()) return state;
    return state == Disabled ? Video : Choice;
}

VideoWithSkipType ASkipVideoButton::StateWithoutVideos(SkipOptions& options) {
    using enum VideoWithSkipType;
    bool isOffered = Applies(ShowInsufficientSkipCurrency_);
    // With skipping switched off the subclass isn't asked, and the list stays as it came.
    if (!Applies(SkipEnabled_) || !TryGetSkipOptions(options)) return Disabled;
    int prices = 0;
    for (const SkipOption& option : options) {
        // Only prices count here, since a video is no way to skip. One that the player can pay is
        // enough to offer them all.
        if (option.Is<VideoSkipRequestContext>()) continue;
        ++prices;
        isOffered = isOffered || option->AreRequirementsSatisfied();
    }
    if (!isOffered) return Disabled;
    return prices == 1 ? Skip : Choice;
}

bool ASkipVideoButton::Applies(SkipEnabledType setting) {
    switch (setting) {
    case SkipEnabledType::Always: return true;
    case SkipEnabledType::Never: return false;
    case SkipEnabledType::OnAdsDisabled: return AreAdsRemoved();
    }
    throw ArgumentOutOfRangeException("There is no such SkipEnabledType.");
}

// Without an advert service, the adverts count as not removed.
bool ASkipVideoButton::AreAdsRemoved() {
    const auto ads = AGame::Service<IAds>();
    return ads && ads->ForceRemoveAds();
}

bool ASkipVideoButton::TryGetDefaultSkipRequestContext(SkipOption& option) {
    SkipOptions options;
    option = TryGetSkipOptions(options) ? FirstSatisfied(options) : nullptr;
    return bool(option);
}

void ASkipVideoButton::OnClick() {
    SkipOptions options;
    const VideoWithSkipType state = CurrentSkipState(options);
    if (state == VideoWithSkipType::Video) return VideoButton_->OnClick();
    if (state == VideoWithSkipType::Choice) return Ask(std::move(options)).Forget();
    if (state == VideoWithSkipType::Disabled) return;
    // Skip is what remains, and it means a single price. If that is offered but can't be paid, no
    // option is satisfied and the tap does nothing.
    if (const auto price = FirstSatisfied(options).As<CurrencySkipRequestContext>()) PayAndSkip(price);
}

Task<> ASkipVideoButton::Ask(SkipOptions options) {
    const Ref<ASkipVideoButton> self(this);
    const SkipOption chosen = co_await ShowOptions(std::move(options));
    // The bubble can outlast the button.
    if (self) ProcessRequest(chosen);
}

void ASkipVideoButton::ProcessRequest(const SkipOption& option) {
    if (!option) return;
    if (option.Is<VideoSkipRequestContext>()) return VideoButton_->OnClick();
    if (const auto price = option.As<CurrencySkipRequestContext>()) return PayAndSkip(price);
    Debug::LogErrorFormat("{0}Invalid request context: {1}", Log::I(this), option.As<Object>()->TypeName());
}

// The price is judged again at this point, because the balance may have changed since the options
// were listed. A refusal is logged and grants nothing.
void ASkipVideoButton::PayAndSkip(const Ref<CurrencySkipRequestContext>& price) {
    if (price->TryConsumeSkipResources()) return SkipVideo(price);
    Debug::LogErrorFormat("{0}Unable to consume skip resources in request context: {1}", Log::I(this),
                          price->TypeName());
}

// Expects the price to have been paid. The update comes last, so that it draws whatever the
// listeners have changed.
void ASkipVideoButton::SkipVideo(const SkipOption& option) {
    VideoButton_->OnVideoWatched();
    if (const auto ads = AGame::Service<IAds>())
        ads->RewardedVideoWatchSkippedSignal().Dispatch(VideoButton_->LocationID());
    videoSkipped_.Dispatch(option);
    UpdateButton();
}

} // namespace Qorv
