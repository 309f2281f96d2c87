#pragma once
// The base of the sales that follow the device's local clock between two dates. Such a sale is live while its duration
// timer runs. It sets its timers from the clock when it is enabled or reset, and whenever one of them expires. Nothing
// waits for a start date in the future, and without the timer service the sale is never live.

#include "framework/core/game/AGame.h"
#include "framework/data/values/UDateTime.h"
#include "framework/offers/variants/ASaleVariant.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

template <class TDefinition> class ADatedSaleVariant : public ASaleVariant<TDefinition> {
public:
    static void Describe(TypeBuilder<ADatedSaleVariant>& type) {
        type.template Base<ASaleVariant<TDefinition>>();
        type.Field("StartDate", &ADatedSaleVariant::StartDate_).Saved("Start");
        type.Field("EndDate", &ADatedSaleVariant::EndDate_).Saved("End");
    }

    std::optional<std::string> DurationTimerID() const override { return this->OfferID() + "_Duration"; }
    bool IsAvailable() const override { return durationTimer_ && durationTimer_->IsRunning(); }

    void Enable(const std::string& baseOfferID, const Ref<TDefinition>& offerTemplate,
                const OfferProviderRef& provider) override {
        ASaleVariant<TDefinition>::Enable(baseOfferID, offerTemplate, provider);
        if (!AGame::Service<ITimerManager>()) return;
        EnableTimers();
        this->Reset();
    }

    void Disable() override {
        DisposeTimers();
        ASaleVariant<TDefinition>::Disable();
    }

    void Reset() override {
        ASaleVariant<TDefinition>::Reset();
        if (durationTimer_) {
            isSettingTimers_ = true;
            SetTimers(TimerUtils::Now());
            isSettingTimers_ = false;
        }
        this->StateChanged().Dispatch();
    }

protected:
    // Overrides with a timer of their own call the base.
    virtual void EnableTimers() { durationTimer_ = EnableTimer(*DurationTimerID()); }
    virtual void DisposeTimers() { DisposeTimer(durationTimer_); }
    virtual void SetTimers(DateTime now) = 0;

    DateTime StartDate() const { return StartDate_; }
    DateTime EndDate() const { return EndDate_; }
    bool IsBetweenTheDates(DateTime now) const { return StartDate() < now && now < EndDate(); }
    TimerHandler& DurationTimer() const { return *durationTimer_; }

    Ref<TimerHandler> EnableTimer(std::string timerID) {
        const auto timer = New<TimerHandler>(std::move(timerID));
        timer->Enable();
        timer->SignalOnTimerStateChange().AddListener(Bind<&ADatedSaleVariant::OnTimerStateChanged>(this).Weak());
        return timer;
    }

    static void DisposeTimer(Ref<TimerHandler>& timer) {
        if (timer) timer->Dispose();
        timer = nullptr;
    }

    // Without time left, a running timer ends at the timer service's next refresh.
    static void SetTimer(TimerHandler& timer, TimeSpan left) {
        if (left > TimeSpan::Zero)
            timer.StartTimer(left);
        else
            timer.ExpireTimer(IfPaused::Unpause, Expiry::NextFrame);
    }

    std::string Summarize(std::string_view kind) const {
        return Format("{0} - {1} ({2:dd.MM.yyyy} - {3:dd.MM.yyyy})", this->VariantID(), kind, StartDate(), EndDate());
    }

private:
    void OnTimerStateChanged(TimerState state) {
        if (isSettingTimers_) return;
        this->StateChanged().Dispatch();
        if (state == TimerState::Expired) this->Reset();
    }

    UDateTime StartDate_;
    UDateTime EndDate_;

    Ref<TimerHandler> durationTimer_;
    bool isSettingTimers_ = false;
};

} // namespace Qorv
