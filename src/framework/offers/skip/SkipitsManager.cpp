/*
 * Decides between video, token and both, and keeps the wallet, the adverts and the bubble behind
 * one service. OnCreate looks the three up and funnels balance and advert changes into one signal,
 * on which views can ask again. The CurrentSkipAvailable overloads end in the one that takes an
 * ICurrencyAmount. The bubble brings back just an answer; the caller then has to call
 * TryToSpendSkipit, which checks the balance again.
 */
#include "framework/offers/skip/SkipitsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/offers/skip/SkipitsConfig.h"
#include "framework/view/bubbles/InfoBubbleManager.h"

namespace Qorv {

REGISTER_TYPE(SkipitsManager);

void SkipitsManager::Describe(TypeBuilder<SkipitsManager>& type) {
    type.Base<ABaseService>();
    type.Field("Currency", &SkipitsManager::Currency_);
    type.Field("InfoBubbleTembrel", &SkipitsManager::InfoBubbleTembrel_);
    type.Field("ShowInsufficientSkipCurrency", &SkipitsManager::ShowInsufficientSkipCurrency_);
    type.Field("ForceDisableCurrencySkip", &SkipitsManager::ForceDisableCurrencySkip_);
}

TypeSet SkipitsManager::GetDependencies() const {
    TypeSet dependencies;
    dependencies.Add<InfoBubbleManager, ICurrencyManager, IAds>();
    return dependencies;
}

void SkipitsManager::OnCreate() {
    // Without a wallet skipitsPocket_ stays null, AvailableAmount gives 0, and TryToSpendSkipit
    // stops before it touches currencyManager_.
    if (AGame::TryGetService(currencyManager_)) {
        currencyManager_->SignalOnCurrencyChange().AddListener(Bind<&SkipitsManager::CurrencyChangeHandler>(this));
        skipitsPocket_ = currencyManager_->GetCurrencyPocket<int>(Currency_);
    }
    infoBubbleManager_ = AGame::Service<InfoBubbleManager>();
    if (AGame::TryGetService(adsManager_))
        adsManager_->ForceRemoveAdsChangeSignal().AddListener(Bind<&SkipitsManager::HandleForceRemoveAdsChange>(this));
    // It registers last, so that whoever waits for the service finds the balance in it.
    AService::OnCreate();
}

void SkipitsManager::CurrencyChangeHandler(ACurrencyPocket<>& pocket, const ICurrencyChange&) {
    // The wallet reports changes of other currencies too, and those don't alter what a skip can
    // offer.
    if (pocket.Definition() == Currency_) onSkipStateChanged_.Dispatch();
}

Ref<SkipitsConfig> SkipitsManager::Config() const {
    return SkipitsConfig::Instance();
}

bool SkipitsManager::SkipitsEnabled() const {
    const Ref<SkipitsConfig> config = Config();
    return config && config->EnableSkipits();
}

Ref<CurrencyAmount<int>> SkipitsManager::Tokens(int amount) const {
    return CurrencyAmount<int>::CreateNew(Currency_, amount);
}

// Asks the wallet about whatever currency the amount is in, while the int overload reads the token
// pocket.
bool SkipitsManager::HasEnoughCurrency(const Ref<ICurrencyAmount>& amount) const {
    return currencyManager_ && currencyManager_->HasEnoughCurrency(amount);
}

VideoWithSkipType SkipitsManager::CurrentSkipAvailable(const SkipOverrides& overrides) const {
    return CurrentSkipAvailable(TOKENS_PER_SKIP, overrides);
}

VideoWithSkipType SkipitsManager::CurrentSkipAvailable(int amount, const SkipOverrides& overrides) const {
    return CurrentSkipAvailable(Tokens(amount), overrides);
}

VideoWithSkipType SkipitsManager::CurrentSkipAvailable(const Ref<ICurrencyAmount>& amount,
                                                       const SkipOverrides& overrides) const {
    using enum VideoWithSkipType;
    // A missing advert service counts as having videos; they are gone only when ForceRemoveAds
    // says so.
    const bool hasVideos = !adsManager_ || !adsManager_->ForceRemoveAds();
    // An override wins both ways: false allows the token even where the service's own setting
    // forbids it.
    if (overrides.ForceDisableCurrencySkip.value_or(ForceDisableCurrencySkip_)) return hasVideos ? Video : Disabled;
    // With 0 tokens this gives Choice while ShowInsufficientSkipCurrency_ is true, and Video while
    // it is false.
    if (hasVideos) return HasEnoughCurrency(amount) || ShowInsufficientSkipCurrency_ ? Choice : Video;
    const bool showsInsufficient = overrides.ShowInsufficientSkipCurrency.value_or(ShowInsufficientSkipCurrency_);
    return HasEnoughCurrency() || showsInsufficient ? Skip : Disabled;
}

Ref<IPromise<SkipitsBubbleController::Result>>
SkipitsManager::ShowInfoBubbleWithSkipOption(const Ref<Transform>& target, InfoBubblePlacement placement) {
    using Result = SkipitsBubbleController::Result;
    const auto answer = New<Promise<Result>>();
    Ref<SkipitsBubbleController> bubble;
    if (infoBubbleManager_ && InfoBubbleTembrel_) {
        const auto question = New<SkipitsBubbleDefinition>(InfoBubbleTembrel_, Tokens());
        bubble = infoBubbleManager_->ShowBubble(question, target, placement).As<SkipitsBubbleController>();
    }
    // The controller answers when it turns invisible, so a bubble that isn't visible now might
    // never settle the promise. The lambda holds the promise by value, which keeps it alive until
    // then.
    if (bubble && bubble->IsVisible())
        bubble->OnSelectedType().AddOnce([answer](Result result) { answer->Dispatch(result); });
    else
        answer->Dispatch(Result::Nothing);
    return answer;
}

bool SkipitsManager::TryToSpendSkipit(int amount) {
    // Zero and negative amounts are refused first, because any balance would cover them. With 3
    // tokens, 3 can be spent and 4 can't.
    if (amount <= 0 || !HasEnoughCurrency(amount)) return false;
    if (!currencyManager_->SpendCurrency(Currency_, amount, DirtyFlag::OnEndOfFrame)) return false;
    onAdSkipped_.Dispatch();
    return true;
}

} // namespace Qorv
