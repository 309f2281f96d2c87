#pragma once
// Sells a ladder of variants that starts again in every period. The current offer is the first variant with uses left;
// after the last comes an unavailable offer, or with infinite offers the last variant once more, without a limit.
//
// Periods are fixed slices of the local clock, counted from 1970: a day ends at midnight, and a week on Thursday. The
// variants' counts are in the periodic offer cache, and the subclass keeps their total.

#include "framework/core/game/AGame.h"
#include "framework/data/values/UTimeSpan.h"
#include "framework/offers/caches/OfferGlobalData.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/offers/providers/APresetOfferDefinitionProvider.h"
#include "framework/offers/providers/IPeriodicOfferSelectorDefinitionProvider.h"
#include "framework/offers/variants/IBasePeriodicOfferVariant.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

template <class TDefinition, std::derived_from<IBasePeriodicOfferVariant<TDefinition>> TVariant>
class APeriodicOfferSelectorDefinitionProvider : public APresetOfferDefinitionProvider<TDefinition, TVariant>,
                                                 public virtual IPeriodicOfferSelectorDefinitionProvider {
    using Self = APeriodicOfferSelectorDefinitionProvider;
    using Presets = APresetOfferDefinitionProvider<TDefinition, TVariant>;

public:
    static constexpr int Unlimited = std::numeric_limits<int>::max();

    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<Presets>();
        type.template Implements<IPeriodicOfferSelectorDefinitionProvider>();
        type.Field("Duration", &Self::Duration_).Saved();
        type.Field("UseInfiniteOffers", &Self::UseInfiniteOffers_).Saved();
    }

    std::string ExpirationTimerID() const { return this->OfferID() + "_Expiration"; }
    bool HasInfiniteOffers() const override { return UseInfiniteOffers_; }

    // The purchases of all variants in this period. It must work from the start of Initialize, which may reset it.
    virtual int CurrentPurchaseCount() const = 0;
    virtual void CurrentPurchaseCount(int count) = 0;

    void Initialize(const Ref<OfferManager>& manager) override {
        Presets::Initialize(manager);
        FollowPeriods();
        offerManager_ = manager;
        if (manager) manager->OfferPurchased().AddListener(Bind<&Self::OnOfferPurchase>(this));
    }

    void Disable() override {
        Presets::Disable();
        if (const Ref<OfferManager> manager = offerManager_.Lock())
            manager->OfferPurchased().RemoveListener(Bind<&Self::OnOfferPurchase>(this));
    }

    void Reset() override {
        Presets::Reset();
        ResetCounter();
    }

    Ref<TDefinition> GetCurrentOffer() override {
        Ref<TVariant> variant;
        return TryGetCurrentVariant(variant) ? variant->OfferDefinition() : GetUnavailableOfferTemplate();
    }

    bool ContainsProduct(std::string_view productID) const override { return this->IsAnyVariantSoldAs(productID); }

    bool TryGetCurrentVariant(Ref<TVariant>& variant) const {
        variant = nullptr;
        for (const Ref<TVariant>& rung : this->Variants()) {
            variant = rung;
            if (RemainingUsagesOf(*rung) >= 1) return true;
        }
        if (!UseInfiniteOffers_) variant = nullptr;
        return bool(variant);
    }

    // All three are the current variant's own. The last two are Unlimited once it is sold beyond its limit.
    bool TryGetCurrentVariantUsages(int& currentPurchaseCount, int& remainingUsagesCount,
                                    int& totalUsagesCountLimit) const {
        currentPurchaseCount = remainingUsagesCount = totalUsagesCountLimit = 0;
        Ref<TVariant> variant;
        if (!TryGetCurrentVariant(variant)) return false;
        currentPurchaseCount = GetVariantPurchaseCount(variant->OfferID());
        remainingUsagesCount = variant->GetRemainingUsagesCount(currentPurchaseCount);
        totalUsagesCountLimit = variant->UsageCountLimit();
        if (remainingUsagesCount < 1) remainingUsagesCount = totalUsagesCountLimit = Unlimited;
        return true;
    }

    int GetVariantPurchaseCount(const std::string& variantOfferID) const {
        const Ref<IPeriodicOfferCache> counts = Counts();
        return counts ? counts->GetOfferPurchasedCount(variantOfferID) : 0;
    }

    int TotalUsagesCountLimit() const {
        return SumOverVariants([](const TVariant& variant) { return variant.UsageCountLimit(); });
    }
    int RemainingUsagesCountLimit() const {
        return SumOverVariants([this](const TVariant& variant) { return RemainingUsagesOf(variant); });
    }

protected:
    // What to show when no variant is left. It is asked anew each time.
    virtual Ref<TDefinition> GetUnavailableOfferTemplate() = 0;

    // Hears of every purchase, also of other providers' offers.
    virtual void OnOfferPurchase(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context) {
        if (!this->ContainsOffer(offer->OfferID())) return;
        CurrentPurchaseCount(CurrentPurchaseCount() + 1);
        if (const auto counts = Counts()) counts->RegisterOfferPurchased(offer->OfferID(), DirtyFlag::OnEndOfFrame);
        this->DispatchStateChanged();
    }

    // Starts the ladder again, until the next fixed boundary.
    void ResetCounter() {
        RestartTimer();
        CurrentPurchaseCount(0);
        const Ref<IPeriodicOfferCache> counts = Counts();
        for (const Ref<TVariant>& variant : this->Variants()) {
            if (counts) counts->SetOfferPurchasedCount(variant->OfferID(), 0, DirtyFlag::OnEndOfFrame);
            variant->Reset();
        }
        this->DispatchStateChanged();
    }

    void PlayModeEnded() override {
        Presets::PlayModeEnded();
        if (expirationTimer_) expirationTimer_->Dispose();
        expirationTimer_ = nullptr;
    }

private:
    static Ref<IPeriodicOfferCache> Counts() {
        const auto stores = OfferGlobalData::Instance();
        return stores ? stores->PeriodicOfferCache() : nullptr;
    }

    // Without a timer, the counts never return to zero by themselves.
    void FollowPeriods() {
        if (!AGame::Service<ITimerManager>() || !CheckDuration()) return;
        expirationTimer_ = New<TimerHandler>(ExpirationTimerID());
        expirationTimer_->Enable();
        if (!expirationTimer_->IsRunning()) ResetCounter();
        expirationTimer_->SignalOnTimerStateChange().AddListener(Bind<&Self::OnTimerStateChanged>(this));
    }

    void OnTimerStateChanged(TimerState state) {
        if (state == TimerState::Expired && !isRestartingTimer_) ResetCounter();
    }

    void RestartTimer() {
        if (!expirationTimer_ || !CheckDuration()) return;
        // The old timer reports its expiry inside the call, which must not cause a second reset.
        isRestartingTimer_ = true;
        expirationTimer_->ExpireTimer(IfPaused::Unpause, Expiry::Immediately);
        isRestartingTimer_ = false;
        const TimeSpan left = TimerUtils::GetNextExpirationPeriod(TimerUtils::Now(), Duration_);
        expirationTimer_->StartTimer(left);
    }

    bool CheckDuration() const {
        if (Duration_.Value() > TimeSpan::Zero) return true;
        Debug::LogErrorFormat("{0}The period of '{1}' needs a positive duration.", Log::I(this), this->OfferID());
        return false;
    }

    int RemainingUsagesOf(const TVariant& variant) const {
        return variant.GetRemainingUsagesCount(GetVariantPurchaseCount(variant.OfferID()));
    }

    int SumOverVariants(FunctionRef<int(const TVariant&)> countOf) const {
        std::int64_t sum = 0;
        for (const Ref<TVariant>& variant : this->Variants())
            sum += countOf(*variant);
        return static_cast<int>(std::min<std::int64_t>(sum, Unlimited));
    }

    UTimeSpan Duration_;
    bool UseInfiniteOffers_ = false;

    WeakRef<OfferManager> offerManager_;
    Ref<TimerHandler> expirationTimer_;
    bool isRestartingTimer_ = false;
};

} // namespace Qorv
