#pragma once
// The service of the skip tokens, a currency that pays for a rewarded video's reward without the video. It says what a
// video button may offer, asks the player, and spends the token. The balance is a pocket of the global wallet.
//
//     if (skipits->CurrentSkipAvailable() == VideoWithSkipType::Choice)
//         skipits->ShowInfoBubbleWithSkipOption(&GetTransform())->Then(Bind<&Stall::OnAnswer>(this));

#include "framework/ads/view/VideoWithSkipType.h"
#include "framework/core/services/AService.h"
#include "framework/currency/pockets/CurrencyPocket.h"
#include "framework/offers/skip/SkipitsBubbleController.h"

namespace Qorv {

class IAds;
class ICurrencyManager;
class InfoBubbleManager;
class SkipitsConfig;

// Each takes the place of the service's own setting for one question.
struct SkipOverrides {
    std::optional<bool> ForceDisableCurrencySkip;
    // Counts only while adverts are removed by force.
    std::optional<bool> ShowInsufficientSkipCurrency;
};

class SkipitsManager : public AService<SkipitsManager>, public virtual IDependencyOwner {
public:
    static constexpr int TOKENS_PER_SKIP = 1;

    static void Describe(TypeBuilder<SkipitsManager>& type);
    TypeSet GetDependencies() const override;

    Ref<SkipitsConfig> Config() const;
    bool SkipitsEnabled() const;
    const Ref<CurrencyDefinitionInt>& Currency() const { return Currency_; }
    Ref<CurrencyAmount<int>> Tokens(int amount = TOKENS_PER_SKIP) const;

    int AvailableAmount() const { return skipitsPocket_ ? skipitsPocket_->Value() : 0; }
    bool HasEnoughCurrency(int amount = TOKENS_PER_SKIP) const { return AvailableAmount() >= amount; }
    bool HasEnoughCurrency(const Ref<ICurrencyAmount>& amount) const;

    VideoWithSkipType CurrentSkipAvailable(const SkipOverrides& overrides = {}) const;
    VideoWithSkipType CurrentSkipAvailable(int amount, const SkipOverrides& overrides = {}) const;
    virtual VideoWithSkipType CurrentSkipAvailable(const Ref<ICurrencyAmount>& amount,
                                                   const SkipOverrides& overrides = {}) const;

    // The answer comes when the bubble closes, or at once, as Nothing, if none can be shown. It spends nothing.
    Ref<IPromise<SkipitsBubbleController::Result>>
    ShowInfoBubbleWithSkipOption(const Ref<Transform>& target,
                                 InfoBubblePlacement placement = InfoBubblePlacement::TopMiddle);
    virtual bool TryToSpendSkipit(int amount);

    // Dispatched when the balance changes, and when adverts are removed by force or come back.
    Signal<>& OnSkipStateChangedChanged() { return onSkipStateChanged_; }
    // Dispatched after every spending.
    Signal<>& OnAdSkipped() { return onAdSkipped_; }

protected:
    void OnCreate() override;

private:
    void CurrencyChangeHandler(ACurrencyPocket<>& pocket, const ICurrencyChange&);
    void HandleForceRemoveAdsChange(bool) { onSkipStateChanged_.Dispatch(); }

    Ref<CurrencyDefinitionInt> Currency_;
    Ref<SkipitsBubbleController> InfoBubbleTembrel_;
    // Offers the skip also to a player without tokens.
    bool ShowInsufficientSkipCurrency_ = true;
    bool ForceDisableCurrencySkip_ = false;

    Ref<ICurrencyManager> currencyManager_;
    Ref<InfoBubbleManager> infoBubbleManager_;
    Ref<IAds> adsManager_;
    Ref<ACurrencyPocket<int>> skipitsPocket_;
    Signal<> onSkipStateChanged_;
    Signal<> onAdSkipped_;
};

} // namespace Qorv
