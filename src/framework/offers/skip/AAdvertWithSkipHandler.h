/*
 * Decides for each video whether a token pays instead, by asking the SkipitsManager what is on
 * offer. Skip spends a token at once, Choice opens a bubble whose answer arrives later in
 * OnAnswer, and the other cases go to the base handler. Without the service it behaves like a
 * plain video handler.
 */
#pragma once
// Sells offers for videos, and takes a skip token in place of each. While its bubble asks the player, the purchase is
// held and pending.

#include "framework/offers/handlers/AAdvertOfferHandler.h"
#include "framework/offers/skip/SkipitsManager.h"
#include "framework/offers/view/AOfferDisplay.h"

namespace Qorv {

template <class TOfferInstance> class AAdvertWithSkipHandler : public AAdvertOfferHandler<TOfferInstance> {
    using Self = AAdvertWithSkipHandler;
    using VideoHandler = AAdvertOfferHandler<TOfferInstance>;
    using Result = SkipitsBubbleController::Result;

public:
    static void Describe(TypeBuilder<Self>& type) { type.template Base<VideoHandler>(); }

    void PopulateDependencies(TypeSet& dependencies) const override {
        VideoHandler::PopulateDependencies(dependencies);
        dependencies.Add<SkipitsManager>();
    }

    void Initialize() override {
        VideoHandler::Initialize();
        if (AGame::TryGetService(skipitsManager_))
            skipitsManager_->OnSkipStateChangedChanged().AddListener(Bind<&Self::OnSkipitsChanged>(this));
    }

    void Disable() override {
        VideoHandler::Disable();
        if (skipitsManager_)
            skipitsManager_->OnSkipStateChangedChanged().RemoveListener(Bind<&Self::OnSkipitsChanged>(this));
    }

protected:
    bool TryToShowAd(const Ref<PurchaseContext>& context) override {
        using enum VideoWithSkipType;
        const VideoWithSkipType offered = skipitsManager_ ? skipitsManager_->CurrentSkipAvailable() : Video;
        if (offered == Skip) return TrySkip(context);
        // Without a display, the bubble would have nothing to point at.
        if (offered != Choice || !context->OfferDisplay()) return VideoHandler::TryToShowAd(context);

        // The purchase is marked before the bubble opens, since this method returns long before
        // the answer comes.
        context->State(PurchaseState::Pending);
        const auto onAnswer = [context](Self& self, Result answer) { self.OnAnswer(context, answer); };
        skipitsManager_->ShowInfoBubbleWithSkipOption(&context->OfferDisplay()->GetTransform())
            ->Then(Bind(this, onAnswer));
        return true;
    }

private:
    // The purchase may have ended while the bubble was open, so a late answer is dropped before it
    // can spend a token. An answer that leads nowhere, be it a dismissal, a missing video or too
    // few tokens, has to release the purchase, or the handler would stay occupied.
    void OnAnswer(const Ref<PurchaseContext>& context, Result answer) {
        if (!Holds(context)) return;
        if (answer == Result::Video && VideoHandler::TryToShowAd(context)) return;
        if (answer == Result::Skip && TrySkip(context)) return;
        this->CleanupPurchase();
    }

    // The token is spent first, and only a successful payment completes the video's part.
    bool TrySkip(const Ref<PurchaseContext>& context) {
        if (!skipitsManager_->TryToSpendSkipit(SkipitsManager::TOKENS_PER_SKIP)) {
            context->SetFailed(OfferPurchaseFailureReason::InsufficientFunds);
            return false;
        }
        this->CompleteWithoutVideo();
        return true;
    }

    // Compares contexts instead of offers, because the same offer may be bought again while an old
    // bubble is open.
    bool Holds(const Ref<PurchaseContext>& context) const { return this->CurrentOffer().Context == context; }
    void OnSkipitsChanged() { this->InvokeStateChanged(); }

    Ref<SkipitsManager> skipitsManager_;
};

} // namespace Qorv
