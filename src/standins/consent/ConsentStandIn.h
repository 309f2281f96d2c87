#pragma once
// Stands in for the consent platform. It requires no form, unless "consent:required" was given or its form has been
// answered before. Where there is no desktop, and so nobody to ask, it answers the game's own two questions itself.

#include "framework/core/services/AService.h"
#include "framework/startup/consent/IConsentPlatform.h"
#include "standins/StandIns.h"

namespace Qorv {
class ConsentController;
}

namespace StandIns {

class ConsentStandIn : public AService<IConsentPlatform>, public virtual IConsentPlatform {
public:
    static void Describe(TypeBuilder<ConsentStandIn>& type);

    Call UpdateConsentInformation() override;
    bool CanRequestAds() const override;
    Call LoadAndShowConsentFormIfRequired() override;
    ConsentStatus GetConsentStatus() const override;
    PrivacyOptionsRequirementStatus GetPrivacyOptionsRequirementStatus() const override;
    Call ShowPrivacyOptionsForm() override;
    bool IsFormShown() const override { return bool(shownForm_); }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Call Connect();
    Task<> ShowForm();

    Ref<ConsentController> Form_;

    Ref<Qorv::ConsentController> shownForm_;
    bool isUpdated_ = false;
    std::optional<bool> answer_;
};

} // namespace StandIns
