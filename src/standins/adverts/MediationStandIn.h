#pragma once
// Stands in for the mediation network: its full-screen adverts are the game's trailer, and its banner is a strip of our
// own. What it learns of the player goes into the journal.

#include "framework/core/services/AService.h"
#include "standins/adverts/BannerStandIn.h"
#include "standins/adverts/FullScreenStandIn.h"

namespace StandIns {

class MediationStandIn : public AService<IMediationNetwork>, public virtual IMediationNetwork {
public:
    static void Describe(TypeBuilder<MediationStandIn>& type);

    void SetSdkKey(const std::string&) override {}
    void SetUserId(const std::string& userId) override;
    void SetHasUserConsent(bool hasConsent) override;
    void Initialize() override { StartRoutine(ReportReady()); }

    IMediatedFullScreen& Interstitial() override { return *interstitial_; }
    IMediatedFullScreen& Rewarded() override { return *rewarded_; }
    IMediatedFullScreen& AppOpen() override { return *appOpen_; }
    BannerStandIn& Banner() override { return *Banner_; }

    bool IsMuted() const override { return isMuted_; }
    void IsMuted(bool isMuted) override { isMuted_ = isMuted; }
    // It borrows the consent platform's form.
    Task<std::optional<MediationError>> ShowConsentFlowForExistingUser() override;

    void SetCreativeDebuggerEnabled(bool) override {}
    void ShowMediationDebugger() override;
    void ShowCreativeDebugger() override { ShowMediationDebugger(); }

protected:
    void OnCreate() override;

private:
    Ref<FullScreenStandIn> AddFormat(std::string format, TrailerKind kind);
    Routine ReportReady();

    Ref<BannerStandIn> Banner_;

    Ref<FullScreenStandIn> interstitial_, rewarded_, appOpen_;
    bool isMuted_ = false;
};

} // namespace StandIns
