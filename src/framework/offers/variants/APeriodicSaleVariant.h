#pragma once
// A sale that is live at the beginning of every cycle between its dates. The cycles count from the start date, and the
// cooldown is the length of a whole one, with its live part. The cooldown timer's expiry begins the next.

#include "framework/data/values/UTimeSpan.h"
#include "framework/offers/variants/ADatedSaleVariant.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

template <class TDefinition> class APeriodicSaleVariant : public ADatedSaleVariant<TDefinition> {
public:
    static void Describe(TypeBuilder<APeriodicSaleVariant>& type) {
        type.template Base<ADatedSaleVariant<TDefinition>>();
        type.Field("Duration", &APeriodicSaleVariant::Duration_).Saved();
        type.Field("Cooldown", &APeriodicSaleVariant::Cooldown_).Saved();
    }

    std::string CooldownTimerID() const { return this->OfferID() + "_Cooldown"; }
    std::string GetSummary() const override { return this->Summarize("Periodic"); }

private:
    void EnableTimers() final {
        ADatedSaleVariant<TDefinition>::EnableTimers();
        cooldownTimer_ = this->EnableTimer(CooldownTimerID());
    }

    void DisposeTimers() final {
        ADatedSaleVariant<TDefinition>::DisposeTimers();
        this->DisposeTimer(cooldownTimer_);
    }

    void SetTimers(DateTime now) final {
        TimeSpan cycleLeft;
        TimeSpan saleLeft;
        if (this->IsBetweenTheDates(now) && CheckCooldown()) {
            cycleLeft = TimerUtils::GetNextExpirationPeriod(now, Cooldown_, this->StartDate());
            saleLeft = cycleLeft - (Cooldown_.Value() - Duration_.Value());
        }
        // In this order, a sale that fills its whole cycle is renewed before it could expire.
        this->SetTimer(*cooldownTimer_, cycleLeft);
        this->SetTimer(this->DurationTimer(), saleLeft);
    }

    bool CheckCooldown() const {
        if (Cooldown_.Value() > TimeSpan::Zero) return true;
        Debug::LogErrorFormat("{0}The sale '{1}' needs a positive cooldown.", Log::I(this), this->OfferID());
        return false;
    }

    UTimeSpan Duration_ = TimeSpan::FromDays(2);
    UTimeSpan Cooldown_ = TimeSpan::FromDays(7);

    Ref<TimerHandler> cooldownTimer_;
};

} // namespace Qorv
